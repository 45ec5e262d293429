#include "Sound/Sound.h"

#include "InBackground.h"
#include "Log.h"
#include "Settings/Assets.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

Sound::Sound(QObject* parent) : QObject(parent) {}

Sound::~Sound() = default;

template <class... Args>
static void Ask(void (SoundManager::*operation)(Sound*, Args...), Sound* sound,
                std::type_identity_t<Args>... args)
{
    if (SoundManager* const manager = SoundManager::Instance()) (manager->*operation)(sound, args...);
}

void Sound::Play() { Ask<>(&SoundManager::Play, this); }
void Sound::Play(int index) { Ask<int>(&SoundManager::Play, this, index); }
void Sound::Stop() { Ask<>(&SoundManager::Stop, this); }
void Sound::Pause() { Ask<>(&SoundManager::Pause, this); }

void Sound::Play(const std::shared_ptr<const AudioClip>& clip)
{
    Ask<const std::shared_ptr<const AudioClip>&>(&SoundManager::Play, this, clip);
}

QString Sound::Name() const { return StringHelper::SimplifyFilePath(Clips.value(0)); }

std::shared_ptr<const AudioClip> Sound::LoadClip(int index)
{
    m_LoadedClips.resize(std::size_t(Clips.size()));
    std::shared_ptr<const AudioClip>& clip = m_LoadedClips[std::size_t(index)];
    if (!clip) clip = Decode(Clips[index]);
    return clip;
}

std::shared_ptr<const AudioClip> Sound::Decode(const QString& file)
{
    try {
        return AudioClip::FromOgg(StringHelper::SimplifyFilePath(file), Assets::Read(file));
    } catch (...) {
        Log::CurrentException();
        return nullptr;
    }
}

Task<> Sound::Preload()
{
    m_LoadedClips = co_await InBackground([files = Clips] {
        std::vector<std::shared_ptr<const AudioClip>> clips;
        for (const QString& file : files) clips.push_back(Decode(file));
        return clips;
    });
}

}
