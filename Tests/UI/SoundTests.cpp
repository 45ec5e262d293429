#include "App.h"
#include "SceneTest.h"
#include "Sound/MusicInterruption.h"
#include "Sound/PlaySoundOnActivate.h"
#include "Sound/SoundManager.h"
#include "Storage/UserPref.h"

using namespace testing;

namespace OlvexApp {

class SoundTest : public SceneTest
{
protected:
    ~SoundTest() override { Manager.SetMusicMuted(false), Manager.SetSfxMuted(false); }

    /// Each sample has the value `loudness`, so that the mix shows which clips are playing.
    static std::shared_ptr<const AudioClip> Clip(float loudness, int milliseconds)
    {
        return std::make_shared<const AudioClip>(
            AudioClip{.Name = "Clip",
                      .Channels = 1,
                      .SampleRate = 1000,
                      .Samples = std::vector(std::size_t(milliseconds), std::int16_t(loudness * 32767))});
    }
    /// Grows louder by 0.001 in each millisecond.
    static std::shared_ptr<const AudioClip> Crescendo(int milliseconds)
    {
        AudioClip clip{.Name = "Crescendo", .Channels = 1, .SampleRate = 1000};
        for (int i = 0; i < milliseconds; ++i) clip.Samples.push_back(std::int16_t(i * 32.767));
        return std::make_shared<const AudioClip>(clip);
    }

    /// Plays the mix and the game time for some milliseconds, and returns the last sample.
    float LoudnessAfter(int milliseconds)
    {
        std::vector<float> samples(std::size_t(2 * milliseconds));
        Manager.Mix().Read(samples, 1000);
        Frames::Step(milliseconds / 1000.0);
        return samples.back();
    }

    SoundManager Manager;
    Sound Effect;
};

static auto IsLoud(float loudness) { return FloatNear(loudness, 1e-4f); }

TEST_F(SoundTest, LetsTransientSoundsOverlap)
{
    Effect.Volume = 0.5;
    Effect.Play(Clip(0.4, 300));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0.2));
    Effect.Play(Clip(0.2, 300));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0.3));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0.3));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0.1));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0));
}

TEST_F(SoundTest, GivesOtherSoundsASourceOfTheirOwn)
{
    Effect.PlayMode = Sound::Loop;
    Effect.Play(Clip(0.4, 300));
    Effect.Play(Clip(0.2, 300));
    EXPECT_THAT(LoudnessAfter(1000), IsLoud(0.2));
    Effect.Pause();
    LoudnessAfter(100);
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0));
    Effect.Play(Clip(0.3, 300));
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0.3));
    Effect.Stop();
    LoudnessAfter(100);
    EXPECT_THAT(LoudnessAfter(100), IsLoud(0));
}

TEST_F(SoundTest, ChoosesItsClips)
{
    Effect.Clips = {"Sounds/Click.ogg", "Sounds/Open.ogg", "Sounds/Close.ogg"};
    const auto play = [this](Sound::ESoundSelectMode mode) {
        std::vector<int> indexes;
        Effect.SelectMode = mode;
        for (int i = 0; i < 4; ++i) {
            Effect.Play();
            indexes.push_back(Effect.PlayIndex);
        }
        return indexes;
    };
    EXPECT_THAT(play(Sound::First), ElementsAre(0, 0, 0, 0));
    EXPECT_THAT(play(Sound::Sequential), ElementsAre(1, 2, 3, 1));
    EXPECT_THAT(play(Sound::Random), Each(AllOf(Ge(0), Lt(3))));
    Effect.Play(2);
    Effect.Play(3);
    EXPECT_EQ(Effect.PlayIndex, 2);
}

TEST_F(SoundTest, InterruptsAClipForAnIndexOnlyWhenItMay)
{
    // What is heard after the end of the short clip shows whether the long one has started.
    Effect.Clips = {"Sounds/Click.ogg", "Sounds/Success.ogg"};
    const auto isLongOneHeard = [this](Sound::ESoundPlayMode mode) {
        Sound sound;
        sound.Clips = Effect.Clips;
        sound.PlayMode = mode;
        sound.Play(0);
        sound.Play(1);
        LoudnessAfter(200);
        return std::abs(LoudnessAfter(100)) > 1e-4f;
    };
    EXPECT_FALSE(isLongOneHeard(Sound::Once));
    EXPECT_TRUE(isLongOneHeard(Sound::Discard));
}

TEST_F(SoundTest, PlaysWhenAnObjectAppears)
{
    QQuickItem* const card = Make(R"(
        import Olvex.UI
        Item { PlaySoundOnActivate { sound: Sound { clips: ["Sounds/Success.ogg"] } } }
    )");
    LoudnessAfter(100);
    EXPECT_NE(LoudnessAfter(100), 0);
    LoudnessAfter(3000);
    SetActive(card, false);
    SetActive(card, true);
    LoudnessAfter(100);
    EXPECT_NE(LoudnessAfter(100), 0);
}

