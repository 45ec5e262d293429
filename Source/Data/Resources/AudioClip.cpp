#include "Resources/AudioClip.h"

#include "Exceptions.h"

#include <vorbis/vorbisfile.h>

#include <array>

namespace OlvexApp {

std::shared_ptr<const AudioClip> AudioClip::FromOgg(const QString& name, const QByteArray& bytes)
{
    const Exception damaged(QStringLiteral("'%1' is no whole Ogg Vorbis file.").arg(name));

    // All bytes are passed as the beginning of the stream. There is no source behind them that could give
    // more.
    OggVorbis_File file{};
    if (ov_open_callbacks(nullptr, &file, bytes.constData(), long(bytes.size()),
                          OV_CALLBACKS_STREAMONLY_NOCLOSE) != 0)
        throw damaged;
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> closer(&file, &ov_clear);

    const auto clip = std::make_shared<AudioClip>();
    clip->Name = name;
    clip->Channels = ov_info(&file, -1)->channels;
    clip->SampleRate = int(ov_info(&file, -1)->rate);
    std::array<std::int16_t, 4096> part;
    for (;;) {
        // Little-endian, with 2 bytes for each sample, signed.
        const long size = ov_read(&file, reinterpret_cast<char*>(part.data()), sizeof part, 0, 2, 1, nullptr);
        const bool isLastPageRead = file.os.e_o_s;
        if (size == 0 && isLastPageRead) break;
        if (size <= 0 || ov_info(&file, -1)->channels != clip->Channels) throw damaged;
        clip->Samples.insert(clip->Samples.end(), part.begin(), part.begin() + size / 2);
    }
    clip->Samples.shrink_to_fit();
    return clip;
}

}
