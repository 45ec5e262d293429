#include "Sound/SoundManager.h"

#include "App.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "InBackground.h"
#include "Log.h"
#include "Random.h"
#include "Settings/Assets.h"
#include "Sound/MusicAssetBundle.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/Speaker.h"
#include "Storage/UserPref.h"

#include <cmath>

namespace OlvexApp {

static GlobalData::AudioData& Audio() { return GlobalData::Get().Audio; }

/// The volume of what is muted, in decibels.
static constexpr float MutedVolume = -80;

void SoundManager::MixerGroup::Apply()
{
    const auto& mixer = Audio().Mixer;
    const float decibels =
        Settings.Follows == QStringLiteral("MusicVolume") ? mixer.MusicVolume : mixer.EffectVolume;
    Shared->Gain = decibels > MutedVolume ? Settings.Volume * std::pow(10.f, decibels / 20) : 0;
}

SoundManager::SoundManager()
    : m_EffectGroup(Audio().EffectGroup),
      m_VoiceGroup(Audio().VoiceGroup),
      m_MusicGroup(Audio().MusicGroup),
      m_TransientEffect(m_Mix, m_EffectGroup.Shared),
      m_TransientVoice(m_Mix, m_VoiceGroup.Shared)
{
    ApplyMixer();
    App::OnQuit.Add({this, &SoundManager::OnAppQuit});
}

SoundManager::~SoundManager() { m_MusicFadeTween.Destroy(); }

void SoundManager::Init()
{
    // Otherwise the device would open for a moment although all is muted.
    SyncMuteStates();
    SetSpeakerOn(true);
    const auto pause = [this](bool isPaused) {
        if (m_Speaker) m_Speaker->SetPaused(isPaused);
    };
    App::OnPause.Add({this, [=] { pause(true); }});
    App::OnResume.Add({this, [=] { pause(false); }});
}

void SoundManager::SetSpeakerOn(bool isOn)
{
    // The mix has one reader at a time.
    m_Speaker.reset();
    if (isOn) m_Speaker = std::make_unique<Speaker>(m_Mix, MusicMuted() && SfxMuted());
}

template <class T>
static std::shared_ptr<T> LoadFromBundle(const QString& bundle, const QString& asset)
{
    auto* const manager = AssetBundleDownloadManager::Instance();
    return manager ? manager->GetAsset<T>(bundle, asset) : nullptr;
}

// Effects and voices

std::shared_ptr<const SoundAssetBundle> SoundManager::GetSoundAssetBundle()
{
    if (!m_Sounds) {
        m_Sounds = LoadFromBundle<SoundAssetBundle>("sounds", "SoundAssetBundle");
        if (!m_Sounds) return nullptr;
        for (const SharedSound& sound : m_Sounds->AllSounds()) FireAndForget(sound->Preload());
    }
    return m_Sounds;
}

bool SoundManager::MayPlay(const Sound* sound) const
{
    if (!sound) Log::Warning(QStringLiteral("[Sound] Play requested with null sound parameter."));
    return sound && !sound->Disable && !m_IsQuitting;
}

void SoundManager::Play(Sound* sound)
{
    if (!MayPlay(sound)) return;
    Log::Trace(QStringLiteral("[Sound] Playing ") + sound->Name());
    const int count = int(sound->Clips.size());
    if (count == 0) return;
    int index = 0;
    if (count > 1) {
        switch (sound->SelectMode) {
        case Sound::First: break;
        case Sound::Random: index = sound->PlayIndex = SharedRandom().bounded(count); break;
        case Sound::Sequential:
            index = sound->PlayIndex < count ? sound->PlayIndex : 0;
            sound->PlayIndex = index + 1;
            break;
        }
    }
    Start(sound, sound->LoadClip(index), true);
}

void SoundManager::Play(Sound* sound, int index)
{
    if (!MayPlay(sound)) return;
    Log::Trace(QStringLiteral("[Sound] Playing %1 index %2").arg(sound->Name()).arg(index));
    if (index < 0 || index >= sound->Clips.size()) {
        return Log::Warning(
            QStringLiteral("Sound.Play(index) failed for sound with name '%1', index out of range")
                .arg(sound->Name()));
    }
    sound->PlayIndex = index;
    Start(sound, sound->LoadClip(index), sound->PlayMode == Sound::Discard);
}

void SoundManager::Play(Sound* sound, const std::shared_ptr<const AudioClip>& clip)
{
    if (!MayPlay(sound)) return;
    Log::Trace(
        QStringLiteral("[Sound] Playing %1 clip %2").arg(sound->Name(), clip ? clip->Name : QString()));
    Start(sound, clip, true);
}

void SoundManager::Start(Sound* sound, const std::shared_ptr<const AudioClip>& clip, bool interrupt)
{
    if (!clip) return;
    const bool isVoice = sound->Type == Sound::Voice;
    if (sound->PlayMode == Sound::Transient)
        return (isVoice ? m_TransientVoice : m_TransientEffect).PlayOneShot(clip, sound->Volume);

    std::unique_ptr<AudioSource>& source = sound->m_Source;
    if (!source) {
        source = std::make_unique<AudioSource>(m_Mix, (isVoice ? m_VoiceGroup : m_EffectGroup).Shared,
                                               sound->PlayMode == Sound::Loop);
    }
    source->SetVolume(sound->Volume);
    source->SetClip(clip);
    if (interrupt || !source->IsPlaying()) source->Play();
}

/// The source of a sound that can be stopped and paused. None when it has not played yet.
AudioSource* SoundManager::SourceToEnd(const Sound* sound, const QString& verb, const QString& participle)
{
    if (!sound) {
        Log::Warning(QStringLiteral("[Sound] %1 requested with null sound parameter.").arg(verb));
        return nullptr;
    }
    Log::Trace(QStringLiteral("[Sound] %1 %2").arg(participle, sound->Name()));
    if (sound->PlayMode == Sound::Transient)
        Log::Warning(QStringLiteral("You should not call %1 on 'Transient' sounds.").arg(verb));
    return sound->m_Source.get();
}

void SoundManager::Stop(Sound* sound)
{
    AudioSource* const source = SourceToEnd(sound, QStringLiteral("Stop"), QStringLiteral("Stopping"));
    if (source) source->Stop();
}

void SoundManager::Pause(Sound* sound)
{
    AudioSource* const source = SourceToEnd(sound, QStringLiteral("Pause"), QStringLiteral("Pausing"));
    if (source) source->Pause();
}

// Music

static std::vector<SoundManager::MusicChannel> Decode(const MusicAssetBundle& bundle)
{
    std::map<QString, std::shared_ptr<const AudioClip>> clips;
    std::vector<SoundManager::MusicChannel> channels;
    for (const auto& [file, volumeScale] : bundle.MusicChannelData) {
        auto& clip = clips[file];
        if (!clip) clip = AudioClip::FromOgg(file, Assets::Read(file));
        channels.push_back({clip, volumeScale});
    }
    return channels;
}

void SoundManager::InitMusicSources() { FireAndForget(LoadMusic()); }

Task<> SoundManager::LoadMusic()
{
    const auto bundle = LoadFromBundle<MusicAssetBundle>("musics", "MusicAssetBundle");
    if (!bundle) {
        co_return Log::Error(QStringLiteral(
            "[SoundManager] Music asset bundle is unavailable; music sources were not initialized."));
    }
    Log::Trace(QStringLiteral("Asset Bundle is Ready, MusicAssetBundle and it contains %1 music channels")
                   .arg(bundle->MusicChannelData.size()));
    try {
        InitMusicSources(co_await InBackground([bundle] { return Decode(*bundle); }));
    } catch (const Exception& failure) {
        Log::Exception(failure);
        if (AssetBundleDownloadManager::Instance()->Forget("musics")) InitMusicSources();
    }
}

void SoundManager::InitMusicSources(const std::vector<MusicChannel>& channels)
{
    m_MusicLines.clear();
    for (const MusicChannel& channel : channels) {
        auto source = std::make_unique<AudioSource>(m_Mix, m_MusicGroup.Shared, true);
        source->SetClip(channel.Clip);
        m_MusicLines.push_back({std::move(source), channel.VolumeScale});
    }
    FadeMusic(m_LastFade);
}

void SoundManager::PlayMusicSolo(int line, double fade)
{
    Log::Trace(QStringLiteral("[Sound] Playing solo music line %1").arg(line));
    if (m_IsQuitting) return;
    m_CurrentSoloMusicLine = line;
    m_LastFade = fade;
    FadeMusic(fade);
}

void SoundManager::StopMusicSolo(double fade)
{
    Log::Trace(QStringLiteral("[Sound] Stop solo music."));
    PlayMusicSolo(NoMusic, fade);
}

void SoundManager::BeginInterruption()
{
    if (m_Interruptions++ == 0) FadeMusic(1);
}

void SoundManager::EndInterruption()
{
    if (--m_Interruptions == 0) FadeMusic(1.5);
}

/// Fades each line to the volume that it should have now.
void SoundManager::FadeMusic(double fade)
{
    const int solo = m_Interruptions > 0 ? NoMusic : m_CurrentSoloMusicLine;
    m_MusicFadeTween.Destroy();
    m_MusicFadeTween = Tween::Create().BeginParallel({fade});
    for (int line = 0; line < int(m_MusicLines.size()); ++line) {
        const auto& [source, volumeScale] = m_MusicLines[std::size_t(line)];
        if (line == solo && !source->IsPlaying()) {
            source->SetVolume(0);
            source->Play();
        }
        m_MusicFadeTween.TweenVolume(source.get(), line == solo ? volumeScale : 0);
    }
    m_MusicFadeTween.EndParallel().Call({this, &SoundManager::PauseSilentMusic}).Play();
    if (fade <= 0) m_MusicFadeTween.Complete();
}

void SoundManager::PauseSilentMusic()
{
    for (const MusicLine& line : m_MusicLines) {
        if (line.Source->Volume() == 0) line.Source->Pause();
    }
}

// The mixer

void SoundManager::ApplyMixer()
{
    if (m_Speaker) m_Speaker->SetMuted(MusicMuted() && SfxMuted());
    for (MixerGroup* const group : {&m_EffectGroup, &m_VoiceGroup, &m_MusicGroup}) group->Apply();
}

static float Decibels(bool isMuted) { return isMuted ? MutedVolume : 0; }

bool SoundManager::MusicMuted() { return Audio().Mixer.MusicVolume <= MutedVolume; }

void SoundManager::SetMusicMuted(bool muted)
{
    Audio().Mixer.MusicVolume = Decibels(muted);
    ApplyMixer();
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::MUSIC_MUTED, muted);
}

bool SoundManager::SfxMuted() { return Audio().Mixer.EffectVolume <= MutedVolume; }

void SoundManager::SetSfxMuted(bool muted)
{
    Audio().Mixer.EffectVolume = Decibels(muted);
    ApplyMixer();
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::SFX_MUTED, muted);
}

void SoundManager::SyncMuteStates()
{
    const auto stored = [](const QString& key) {
        return Decibels(Storage::UserPref::GetBool(Storage::WHOLE_DEVICE, key));
    };
    Audio().Mixer = {.MusicVolume = stored(Storage::MUSIC_MUTED), .EffectVolume = stored(Storage::SFX_MUTED)};
    ApplyMixer();
}

}
