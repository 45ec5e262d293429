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
    EXPECT_EQ(Server.Requests("/event")[0].Body, R"({"username":"","apiAddress":"GET /first"})");

    Server.Stop();
    const LogLines log;
    Sentrel::Event("GET /second");
    WaitUntil([&] { return !log.Get().isEmpty(); });
    EXPECT_THAT(log.Get(), ElementsAre("Sentrel event failed -> GET /second"));

    const QByteArray addresses = qgetenv("OLVEX_ADDRESSES");
    qputenv("OLVEX_ADDRESSES", "{");
    Sentrel::Event("GET /third");
    qputenv("OLVEX_ADDRESSES", addresses);
    EXPECT_EQ(log.Get().last(), "Error sending event to sentrel.");
}

}
