/*
 * Pins how Google Test prints Qt strings when an expectation fails.
 */
#include <QStringList>

#include <gtest/gtest.h>

namespace {

TEST(ReadableTextsTest, ShowsInFailuresWhatDiffers)
{
    const auto shown = [](const auto& text) { return testing::PrintToString(text); };
    EXPECT_EQ(shown(QString("سلام")), "\"سلام\"");
    EXPECT_EQ(shown(QStringList{"a", "b\n"}), R"({ "a", "b\n" })");
    EXPECT_EQ(shown(QString("می\u200Cروم")), "\"می\\u200Cروم\"") << "Players don't see the joiner.";
    EXPECT_EQ(shown(QByteArray("سلام")), "\"سلام\"");
    // A byte that is not UTF-8 is shown as an escape instead of a letter.
    EXPECT_EQ(shown(QByteArray("\xFF!")), R"("\xFF!")");
}

}
