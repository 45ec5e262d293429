/*
 * Mixes playing voices into one stereo block. Add only queues a voice under the lock, and the next
 * Read takes it over, lets each voice add its share and drops those that report their end. A voice
 * keeps its position and its last gain between blocks, so that changes of loudness are spread over
 * a block.
 */
#include "Sound/AudioMix.h"

#include <algorithm>
#include <cmath>

namespace OlvexApp {

// The length counts moments, not samples: 1000 samples in 2 channels make 500. It is read from
// m_Clip, which must therefore be initialized first.
AudioVoice::AudioVoice(std::shared_ptr<const AudioClip> clip, std::shared_ptr<const AudioGroup> group,
                       float volume, bool loops)
    : Volume(volume),
      m_Clip(std::move(clip)),
      m_Group(std::move(group)),
      m_Loops(loops),
      m_Length(m_Clip->Samples.size() / std::size_t(m_Clip->Channels))
{}

bool AudioVoice::AddTo(std::span<float> stereo, int sampleRate)
{
    const bool isSilenced = IsPaused || IsStopped;
    const float wanted = isSilenced ? 0 : Volume * m_Group->Gain;
    // A jump in loudness would click. The first sample may come at full strength.
    const float from = m_Gain.value_or(wanted);
    m_Gain = wanted;
    // A paused voice keeps its place here, and a stopped one is dropped. If it was still audible,
    // it first fades out over one block.
    if (isSilenced && from == 0) return !IsStopped;

    const double step = double(m_Clip->SampleRate) / sampleRate;
    const std::size_t count = stereo.size() / 2;
    // A voice at volume 0 moves on unheard, so it is at the right place when it gets louder.
    if (from == 0 && wanted == 0) {
        m_Position += step * double(count);
        return TryStayInside();
    }
    for (std::size_t i = 0; i < count; ++i, m_Position += step) {
        if (!TryStayInside()) return false;
        const auto moment = std::size_t(m_Position);
        const float part = float(m_Position - double(moment));
        // Over four moments, from 0 to 1, this gives 0, 0.25, 0.5 and 0.75. The next block starts
        // at 1.
        const float gain = from + (wanted - from) * float(i) / float(count);
        for (int side = 0; side < 2; ++side) {
            // At position 10.25, this is three quarters of moment 10 and one quarter of moment 11.
            const float sample = std::lerp(Sample(moment, side), Sample(moment + 1, side), part);
            stereo[2 * i + std::size_t(side)] += gain * sample;
        }
    }
    return true;
}

bool AudioVoice::TryStayInside()
{
    if (m_Position < double(m_Length)) return true;
    if (!m_Loops || m_Length == 0) return false;
    // Keeps the fraction, so that the loop has no seam: with a length of 100, 100.5 becomes 0.5.
    m_Position = std::fmod(m_Position, double(m_Length));
    return true;
}

/// A clip with one channel sounds on both sides. Behind its last moment comes the first one, or silence.
float AudioVoice::Sample(std::size_t moment, int side) const
{
    if (moment == m_Length) {
        if (!m_Loops) return 0;
        moment = 0;
    }
    const auto channels = std::size_t(m_Clip->Channels);
    return float(m_Clip->Samples[moment * channels + std::min(std::size_t(side), channels - 1)]) / 32768;
}

void AudioMix::Add(std::shared_ptr<AudioVoice> voice)
{
    const std::lock_guard lock(m_Lock);
    m_Added.push_back(std::move(voice));
}

void AudioMix::Read(std::span<float> stereo, int sampleRate)
{
    {
        // Held only while the list is moved, so Add never waits for the mixing.
        const std::lock_guard lock(m_Lock);
        std::ranges::move(m_Added, std::back_inserter(m_Voices));
        m_Added.clear();
    }
    std::ranges::fill(stereo, 0.f);
    std::erase_if(m_Voices, [=](const auto& voice) { return !voice->AddTo(stereo, sampleRate); });
    // Only after all voices, since their sum may leave the range even if none does alone.
    for (float& sample : stereo) sample = std::clamp(sample, -1.f, 1.f);
}

}
