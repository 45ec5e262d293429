#pragma once

#include "Resources/AudioClip.h"

#include <atomic>
#include <mutex>
#include <optional>
#include <span>

namespace OlvexApp {

/// A loudness that several voices share.
struct AudioGroup
{
    std::atomic<float> Gain = 1;
};

/// A clip that is being played. The game controls it, while another thread reads its samples from the
/// `AudioMix`.
class AudioVoice
{
public:
    AudioVoice(std::shared_ptr<const AudioClip> clip, std::shared_ptr<const AudioGroup> group, float volume,
               bool loops);

    /// The clip's length.
    double Seconds() const { return double(m_Length) / m_Clip->SampleRate; }

    std::atomic<float> Volume;
    std::atomic<bool> IsPaused = false;
    std::atomic<bool> IsStopped = false;

private:
    friend class AudioMix;

    /// Adds the next samples. False once the clip has ended.
    bool AddTo(std::span<float> stereo, int sampleRate);
    /// Goes back to the beginning at the end of a loop. False at the end of any other clip.
    bool TryStayInside();
    float Sample(std::size_t moment, int side) const;

    const std::shared_ptr<const AudioClip> m_Clip;
    const std::shared_ptr<const AudioGroup> m_Group;
    const bool m_Loops;
    const std::size_t m_Length;
    double m_Position = 0;
    /// The gain at the end of the last samples, from which the next ones go on.
    std::optional<float> m_Gain;
};

/// Adds up all voices.
class AudioMix
{
public:
    void Add(std::shared_ptr<AudioVoice> voice);

    /// Writes the next samples: left, right, left, right, from -1 to 1. One reader at a time, on any thread.
    void Read(std::span<float> stereo, int sampleRate);

private:
    std::mutex m_Lock;
    std::vector<std::shared_ptr<AudioVoice>> m_Added;
    std::vector<std::shared_ptr<AudioVoice>> m_Voices;
};

}
