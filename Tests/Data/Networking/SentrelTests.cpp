/*
 * Checks that an event is reported even without a player, and that a report which can't be sent is
 * only logged.
 */
#include "Networking/Sentrel.h"

#include "LogLines.h"
#include "ServerTest.h"

using namespace testing;

namespace OlvexApp {

class SentrelTest : public ServerTest
{};

TEST_F(SentrelTest, ReportsWithoutAPlayerAndForgetsWhatDoesNotArrive)
{
    Sentrel::Event("GET /first");
    WaitUntil([&] { return Server.Requests("/event").size() == 1; });
    const SeenRequest report = Server.Requests("/event")[0];
    EXPECT_EQ(report.Body, R"({"username":"","apiAddress":"GET /first"})");
    EXPECT_TRUE(report.Headers.contains("x-device-id"));
    EXPECT_FALSE(report.Headers.contains("x-device-uid"));

    Server.Stop();
    const LogLines log;
    Sentrel::Event("GET /second");
    WaitUntil([&] { return !log.Get().isEmpty(); });
    EXPECT_THAT(log.Get(), ElementsAre("Sentrel event failed -> GET /second"));

    const QByteArray addresses = qgetenv("OLVEX_ADDRESSES");
    // A lone brace isn't valid JSON, so the addresses can't be read. The log is checked without
    // waiting, as this failure is written before Event returns.
    qputenv("OLVEX_ADDRESSES", "{");
    Sentrel::Event("GET /third");
    qputenv("OLVEX_ADDRESSES", addresses);
    EXPECT_EQ(log.Get().last(), "Error sending event to sentrel.");
}

}
