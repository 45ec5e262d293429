#include "Log.h"
#include "LogLines.h"

#include <gmock/gmock.h>

namespace OlvexApp {

TEST(LogTest, LetsNobodySteerTheTerminal)
{
    const LogLines lines;
    Log::Warning(QString("a\tb\nسلام\u200C\x1b[2J\r\u009b\x7f"));
    EXPECT_THAT(lines.Get(), testing::ElementsAre(QString("a\tb\nسلام\u200C�[2J���")));
}

}
