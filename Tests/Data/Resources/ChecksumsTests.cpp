/*
 * Parses the server's list of checksums and the local one, whose lines hold an address and a hash
 * separated by a colon, and checks what becomes of odd lines.
 */
#include "Resources/Checksums.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

TEST(ChecksumsTest, ReadsTheServersList)
{
    // The first line is a time in ticks that the items take over. Slashes before an address are
    // dropped, a third field is ignored, and a repeated address keeps its last hash: "old" gives
    // way to "new".
    const auto items = ParseServerChecksums(QStringLiteral("638000000000000000\r\n"
                                                           "cards/1.png:old\r\n"
                                                           "\n"
                                                           "-- a comment: with a colon\n"
                                                           "a line without one\n"
                                                           "//avatars/Captain.png:5f2c:more\n"
                                                           "cards/1.png:new"));
    ASSERT_THAT(items.keys(), UnorderedElementsAre("cards/1.png", "avatars/Captain.png"));
    EXPECT_EQ(items["cards/1.png"].Hash, "new");
    EXPECT_EQ(items["avatars/Captain.png"].Hash, "5f2c");
    EXPECT_EQ(items["avatars/Captain.png"].LastUpdated, DateTimeFromTicks(638000000000000000));
}

TEST(ChecksumsTest, ReadsAListWithoutATime)
{
    // "today" is no number, so the time stays at its default, but the items still count.
    const auto items = ParseServerChecksums(QStringLiteral("today\ncards/1.png:new"));
    ASSERT_THAT(items.keys(), ElementsAre("cards/1.png"));
    EXPECT_EQ(items["cards/1.png"].LastUpdated, DateTime());

    EXPECT_TRUE(ParseServerChecksums({}).isEmpty());
    // The local list has no time line. Its third field is the content, empty if absent.
    const auto local = ParseLocalChecksums(QStringLiteral("cards/1.png:new\ncards/2.png:new:7:more\n"));
    EXPECT_EQ(local["cards/1.png"].Hash, "new");
    EXPECT_EQ(local["cards/1.png"].Content, "");
    EXPECT_EQ(local["cards/2.png"].Content, "7");
}

}
