#pragma once

#include <QString>

#include <memory>
#include <vector>

namespace OlvexApp {

/// A decoded sound.
struct AudioClip
{
    /// Decodes an Ogg Vorbis file. Throws when the bytes aren't a complete file. May run on any thread.
    static std::shared_ptr<const AudioClip> FromOgg(const QString& name, const QByteArray& bytes);

    QString Name{};
    int Channels = 0;
    int SampleRate = 0;
    /// The channels are interleaved.
    std::vector<std::int16_t> Samples{};
};

}
