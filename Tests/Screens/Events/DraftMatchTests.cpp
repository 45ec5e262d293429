/*
 * Enters the draft cup before each test and then checks what a match there brings: points, a
 * better rank, wallets that agree and one prize when the cup is over. The tests disturb this
 * course in turn, with lost answers, a restart, a surrender, a stopped server or a cancelled
 * search. The check of a win fits the first match of a cup, and the rank has to be read before
 * that match begins.
 */
#include "Economy/EconomyBar.h"
#include "Events/DraftTest.h"
#include "Networking/RestAPI/Economy.h"
#include "Sound/SoundManager.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class DraftMatchTest : public DraftTest
{
protected:
    DraftMatchTest() { Enter(); }

    void ExpectThatTheWinCounts(int rankBefore) const
    {
        // Two answers tell of it, in any order.
        PlayUntil([] { return Model().UserData->State->PlayCount == 1; });
        PlayUntil([] { return Model().UserData->Leaderboard->Score == 3; });
        EXPECT_LT(Model().UserData->Leaderboard->Rank, rankBefore);
    }
    /// Also fails if the game leads the player back to the cup.
    void ExpectThatThePlayerCanGoHome()
    {
        Cup().BackPressed();
        Settle();
        Settle();
        EXPECT_EQ(Menu(), "HomeMenu");
    }
    static int PrizesIn(const UserEconomy& economy)
    {
        // Compares the source of each page, so a prize paid twice would be counted as 2.
        return int(std::ranges::count(economy.RewardsPages, ERewardSource::DraftEvent,
                                      [](const auto& page) { return page->Source; }));
    }
};

TEST_F(DraftMatchTest, AWinLiftsThePlayer)
{
    const int rank = Model().UserData->Leaderboard->Rank;
    BeginMatch();
    PlayTurns(true);
    GoOn();
    ExpectThatTheWinCounts(rank);
    PlayUntil([this] { return m_Player->Economy->ProfileStats->GamesWon == 1; });
    Settle();
    EXPECT_EQ(
        Rank(),
        Translate("draft_user_rank").replace("{NUM}", QString::number(Model().UserData->Leaderboard->Rank)));
    const auto wallet = ResultOf(RestAPI::Economy::Wallet());
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, wallet->Gold);
    EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold), wallet->Gold);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
    ExpectThatThePlayerCanGoHome();

    // The server is off while the cup ends, and comes back two days later.
    Server.Stop();
    Server.Start();
    const DateTime now = UtcClock::now();
    // 84 hours from the last midnight is noon, three days on. At 15:00 the clock moves by 84 - 15
    // = 69 hours, so the hour of the run doesn't decide which cups have ended.
    Server.MoveClock(std::chrono::round<std::chrono::seconds>(std::chrono::floor<std::chrono::days>(now) +
                                                              36h + 48h - now));
    // The second restart would reveal a prize that is paid again at each login.
    for (int i = 0; i < 2; ++i) {
        Restart();
        EXPECT_EQ(PrizesIn(*m_Player->Economy), 1);
        EXPECT_EQ(Status(), EDraftDeckStatus::Idle);
    }
}

TEST_F(DraftMatchTest, AWinCountsAlsoWhenItsAnswersAreLost)
{
    const int rank = Model().UserData->Leaderboard->Rank;
    BeginMatch();
    // Both answers that tell of the win fail, so the client has to ask again before the points and
    // the rank can show.
    for (const char* const path : {StatePath, TablePath}) Server.Plan({.Path = path, .Status = 502});
    PlayTurns(true);
    GoOn();
    ExpectThatTheWinCounts(rank);
    EXPECT_EQ(UserProfile::Current(), m_Player) << "logged out";
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(DraftMatchTest, ThePrizeComesAsSoonAsTheCupEnds)
{
    BeginMatch();
    PlayUntil([] { return Me()->GetCanSurrender(); });
    // A lost match is enough for a prize. The client isn't restarted either, so the prize has to
    // reach the running game.
    ResultOf(m_Player->BattleRunnerChannel()->Surrender());
    PlayUntil(&IsOver);
    GoOn();
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::GeneralMusic);
    Server.MoveClock(24h);
    PlayUntil([this] { return PrizesIn(*m_Player->Economy) == 1; });
}

TEST_F(DraftMatchTest, AMatchGoesOnAfterARestart)
{
    const int rank = Model().UserData->Leaderboard->Rank;
    BeginMatch();
    // The restart falls into the match, and the game must lead back to the battle by itself
    // instead of staying on the home screen.
    Restart();
    EXPECT_EQ(Menu(), "BattleMenu");
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
    PlayTurns(true);
    GoOn();
    ExpectThatTheWinCounts(rank);
    ExpectThatThePlayerCanGoHome();
}

TEST_F(DraftMatchTest, ACalledOffSearchLeadsBackToTheCup)
{
    // The server finds no opponent before the player cancels the search.
    Server.PlanCall({.Hub = "/battle", .Method = "RequestDraftMatch", .Result = RawJson(R"({"Status":1})")});
    Server.PlanCall({.Hub = "/battle", .Method = "CancelRequest", .Result = RawJson("true")});
    Touch(Part(&Cup(), "PlayButton"));
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    Settle();
    Touch(Find("cancelButton"));
    PlayUntil([] { return Menu() != "MatchMakingMenu"; });
    Settle();
    EXPECT_EQ(Page(), "Active");
    EXPECT_TRUE(Part(&Cup(), "PlayButton")->isVisible());
    ExpectThatThePlayerCanGoHome();
}

}
