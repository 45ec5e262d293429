/*
 * Checks the game's sounds: that the downloaded bundle is complete, that clips are neither too
 * loud nor too quiet, and that music and intro sounds start when they should. The fixture signs in
 * and downloads the bundle for every test, with the speaker off. Nothing has to be heard for this,
 * because the tests read the mixed samples themselves and measure them.
 */
#include "ApplicationPaths.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "GameTest.h"
#include "InBackground.h"
#include "LoudnessMeter.h"
#include "Media/Voices/Announcer.h"
#include "Settings/Assets.h"
#include "SignIn.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

#include <QDirIterator>

using namespace testing;

namespace OlvexApp {

class BundleSoundsTest : public GameTest
{
protected:
    BundleSoundsTest()
    {
        ResultOf(SignIn());
        ResultOf(DownloadSounds());
        SoundManager::Instance()->SetSpeakerOn(false);
    }
    ~BundleSoundsTest() override
    {
        // The sound manager and the session are shared by all tests, so both are put back for the
        // next one.
        SoundManager::Instance()->SetSpeakerOn(true);
        UserSession::SetCurrent(nullptr);
    }
};

TEST_F(BundleSoundsTest, AreAllThereAndPlayedAsTheyAre)
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    ASSERT_TRUE(sounds);
    const auto all = sounds->AllSounds();
    EXPECT_EQ(all.size(), 45u);
    for (const SharedSound& sound : all) {
        ASSERT_TRUE(sound);
        ASSERT_FALSE(sound->Clips.isEmpty());
        for (const QString& file : sound->Clips) EXPECT_NO_THROW(Assets::Read(file));
        EXPECT_EQ(sound->Volume, 1) << sound->Clips[0].toStdString();
    }
    EXPECT_EQ(sounds->EconomyBarSounds.ProgressSound->Clips.size(), 2);
    EXPECT_EQ(sounds->CardSetOpeningPopupSounds.OpeningSound->Clips.size(), 3);
}

/// The limits are in LUFS. When one sound is much louder than the others, players turn them all off.
TEST_F(BundleSoundsTest, MakeNobodyJumpAndAreNeverLost)
{
    const auto expectToSuitPeople = [](const QString& name, const QByteArray& file) {
        SCOPED_TRACE(name.toStdString());
        const auto clip = AudioClip::FromOgg(name, file);
        const auto voice = std::make_shared<AudioVoice>(clip, std::make_shared<AudioGroup>(), 1, false);
        // Two samples per moment, for left and right, and half a second more than the clip lasts.
        // A clip of 1.5 s gets 2 s, or 4 * Rate samples. The cast comes before the doubling, which
        // keeps the number even.
        std::vector<float> samples(2 * std::size_t((voice->Seconds() + 0.5) * LoudnessMeter::Rate));
        AudioMix mix;
        mix.Add(voice);
        mix.Read(samples, LoudnessMeter::Rate);
        LoudnessMeter meter, phoneMeter(LoudnessMeter::Phone);
        meter.Add(samples);
        phoneMeter.Add(samples);

        // Sounds that go on for long are held to a lower limit: at most -18, where the others may
        // reach -13.
        static const QStringList endless{"DrumRoll", "RedeemIdle", "Stadium", "Theme", "Vip"};
        EXPECT_THAT(meter.Loudness(), AllOf(Ge(-28), Le(endless.contains(name) ? -18 : -13)));
        // Measured as a phone plays it, a sound may lose 3 at most; one that lives on its bass
        // would lose more.
        EXPECT_GE(phoneMeter.Loudness(), meter.Loudness() - 3);
    };
    std::vector<Task<>> listeners;
    const auto listenTo = [&](const QString& name, const QByteArray& file) {
        // Name and file are captured by value, as the loop below has moved on to other files while
        // a job is still running.
        listeners.push_back(InBackground([=] { expectToSuitPeople(name, file); }));
    };
    QDirIterator files(ApplicationPaths::Assets(), {"*.ogg"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        listenTo(files.fileInfo().baseName(), file.readAll());
    }
    EXPECT_GT(listeners.size(), 80u);
    const QString name = LocalServer::Announcer::Addresses().front();
    listenTo(name, LocalServer::Announcer::Find(name)());
    // Waiting for each job brings its expectations in before the test ends.
    for (const Task<>& listener : listeners) ResultOf(listener);
}

TEST_F(BundleSoundsTest, BringTheMusicThatWasAskedForBefore)
{
    SoundManager& manager = *SoundManager::Instance();
    manager.PlayMusicSolo(SoundManager::GeneralMusic);
    // The music is asked for before its sources exist, so the wish has to be remembered until the
    // lines are there.
    manager.InitMusicSources();
    WaitUntil([&] { return manager.MusicLines().size() == 3; });
    EXPECT_TRUE(manager.MusicLines()[0].Source->IsPlaying());
    EXPECT_FALSE(manager.MusicLines()[2].Source->IsPlaying());
    // Samples are 16-bit numbers, so the division brings them to the range from -1 to 1. A peak
    // above 0.05, or about 1638, shows that the clip isn't silent.
    for (const auto& line : manager.MusicLines())
        EXPECT_GT(std::ranges::max(line.Source->Clip()->Samples) / 32768.0, 0.05);
    manager.StopMusicSolo(0);
}

TEST_F(BundleSoundsTest, AccompanyTheWayIntoABattle)
{
    const auto isHeard = [] {
        // At 10,000 a second and two channels, 100,000 samples are 5 seconds of sound. Reading
        // uses them up, so a short sound is heard by one call only.
        std::vector<float> heard(100'000);
        SoundManager::Instance()->Mix().Read(heard, 10'000);
        return std::ranges::max(heard) > 0.05f;
    };
    Open("");
    BattleIntroPopup::Open({});
    StepFor(0.5);
    // The result is dropped on purpose: this reads away whatever has sounded up to now.
    isHeard();
    // Counted from the opening, sounds are due by 1.0, 2.75 and 3.75 seconds, with silence before
    // each.
    for (const double untilNext : {0.5, 1.75, 1.0}) {
        EXPECT_FALSE(isHeard());
        StepFor(untilNext);
        EXPECT_TRUE(isHeard()) << untilNext;
    }
}

}
