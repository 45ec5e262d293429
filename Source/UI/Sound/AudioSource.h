#pragma once

#include "Mortal.h"
#include "Sound/AudioMix.h"

#include <optional>

namespace OlvexApp {

/// Plays one clip, which it can pause and play again, and any number of others on top. It measures in game
/// time when a clip has ended, also without an audio device.
class AudioSource : public Mortal
{
public:
    AudioSource(AudioMix& mix, std::shared_ptr<const AudioGroup> group, bool loops = false);
    /// A clip that does not loop still sounds to its end.
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    const std::shared_ptr<const AudioClip>& Clip() const { return m_Clip; }
    /// For the next `Play`. What is playing goes on.
    void SetClip(std::shared_ptr<const AudioClip> clip);

    float Volume() const { return m_Volume; }
    void SetVolume(float volume);

    bool IsPlaying() const;
    /// Continues after a pause, otherwise starts from the beginning.
    void Play();
    void Pause();
    void Stop();

    void PlayOneShot(const std::shared_ptr<const AudioClip>& clip, float volume);

private:
    AudioMix& m_Mix;
    const std::shared_ptr<const AudioGroup> m_Group;
    const bool m_Loops;
    std::shared_ptr<const AudioClip> m_Clip;
    float m_Volume = 1;

    /// What was played last, until it is stopped.
    std::shared_ptr<AudioVoice> m_Voice;
    /// In game time.
    double m_EndTime = 0;
    /// How much was left when it was paused.
    std::optional<double> m_PausedRest;
};

}
