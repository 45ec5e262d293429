/*
 * Checks that a logged warning keeps its line breaks and shows stray control characters as
 * replacement marks.
 */
#include "Log.h"
#include "LogLines.h"

#include <gmock/gmock.h>

namespace OlvexApp {

TEST(LogTest, LetsNobodySteerTheTerminal)
{
    const LogLines lines;
    Log::Warning(QString("a\tb\r\nسلام\u200C\n\x1b[2J\r\u009b\x7f"));
    EXPECT_THAT(lines.Get(), testing::ElementsAre(QString("a\tb\r\nسلام\u200C\n�[2J���")));
}

}
