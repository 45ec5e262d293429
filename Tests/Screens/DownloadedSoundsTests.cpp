/*
 * Checks that the downloaded sounds can be decoded, are loud enough to hear and play at the right
 * moments. The fixture signs in and downloads the assets before each test, and the tests then
 * reach the sounds through the shared SoundManager. Loudness is judged from samples, either of a
 * decoded clip or of the finished mix.
 */
#include "Battle/Intro/BattleIntroPopup.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "GameTest.h"
#include "Settings/Assets.h"
#include "SignIn.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

using namespace testing;

namespace OlvexApp {

class DownloadedSoundsTest : public GameTest
{
protected:
    DownloadedSoundsTest()
    {
        ResultOf(SignIn());
        AssetBundleDownloadProgressReporter reporter;
        ResultOf(reporter.HandleDownload({}));
    }
    ~DownloadedSoundsTest() override { UserSession::SetCurrent(nullptr); }

    static bool IsAudible(const AudioClip& clip)
    {
        // One sample beyond 0.05 in either direction is enough, so faint noise still counts as
        // silence.
        return std::ranges::any_of(clip.Samples, [](float sample) { return std::abs(sample) > 0.05f; });
    }
};

TEST_F(DownloadedSoundsTest, AreAllThereAndNotSilent)
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    // Stops the test here, since the next line would follow a null pointer.
    ASSERT_TRUE(sounds);
    const auto all = sounds->AllSounds();
    EXPECT_EQ(all.size(), 45u);
    for (const SharedSound& sound : all) {
        ASSERT_TRUE(sound);
        ASSERT_FALSE(sound->Clips.isEmpty());
        for (const QString& file : sound->Clips) {
            SCOPED_TRACE(file.toStdString());
            const auto clip = AudioClip::FromOgg(file, Assets::Read(file));
            EXPECT_TRUE(IsAudible(*clip));
        }
    }
    // The loop is content with one clip for each sound, so missing variants show up only in these
    // counts.
    EXPECT_EQ(sounds->EconomyBarSounds.ProgressSound->Clips.size(), 2);
    EXPECT_EQ(sounds->CardSetOpeningPopupSounds.OpeningSound->Clips.size(), 3);
}

TEST_F(DownloadedSoundsTest, BringTheMusicThatWasAskedForBefore)
{
    SoundManager& manager = *SoundManager::Instance();
    // The request comes before there are any music sources, and has to be remembered until they
    // exist.
    manager.PlayMusicSolo(SoundManager::GeneralMusic);
    manager.InitMusicSources();
    WaitUntil([&] { return manager.MusicLines().size() == 3; });
    EXPECT_TRUE(manager.MusicLines()[0].Source->IsPlaying());
    EXPECT_FALSE(manager.MusicLines()[2].Source->IsPlaying());
    for (const auto& line : manager.MusicLines()) EXPECT_TRUE(IsAudible(*line.Source->Clip()));
    manager.StopMusicSolo(0);
}

TEST_F(DownloadedSoundsTest, AccompanyTheWayIntoABattle)
{
    const auto isHeard = [] {
        // A fresh buffer of zeros for each call, so that nothing from an earlier reading is taken
        // for sound.
        AudioClip heard{.Samples = std::vector<float>(100'000)};
        SoundManager::Instance()->Mix().Read(heard.Samples, 10'000);
        return IsAudible(heard);
    };
    Open("");
    BattleIntroPopup::Open({});
    StepFor(0.5);
    // Takes the sound of the first half second out of the mix, since the loop begins by expecting
    // silence.
    isHeard();
    for (const double untilNext : {0.5, 1.75, 1.0}) {
        // No time has passed since the last reading, so this must be silent. The sounds are then
        // expected in the steps that end 1, 2.75 and 3.75 seconds after the opening.
        EXPECT_FALSE(isHeard());
        StepFor(untilNext);
        EXPECT_TRUE(isHeard()) << untilNext;
    }
}

}
