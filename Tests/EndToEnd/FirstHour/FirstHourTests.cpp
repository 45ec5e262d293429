#include "Newcomer.h"

namespace OlvexApp {

class FirstHourTest : public GameTest
{
protected:
    FirstHourTest()
    {
        qunsetenv("OLVEX_SKIP_TUTORIAL");
        // The first picture would give the window a frame, which moves its content, and taps would miss their
        // targets.
        StartedGame::Window().setFlag(Qt::FramelessWindowHint);
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        // `GameTest` holds back the newcomer's first rewards, but they are part of the hour.
        Server.ForgetPlans();
        StartInTheMorning();
    }
    ~FirstHourTest() override { Server.PlayAsUsual(); }

    /// Moves the server's clock to the next morning, so that no day ends within the hour.
    void StartInTheMorning()
    {
        using namespace std::chrono;
        const auto now = UtcClock::now();
        Server.MoveClock(ceil<seconds>(ceil<days>(now) + 6h + 5min - now));
    }
    /// Seeds the match that begins next, and the packs that are opened until then.
    void Seed(int match)
    {
        const int seed = 100 * qEnvironmentVariableIntValue("OLVEX_SEED") + match;
        Server.Send("POST", "/control/luck", QByteArray::number(seed));
        Server.Send("POST", "/control/battles", "{\"seed\": " + QByteArray::number(seed) + "}");
    }
};

TEST_F(FirstHourTest, BringsSomethingNewWithEveryOtherMatchAtLeast)
{
    const int matches = qEnvironmentVariable("OLVEX_MATCHES", "10").toInt();
    Seed(1);
    Open("BootMenu");
    Newcomer player(Server);
    player.Learn();
    Progress known = Progress::Now();
    int matchesWithoutNews = 0;
    for (int match = 1; match <= matches; ++match) {
        SCOPED_TRACE(match);
        if (match > 1) player.StartMatch();
        player.PlayMatch();
        Seed(match + 1);
        player.LookAround();
        const Progress now = Progress::Now();
        matchesWithoutNews = now.Since(known).isEmpty() ? matchesWithoutNews + 1 : 0;
        EXPECT_LT(matchesWithoutNews, 2);
        known = now;
    }
}

}
