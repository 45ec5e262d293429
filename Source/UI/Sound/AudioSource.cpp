#include "Sound/AudioSource.h"

#include "Frames.h"

#include <limits>

namespace OlvexApp {

AudioSource::AudioSource(AudioMix& mix, std::shared_ptr<const AudioGroup> group, bool loops)
    : m_Mix(mix),
      m_Group(std::move(group)),
      m_Loops(loops)
{}

AudioSource::~AudioSource()
{
    if (m_Loops || m_PausedRest) Stop();
}

void AudioSource::SetClip(std::shared_ptr<const AudioClip> clip)
{
    if (clip == m_Clip) return;
    m_Clip = std::move(clip);
    if (m_PausedRest) Stop();
}

void AudioSource::SetVolume(float volume)
{
    m_Volume = volume;
    if (m_Voice) m_Voice->Volume = volume;
}

bool AudioSource::IsPlaying() const { return m_Voice && !m_PausedRest && Frames::Time() < m_EndTime; }

void AudioSource::Play()
{
    if (m_PausedRest) {
        m_EndTime = Frames::Time() + *std::exchange(m_PausedRest, std::nullopt);
        m_Voice->IsPaused = false;
        return;
    }
    Stop();
    m_Voice = std::make_shared<AudioVoice>(m_Clip, m_Group, m_Volume, m_Loops);
    m_EndTime = Frames::Time() + (m_Loops ? std::numeric_limits<double>::infinity() : m_Voice->Seconds());
    m_Mix.Add(m_Voice);
}

void AudioSource::Pause()
{
    if (!IsPlaying()) return;
    m_PausedRest = m_EndTime - Frames::Time();
    m_Voice->IsPaused = true;
}

void AudioSource::Stop()
{
    m_PausedRest.reset();
    if (const auto voice = std::exchange(m_Voice, {})) voice->IsStopped = true;
}

void AudioSource::PlayOneShot(const std::shared_ptr<const AudioClip>& clip, float volume)
{
    m_Mix.Add(std::make_shared<AudioVoice>(clip, m_Group, m_Volume * volume, false));
}

}
