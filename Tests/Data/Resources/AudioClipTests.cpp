/*
 * Decodes an Ogg file and checks its format, length and loudness, and that incomplete files are
 * refused.
 */
#include "Resources/AudioClip.h"

#include "Exceptions.h"
#include "Storage/WholeFile.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

TEST(AudioClipTest, HoldsTheWholeSound)
{
    // 20,000 samples of a tone that is twice as loud in the left channel.
    const QByteArray whistle = WholeFile::Read(":/Resources/Whistle.ogg");
    const auto clip = AudioClip::FromOgg("whistle", whistle);
    EXPECT_EQ(clip->Channels, 2);
    EXPECT_EQ(clip->SampleRate, 22050);
    ASSERT_EQ(clip->Samples.size(), 2 * 20'000u);
    std::int16_t left = 0, right = 0;
    // The samples alternate, left at even indices and right at odd ones.
    for (std::size_t i = 0; i < clip->Samples.size(); i += 2) {
        left = std::max(left, clip->Samples[i]);
        right = std::max(right, clip->Samples[i + 1]);
    }
    // Full scale is 32768, so a peak near 16384 gives 0.5.
    EXPECT_NEAR(left / 32768.0, 0.5, 0.05);
    EXPECT_NEAR(right / 32768.0, 0.25, 0.05);

    // Even a file that lacks its last byte must throw instead of giving a shorter sound.
    for (const qsizetype length : {qsizetype(0), whistle.size() / 2, whistle.size() - 1})
        EXPECT_THROW(AudioClip::FromOgg("whistle", whistle.first(length)), Exception) << length;
}

}
