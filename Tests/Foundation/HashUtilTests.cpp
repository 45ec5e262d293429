/*
 * Pins the hash results to fixed numbers and checks that the XOR transform can be reversed. Texts
 * and numbers go through the same byte hashes, so equal bytes must give equal results.
 */
#include "Exceptions.h"
#include "HashUtil.h"

#include <gmock/gmock.h>

#include <array>

namespace OlvexApp {

// These values name files and records on players' phones.
TEST(HashUtil, KeepsTheHashesOfTexts)
{
    EXPECT_EQ(HashUtil::Fnv64(u"localization/fa.csv"), 5483898454506181830u);
    EXPECT_EQ(HashUtil::Fnv32(u"علی دایی"), 4061817658u);
    EXPECT_EQ(HashUtil::Fnv64(u"علی دایی"), 10440169950236924442u);
    EXPECT_EQ(HashUtil::Fnv32(QString()), 0x811C9DC5u);
    EXPECT_EQ(HashUtil::Fnv64(QString()), 0xCBF29CE484222325u);
}

TEST(HashUtil, HashesNumbersByTheirBytes)
{
    const std::array ids{-7, 0x00640061};
    EXPECT_EQ(HashUtil::Fnv32(-7), 0x020EA38Fu);
    EXPECT_EQ(HashUtil::Fnv32(std::span(ids).first(1)), HashUtil::Fnv32(-7));
    // In little-endian memory 0x00640061 is 61 00 64 00, the same four bytes as the UTF-16 text
    // ad.
    EXPECT_EQ(HashUtil::Fnv32(ids[1]), HashUtil::Fnv32(u"ad"));
}

TEST(HashUtil, ShiftXorHashKeepsItsSign)
{
    const auto hash = [](QByteArrayView text) { return HashUtil::XORHash64(std::as_bytes(std::span(text))); };
    EXPECT_EQ(hash("\x01\x02\x03"), -1719252928);
    EXPECT_EQ(hash("olvex"), 1284411440);
}

TEST(HashUtil, XorTransformUndoesItself)
{
    const std::u16string text = u"توپ طلا";
    std::u16string hidden(text.size(), u'\0'), shown = hidden;
    HashUtil::XORTransform(0x5A5A, text, hidden);
    // The same key a second time cancels the first.
    HashUtil::XORTransform(0x5A5A, hidden, shown);
    EXPECT_NE(hidden, text);
    EXPECT_EQ(shown, text);
    // An output of two units cannot hold the text.
    EXPECT_THROW(HashUtil::XORTransform(1, text, std::span(shown).first(2)), ArgumentException);
}

}
