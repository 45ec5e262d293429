#pragma once

#include "Resources/AudioClip.h"
#include "Task.h"

#include <boost/describe/class.hpp>

#include <QObject>
#include <QQmlEngine>

namespace OlvexApp {

class AudioSource;

/// A sound effect or a spoken line: what it consists of and how it is played.
///
///     Sound { clips: ["Sounds/Cheer1.ogg", "Sounds/Cheer2.ogg"]; selectMode: Sound.Random }
///
/// The clips are files among the assets.
class Sound : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList clips MEMBER Clips)
    Q_PROPERTY(float volume MEMBER Volume)
    Q_PROPERTY(ESoundPlayMode playMode MEMBER PlayMode)
    Q_PROPERTY(ESoundSelectMode selectMode MEMBER SelectMode)
    Q_PROPERTY(ESoundType type MEMBER Type)
    Q_PROPERTY(bool disable MEMBER Disable)

public:
    enum ESoundPlayMode
    {
        /// Each play adds to the ones that still sound.
        Transient,
        /// Only one clip sounds at a time. `Play()` ends it and starts again, but `Play(index)` doesn't
        /// interrupt it.
        Once,
        /// Like `Once`, but repeats the clip until it is stopped.
        Loop,
        /// Like `Once`, but `Play(index)` interrupts, too.
        Discard
    };
    Q_ENUM(ESoundPlayMode)

    enum ESoundSelectMode
    {
        First,
        Random,
        Sequential
    };
    Q_ENUM(ESoundSelectMode)

    enum ESoundType
    {
        Sfx,
        Voice
    };
    Q_ENUM(ESoundType)

    explicit Sound(QObject* parent = nullptr);
    ~Sound() override;

    // These ask the `SoundManager`. Without one, all is silent.
    Q_INVOKABLE void Play();
    void Play(int index);
    void Play(const std::shared_ptr<const AudioClip>& clip);
    Q_INVOKABLE void Stop();
    Q_INVOKABLE void Pause();

    /// Decodes the clips in the background, so that the first play is not late.
    Task<> Preload();

    QStringList Clips;
    /// Usually 1: Scripts/make-sounds decides how loud each file is.
    float Volume = 1;
    ESoundPlayMode PlayMode = Transient;
    ESoundSelectMode SelectMode = First;
    ESoundType Type = Sfx;
    bool Disable = false;
    /// The clip that was chosen last; for `Sequential` the one that is next.
    int PlayIndex = 0;

private:
    friend class SoundManager;

    QString Name() const;
    /// Null if the file can't be read. May be called on any thread.
    static std::shared_ptr<const AudioClip> Decode(const QString& file);
    std::shared_ptr<const AudioClip> LoadClip(int index);

    std::vector<std::shared_ptr<const AudioClip>> m_LoadedClips;
    /// Null for transient sounds.
    std::unique_ptr<AudioSource> m_Source;
};
BOOST_DESCRIBE_STRUCT(Sound, (), (Clips, Volume, PlayMode, SelectMode, Type, Disable))

}