TEST_F(SoundTest, StaysSilentWithoutAReasonToSound)
{
    Manager.Play(nullptr);
    Manager.Stop(nullptr);
    Effect.Play();
    Effect.Clips = {"Sounds/Missing.ogg"};
    Effect.Play();
    Effect.PlayMode = Sound::Loop;
    Effect.Play(Clip(1, 0));
    LoudnessAfter(100);
    Effect.PlayMode = Sound::Transient;
    Effect.Disable = true;
    Effect.Play(Clip(1, 100));
    EXPECT_EQ(LoudnessAfter(100), 0);

    Effect.Disable = false;
    Manager.SetSfxMuted(true);
    Effect.Play(Clip(1, 100));
    EXPECT_EQ(LoudnessAfter(100), 0);
    EXPECT_EQ(GlobalData::Get().Audio.Mixer.EffectVolume, -80);
}

TEST_F(SoundTest, GoesOnWhileItIsMuted)
{
    struct
    {
        Sound::ESoundPlayMode Mode;
        int Milliseconds;
        float LoudnessAtTheEnd;
    } const cases[] = {{Sound::Once, 1000, 0.699f}, {Sound::Once, 400, 0}, {Sound::Loop, 400, 0.299f}};
    for (const auto& [mode, milliseconds, loudnessAtTheEnd] : cases) {
        Sound sound;
        sound.PlayMode = mode;
        Manager.SetSfxMuted(true);
        sound.Play(Crescendo(milliseconds));
        EXPECT_EQ(LoudnessAfter(500), 0);
        Manager.SetSfxMuted(false);
        // It fades in.
        LoudnessAfter(100);
        EXPECT_THAT(LoudnessAfter(100), IsLoud(loudnessAtTheEnd)) << mode << ' ' << milliseconds;
        sound.Stop();
        LoudnessAfter(100);
    }
}

TEST_F(SoundTest, RemembersWhatIsMuted)
{
    Manager.SetMusicMuted(true);
    GlobalData::Get().Audio.Mixer.MusicVolume = 0;
    Manager.SyncMuteStates();
    EXPECT_EQ(GlobalData::Get().Audio.Mixer.MusicVolume, -80);
    EXPECT_EQ(GlobalData::Get().Audio.Mixer.EffectVolume, 0);
    EXPECT_TRUE(Manager.MusicMuted());
    EXPECT_FALSE(Manager.SfxMuted());

    // As on a full disk, which keeps nothing.
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, Storage::MUSIC_MUTED);
    EXPECT_TRUE(Manager.MusicMuted()) << "it is still silent";
}

class MusicTest : public SoundTest
{
protected:
    MusicTest() { Manager.InitMusicSources({{Clip(0.1, 300), 1}, {Clip(1, 300), 1}, {Clip(0.4, 300), 0.5}}); }

    bool IsPlaying(int line) const { return Manager.MusicLines()[line].Source->IsPlaying(); }
    float Volume(int line) const { return Manager.MusicLines()[line].Source->Volume(); }
};

TEST_F(MusicTest, FadesFromLineToLine)
{
    Manager.PlayMusicSolo(0);
    EXPECT_THAT(LoudnessAfter(250), IsLoud(0.1));
    Manager.PlayMusicSolo(2, 2);
    for (int i = 0; i < 4; ++i) LoudnessAfter(250);
    EXPECT_THAT(Volume(0), IsLoud(0.5));
    EXPECT_THAT(Volume(2), IsLoud(0.25));
    EXPECT_THAT(LoudnessAfter(250), IsLoud(0.05 + 0.1));
    for (int i = 0; i < 5; ++i) LoudnessAfter(250);
    EXPECT_FALSE(IsPlaying(0));
    EXPECT_TRUE(IsPlaying(2));
    EXPECT_THAT(LoudnessAfter(250), IsLoud(0.2));
}

TEST_F(MusicTest, ChangesItsMindDuringAFade)
{
    Manager.PlayMusicSolo(0);
    Manager.PlayMusicSolo(2, 1);
    LoudnessAfter(250), LoudnessAfter(250);
    Manager.StopMusicSolo(1);
    LoudnessAfter(250), LoudnessAfter(250);
    EXPECT_THAT(Volume(0), IsLoud(0.25));
    EXPECT_THAT(Volume(2), IsLoud(0.125));
    Manager.PlayMusicSolo(0);
    for (int i = 0; i < 8; ++i) LoudnessAfter(250);
    EXPECT_THAT(LoudnessAfter(250), IsLoud(0.1));
    EXPECT_FALSE(IsPlaying(2));
}

TEST_F(MusicTest, ReturnsWhenTheLastInterruptionEnds)
{
    Manager.PlayMusicSolo(2);
    auto outer = std::make_unique<MusicInterruption>();
    auto inner = std::make_unique<MusicInterruption>();
    for (int i = 0; i < 6; ++i) LoudnessAfter(250);
    EXPECT_FALSE(IsPlaying(2));
    outer.reset();
    LoudnessAfter(250);
    EXPECT_FALSE(IsPlaying(2));
    Manager.PlayMusicSolo(0);
    inner.reset();
    for (int i = 0; i < 8; ++i) LoudnessAfter(250);
    EXPECT_THAT(LoudnessAfter(250), IsLoud(0.1));
}

TEST_F(SoundTest, FallsSilentWhenTheClientQuits)
{
    App::OnQuit.Raise();
    Effect.Play(Clip(1, 100));
    EXPECT_EQ(LoudnessAfter(100), 0);
}

}
