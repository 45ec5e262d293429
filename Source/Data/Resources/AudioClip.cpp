#include "Resources/AudioClip.h"

#include "Exceptions.h"

#include <vorbis/vorbisfile.h>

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
    for (;;) {
        float** channels = nullptr;
        const long count = ov_read_float(&file, &channels, 4096, nullptr);
        const bool isLastPageRead = file.os.e_o_s;
        if (count == 0 && isLastPageRead) return clip;
        if (count <= 0 || ov_info(&file, -1)->channels != clip->Channels) throw damaged;
        const std::size_t known = clip->Samples.size();
        clip->Samples.resize(known + std::size_t(count * clip->Channels));
        float* sample = clip->Samples.data() + known;
        for (long i = 0; i < count; ++i)
            for (int channel = 0; channel < clip->Channels; ++channel) *sample++ = channels[channel][i];
    }
}

}
