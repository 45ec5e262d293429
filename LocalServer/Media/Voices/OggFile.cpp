/*
 * Encodes one channel of samples as an Ogg Vorbis file in memory. OggFile evens out the loudness
 * and feeds a Writer in steps; the Writer turns samples into blocks, blocks into packets and
 * packets into pages, which it appends to its bytes. The file is complete only after the closing
 * Write without samples.
 */
#include "Media/Voices/OggFile.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>

namespace LocalServer {

namespace {

/// All that the library keeps while it writes one file.
class Writer
{
public:
    explicit Writer(int rate)
    {
        constexpr float quality = 0.3f;
        vorbis_info_init(&m_Info);
        vorbis_encode_init_vbr(&m_Info, 1, rate, quality);
        vorbis_comment_init(&m_Comment);
        vorbis_analysis_init(&m_State, &m_Info);
        vorbis_block_init(&m_State, &m_Block);
        ogg_stream_init(&m_Stream, 1);

        ogg_packet headers[3];
        vorbis_analysis_headerout(&m_State, &m_Comment, &headers[0], &headers[1], &headers[2]);
        // A decoder needs these three packets before any sound.
        for (ogg_packet& header : headers) ogg_stream_packetin(&m_Stream, &header);
        // The sound begins on a page of its own.
        while (ogg_stream_flush(&m_Stream, &m_Page)) WritePage();
    }
    ~Writer()
    {
        // Frees in the reverse order of the setup, as later parts refer to earlier ones.
        ogg_stream_clear(&m_Stream);
        vorbis_block_clear(&m_Block);
        vorbis_dsp_clear(&m_State);
        vorbis_comment_clear(&m_Comment);
        vorbis_info_clear(&m_Info);
    }
    // The library's structures own memory, which a copy would free a second time.
    Writer(const Writer&) = delete;
    Writer& operator=(const Writer&) = delete;

    /// Call it with no samples at the end, which completes the file.
    void Write(const float* samples, int count)
    {
        if (count > 0) std::copy_n(samples, count, vorbis_analysis_buffer(&m_State, count)[0]);
        // A count of 0 marks the end of the sound.
        vorbis_analysis_wrote(&m_State, count);
        ogg_packet packet;
        // One call may complete several blocks or none; the library keeps the rest for the next.
        while (vorbis_analysis_blockout(&m_State, &m_Block) == 1) {
            vorbis_analysis(&m_Block, nullptr);
            vorbis_bitrate_addblock(&m_Block);
            while (vorbis_bitrate_flushpacket(&m_State, &packet)) ogg_stream_packetin(&m_Stream, &packet);
            while (ogg_stream_pageout(&m_Stream, &m_Page)) WritePage();
        }
    }

    const QByteArray& File() const { return m_File; }

private:
    void WritePage()
    {
        // The page points into the stream's memory, so its bytes are copied at once.
        m_File.append(reinterpret_cast<const char*>(m_Page.header), m_Page.header_len);
        m_File.append(reinterpret_cast<const char*>(m_Page.body), m_Page.body_len);
    }

    vorbis_info m_Info;
    vorbis_comment m_Comment;
    vorbis_dsp_state m_State;
    vorbis_block m_Block;
    ogg_stream_state m_Stream;
    ogg_page m_Page;
    QByteArray m_File;
};

}

QByteArray OggFile(Sound sound)
{
    // The lower limit avoids a division by zero for silence and caps the gain at 360.
    float peak = 0.001f;
    for (const float sample : sound.Samples) peak = std::max(peak, std::abs(sample));
    constexpr float wanted = 0.36f;
    // A peak of 1.8 gives a factor of 0.2.
    for (float& sample : sound.Samples) sample *= wanted / peak;

    Writer writer(sound.Rate);
    constexpr std::size_t step = 4096;
    // 10000 samples go in as 4096, 4096 and 1808. With none, only the closing call runs.
    for (std::size_t i = 0; i < sound.Samples.size(); i += step)
        writer.Write(&sound.Samples[i], int(std::min(step, sound.Samples.size() - i)));
    writer.Write(nullptr, 0);
    return writer.File();
}

}
