#pragma once

#include "Autoload.h"
#include "Motion/Tween.h"
#include "Settings/GlobalData.h"
#include "Sound/AudioSource.h"
#include "Sound/Sound.h"

namespace OlvexApp {

class Speaker;
struct SoundAssetBundle;

/// Plays all sounds. Screens play effects by their `Sound`s, and choose the music here. A music line is a
/// piece of music that repeats without end; at most one line is heard at a time.
class SoundManager : public Autoload<SoundManager>, public Mortal
{
public:
    /// What a music line is made from.
    struct MusicChannel
    {
        std::shared_ptr<const AudioClip> Clip;
        float VolumeScale = 1;
    };

    /// The music of most screens.
    static constexpr int GeneralMusic = 0;
    static constexpr int NoMusic = -1;

    SoundManager();
    ~SoundManager() override;
    /// Opens the device. No device is no error.
    void Init() override;

    void Play(Sound* sound);
    /// A `Once` or `Loop` that is playing goes on with its old clip.
    void Play(Sound* sound, int index);
    void Play(Sound* sound, const std::shared_ptr<const AudioClip>& clip);
    void Stop(Sound* sound);
    void Pause(Sound* sound);

    /// Loads the music of the bundles. A line that was chosen earlier starts when it has been loaded.
    void InitMusicSources();
    void InitMusicSources(const std::vector<MusicChannel>& channels);

    /// Fades one line in and all others out, within `fade` seconds of game time.
    void PlayMusicSolo(int line, double fade = 0);
    void StopMusicSolo(double fade = 1);
    /// The last line that was asked for. A `MusicInterruption` may keep it silent.
    int CurrentSoloMusicLine() const { return m_CurrentSoloMusicLine; }

    struct MusicLine
    {
        std::unique_ptr<AudioSource> Source;
        /// Its volume when it is audible.
        float VolumeScale;
    };
    const std::vector<MusicLine>& MusicLines() const { return m_MusicLines; }

    /// The sounds of the screens. None until a login has loaded the bundles.
    std::shared_ptr<const SoundAssetBundle> GetSoundAssetBundle();

    // What the player hears. The device remembers it, unless its disk is full.
    static bool MusicMuted();
    void SetMusicMuted(bool muted);
    static bool SfxMuted();
    void SetSfxMuted(bool muted);
    /// Applies what the device remembers.
    void SyncMuteStates();

    /// What the device plays.
    AudioMix& Mix() { return m_Mix; }
    /// Tests that read `Mix()` turn the device off first: the mix can have only one reader.
    void SetSpeakerOn(bool isOn);

private:
    friend class MusicInterruption;

    /// A mixer group of the settings, with the gain that its voices share.
    struct MixerGroup
    {
        explicit MixerGroup(const GlobalData::AudioData::AudioMixerGroup& settings) : Settings(settings) {}
        void Apply();

        const GlobalData::AudioData::AudioMixerGroup& Settings;
        std::shared_ptr<AudioGroup> Shared = std::make_shared<AudioGroup>();
    };

    bool MayPlay(const Sound* sound) const;
    void Start(Sound* sound, const std::shared_ptr<const AudioClip>& clip, bool interrupt);
    AudioSource* SourceToEnd(const Sound* sound, const QString& verb, const QString& participle);

    Task<> LoadMusic();
    void BeginInterruption();
    void EndInterruption();
    void FadeMusic(double fade);
    void PauseSilentMusic();
    void ApplyMixer();
    void OnAppQuit() { m_IsQuitting = true; }

    AudioMix m_Mix;
    MixerGroup m_EffectGroup;
    MixerGroup m_VoiceGroup;
    MixerGroup m_MusicGroup;
    AudioSource m_TransientEffect;
    AudioSource m_TransientVoice;
    std::unique_ptr<Speaker> m_Speaker;
    bool m_IsQuitting = false;

    std::shared_ptr<const SoundAssetBundle> m_Sounds;
    std::vector<MusicLine> m_MusicLines;
    int m_CurrentSoloMusicLine = NoMusic;
    double m_LastFade = 0;
    int m_Interruptions = 0;
    Tween m_MusicFadeTween;
};

}
