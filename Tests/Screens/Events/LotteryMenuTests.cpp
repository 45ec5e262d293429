/*
 * Drives the lottery menu against a test server and checks the texts, pages and animations that a
 * player would see. Many tests put lotteries straight into LotteryManager with List or Archive,
 * open the menu by id, change the data with Push, MissDraw or an event, and let frames pass before
 * they look. The data must be in place before LotteryMenu::Open, which gets no more than an id.
 * Tests about a real draw use the lottery that the server announced and move the server's clock,
 * because lotteries from List exist only in the client.
 */
#include "Account/FilimoLinkUpdatedEvent.h"
#include "LotteryTest.h"
#include "Progression/Vip/VipRoadMenu.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class LotteryMenuTest : public LotteryTest
{
protected:
    // Looked up anew at each call, so that no pointer outlives the menu it came from.
    LotteryChances* Chances() const { return LotteryMenu::Instance()->findChild<LotteryChances*>("Chances"); }
    // The number of chances and the way to the next one, such as "1" and "80 / 100".
    QStringList Shown() const
    {
        return {Chances()->property("chance").toString(), Chances()->property("progressText").toString()};
    }
    /// How often a chance leaps while frames pass.
    int CountLeaps(double seconds) const
    {
        const auto* const animator = Chances()->property("chanceAnimator").value<Animator*>();
        int leaps = 0;
        bool hasLeapt = false;
        // The state is read every 0.05 seconds, so a leap that begins and ends between two reads
        // isn't seen.
        for (double time = 0; time < seconds; time += 0.05) {
            StepFor(0.05);
            const bool leapsNow = animator->CurrentState() == "Increase";
            // Counts only the step on which the state becomes "Increase": no, yes, yes, no, yes
            // makes 2. A leap already under way at the first step counts too, as hasLeapt starts
            // out false.
            const bool isKnown = std::exchange(hasLeapt, leapsNow);
            leaps += leapsNow && !isKnown;
        }
        return leaps;
    }
};

TEST_F(LotteryMenuTest, CountsUpWhatCameWhileThePlayerWasRedeemingCards)
{
    List({{.Id = 1, .Chance = 1, .Progress = 80}, {.Id = 2, .Next = {}, .Progress = 30}});
    LotteryMenu::Open(1, true);
    EXPECT_EQ(CountLeaps(1), 0);
    EXPECT_THAT(Shown(), ElementsAre("1", "80 / 100"));

    LotteryMenu::Instance()->OpenRedeemMenu();
    StepFor(1);
    ASSERT_EQ(Menu(), "VipRoadMenu");
    // The new state is 50 points ahead: 20 fill the bar from 80 to 100 and give the second chance,
    // and 30 remain. It arrives while VipRoadMenu is open.
    Push({.Id = 1, .Chance = 2, .Progress = 30});
    UIManager::Instance()->PopMenu(UIManager::Instance()->CurrentMenu(), false);
    // Shortly after the return the old numbers must still stand, or the player would miss the
    // count.
    StepFor(0.2);
    EXPECT_THAT(Shown(), ElementsAre("1", "80 / 100"));
    EXPECT_EQ(CountLeaps(8), 1);
    EXPECT_THAT(Shown(), ElementsAre("2", "30 / 100"));

    // The menu is kept, and opened for another lottery.
    LotteryMenu::Instance()->OpenRedeemMenu();
    StepFor(0.5);
    LotteryMenu::Open(2, true);
    // Lottery 1 had two chances and lottery 2 has none. That is another lottery and not progress,
    // so the texts switch without a leap.
    EXPECT_EQ(CountLeaps(0.5), 0);
    EXPECT_THAT(Shown(), ElementsAre("0", "30 / 100"));
    EXPECT_EQ(LotteryMenu::Instance()->property("time"), "") << "Nobody knows when its draw is.";

    // An animation that has begun doesn't count for another lottery.
    EventHub<LotteryProgressUpdatedEvent>::Publish({.LotteryId = 2, .Progress = 90});
    StepFor(0.1);
    // The switch comes 0.1 seconds into the way from 30 to 90. Eight seconds give a leftover of
    // that animation time to spoil the texts of lottery 1.
    LotteryMenu::Open(1, true);
    StepFor(8);
    EXPECT_THAT(Shown(), ElementsAre("2", "30 / 100"));
}

TEST_F(LotteryMenuTest, CountsUpWhatCameWhileAnotherPageWasOpen)
{
    List({{.Id = 1, .Chance = 1, .Progress = 80}});
    LotteryMenu::Open(1, true);
    StepFor(2);
    // Here the lottery menu stays the current one and only changes its page, so the count has to
    // start from OnReturnButtonClick.
    LotteryMenu::Instance()->ShowDesc();
    StepFor(1);
    Push({.Id = 1, .Chance = 2, .Progress = 30});
    StepFor(1);
    LotteryMenu::Instance()->OnReturnButtonClick();
    EXPECT_EQ(CountLeaps(8), 1);
    EXPECT_THAT(Shown(), ElementsAre("2", "30 / 100"));
}

TEST_F(LotteryMenuTest, CountsNothingWhenNobodyKnowsWhatMakesAChance)
{
    // A lottery with chances but without a total: the menu can show the 4, but has no "30 / 100"
    // to write.
    const auto withoutTotal = [](int id) {
        const auto lottery = ModelOf({.Id = id, .Chance = 4});
        lottery->Info->ProgressTotal.reset();
        return lottery;
    };
    // With 1, the lottery on screen loses its total. With 2, the menu moves to another lottery in
    // the middle of the count.
    for (const int next : {1, 2}) {
        // The first chances are about to leave, on their way, or being counted.
        for (const double seconds : {0.1, 0.6, 2.0, 3.0}) {
            SCOPED_TRACE(seconds);
            List({{.Id = 1, .Progress = 10}});
            LotteryMenu::Open(1, true);
            StepFor(0.5);
            // Goes from no chance to three at once, which leaves enough to count for each of the
            // four moments.
            Push({.Id = 1, .Chance = 3, .Progress = 30});
            StepFor(seconds);
            // Takes away the old model with its total of 100 before the event brings the one
            // without.
            LotteryManager::Instance()->LotteryItems.clear();
            EventHub<LotteryStateUpdatedEvent>::Publish({withoutTotal(next)});
            if (next == 2) LotteryMenu::Open(2, true);
            StepFor(5);
            EXPECT_THAT(Shown(), ElementsAre("4", ""));
        }
    }
}

TEST_F(LotteryMenuTest, FollowsADrawThatItHasMissed)
{
    List({{.Id = 1}});
    LotteryMenu::Open(1, true);
    // The result was written to the player, so the menu can go on to the winners.
    MissDraw(1, true);
    EXPECT_EQ(Page("menuState"), "TopWinners");

    List({{.Id = 2}});
    LotteryMenu::Open(2, true);
    // Nothing is written this time and the recent lotteries are empty, so the menu has no result
    // to show and must leave.
    MissDraw(2, false);
    EXPECT_NE(Menu(), "LotteryMenu") << "Nobody knows that lottery any more.";
}

TEST_F(LotteryMenuTest, StaysWithAWinThatTheServerTellsTwice)
{
    // The winner's id is the player's own, which is what leads to the page "Won" instead of
    // "TopWinners".
    const QByteArray draw =
        QStringLiteral(R"({"id": 1, "winners": [{"id": %1, "user": "Sara"}]})").arg(m_Player->Id()).toUtf8();
    List({{.Id = 1}});
    LotteryMenu::Open(1, true);
    Server.Write(m_Player->Id(), int(EMessageContentType::LotteryArchive), draw);
    // False keeps MissDraw from writing a result of its own, in which the player hasn't won. The
    // resync finds the one written above.
    MissDraw(1, false);
    ASSERT_EQ(Page("menuState"), "Won");

    // Asks the manager at each call, so that the checks also hold if the second message replaces
    // the item.
    const auto archived = [] { return LotteryManager::Instance()->FindArchived(1); };
    const QByteArray id = QByteArray::number(archived()->Id);
    // Repeats the same draw under the archive id that the client already knows.
    Server.Push("/ws", "Lottery_Archived", R"([{"id": )" + id + R"(, "content": )" + draw + "}]");
    WaitUntil([=] { return !archived()->Content.ArchiveTime.isEmpty(); });
    StepFor(0.5);
    EXPECT_EQ(Page("menuState"), "Won");
}

TEST_F(LotteryMenuTest, GoesOnCountingAfterALostLine)
{
    // Takes a lottery of the server's own, since the score below is given on the server and
    // wouldn't count for one from List.
    LotteryMenu::Open(LotteryManager::Instance()->LotteryItems.at(0)->Info->Id, true);
    StepFor(1);
    const QStringList before = Shown();
    EventHub<DataStaleEvent>::Publish({});
    WaitUntil([this] { return m_Player->IsQuiet(); });
    Server.GiveLotteryScore(m_Player->Id(), 500);
    // The wait itself is the check: the score given after the interruption has to reach the menu
    // that stayed open.
    WaitUntil([&] { return Shown() != before; });
}

TEST_F(LotteryMenuTest, ShowsWhatARunningSubscriptionWouldAdd)
{
    m_Player->UpdateFilimoLink(m_Player->ServerTime() - 1h);
    List({{.Id = 1,
           .Type = LotteryType::CrossPromotionFilimo,
           .Chance = 1,
           .Progress = 90,
           .Total = 120,
           .GhostChance = 1,
           .GhostProgress = 50}});
    LotteryMenu::Open(1, true);
    // The added 50 points take the progress from 90 to 140 of 120, which is one more chance with
    // 20 points left over. Together with the ghost chance that makes +2, and 20 / 120 is the 1 / 6
    // below.
    EXPECT_EQ(Chances()->property("ghostChance"), "+2");
    EXPECT_NEAR(Chances()->property("ghostProgress").toDouble(), 1. / 6, 1e-6);
    EXPECT_EQ(Page("bottomActionState"), "RenewButton");
}

TEST_F(LotteryMenuTest, SaysWhatThereIsToDo)
{
    using enum LotteryModel::EStatus;
    constexpr auto partners = LotteryType::CrossPromotionFilimo;
    const DateTime now = m_Player->ServerTime();
    // Each row holds a lottery, the end of the partner's subscription and what the menu makes of
    // them. Action is a page number in bottomActionState, for instance 3 for "RenewButton" and 5
    // for "ActiveSubWaiting". For a partner's lottery, a default LinkExpiry means that no account
    // is linked, which differs from a link that ended an hour ago.
    const struct
    {
        Lottery Model;
        DateTime LinkExpiry;
        int Action;
        const char *Waiting, *Summary;
        bool HasChances, HasTime;
    } cases[]{
        {{.Id = 1}, {}, 1, "lbl_wait_for_lottery", "", true, true},
        {{.Id = 2, .Status = InTheQueue, .Next = {}}, {}, 0, "lbl_wait_for_lottery", "", false, false},
        {{.Id = 3, .Status = Finished, .Next = {}}, {}, 0, "lbl_wait_for_lottery", "", false, true},
        {{.Id = 4, .Status = Finished, .Type = partners, .Chance = 3},
         now - 1h,
         0,
         "lbl_wait_for_lottery",
         "",
         true,
         true},
        {{.Id = 5, .Type = partners},
         {},
         2,
         "lottery_wait_for_start_filimo_not_connected",
         "lottery_running_filimo_not_connected",
         true,
         true},
        {{.Id = 6, .Type = partners},
         now - 1h,
         3,
         "lottery_wait_for_start_filimo_expired",
         "lottery_running_filimo_expired",
         true,
         true},
        {{.Id = 7, .Type = partners}, now + 1h, 4, "lottery_wait_for_start_filimo_connected", "", true, true},
        {{.Id = 8, .Status = InTheQueue, .Type = partners},
         now + 1h,
         5,
         "lottery_wait_for_start_filimo_connected",
         "",
         false,
         true},
    };
    // No frame passes between Open and the checks, so pages and texts must be right as soon as
    // Open returns.
    for (const auto& [model, linkExpiry, action, waiting, summary, hasChances, hasTime] : cases) {
        SCOPED_TRACE(model.Id);
        m_Player->UpdateFilimoLink(linkExpiry);
        List({model});
        const LotteryMenu* const menu = LotteryMenu::Open(model.Id, false);
        EXPECT_EQ(static_cast<PageSelector*>(Find("bottomActionState"))->CurrentPage, action);
        // A page number is compared with a bool here: 1 is the page with the chances, 0 the one
        // without.
        EXPECT_EQ(static_cast<PageSelector*>(Find("chanceGroupState"))->CurrentPage, hasChances);
        EXPECT_EQ(menu->property("showsTime"), hasTime);
        // A lottery without a next time counts as 0 seconds, as in rows 2 and 3; the others have
        // the default of 500.
        EXPECT_EQ(menu->property("secondsLeft"), int(model.Next.value_or(0)));
        EXPECT_EQ(menu->property("waiting"), Translate(waiting));
        EXPECT_EQ(menu->property("summary"),
                  *summary ? Translate(summary) : LotteryManager::Instance()->Find(model.Id)->Info->Summary);
    }
    // Lottery 8 is still open on page 5. The event has to bring it to the renewal without another
    // Open.
    m_Player->UpdateFilimoLink(now - 1h);
    EventHub<FilimoLinkUpdatedEvent>::Publish({});
    EXPECT_EQ(Page("bottomActionState"), "RenewButton");
}

TEST_F(LotteryMenuTest, NoticesThatASubscriptionEnds)
{
    // The end is two seconds ahead and the test publishes no event when it comes, so the menu has
    // to notice by itself.
    m_Player->UpdateFilimoLink(m_Player->ServerTime() + 2s);
    List({{.Id = 1, .Status = LotteryModel::EStatus::InTheQueue, .Type = LotteryType::CrossPromotionFilimo}});
    LotteryMenu::Open(1, true);
    EXPECT_EQ(Page("bottomActionState"), "ActiveSubWaiting");
    WaitUntil([] { return Page("bottomActionState") == "RenewButton"; });
    EXPECT_EQ(LotteryMenu::Instance()->property("waiting"),
              Translate("lottery_wait_for_start_filimo_expired"));
}

/// From the countdown to the winners, as the server tells it.
TEST_F(LotteryMenuTest, FollowsADrawToItsWinners)
{
    // The shared pointer keeps this model alive while the draw changes the list.
    const auto lottery = LotteryManager::Instance()->LotteryItems.at(0);
    const auto left = std::chrono::seconds(*lottery->Info->Next);
    LotteryMenu::Open(lottery->Info->Id, true);
    StepFor(1);
    EXPECT_EQ(Page("mainPageState"), "Active");
    // The remaining time was read before the clock moves, and one second more puts the server past
    // the end.
    Server.MoveClock(left + 1s);
    WaitUntil([] { return Page("mainPageState") == "Finished"; });
    // The winners follow some time after the end, and moving the clock again saves the test that
    // wait.
    Server.MoveClock(20s);
    WaitUntil([] { return Page("menuState") == "TopWinners"; });
    const auto* const first = LotteryMenu::Instance()->findChild<LotteryWinnerView*>("FirstWinner");
    EXPECT_NE(first->property("userName"), "");
    EXPECT_EQ(first->property("drawn").toDouble(), 0) << "The first prize comes last.";
    StepFor(3);
    EXPECT_EQ(first->property("drawn").toDouble(), 1);

    LotteryMenu::Instance()->BackPressed();
    WaitUntil([] { return Menu() == "HomeMenu"; });
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<LotteryListPopup>());
}

TEST_F(LotteryMenuTest, TheWayBackIsOpenAtAnyTime)
{
    Archive({2});
    // Goes back once while the menu is still arriving and once when it has settled.
    for (const double seconds : {0.1, 1.0}) {
        SCOPED_TRACE(seconds);
        LotteryMenu* const menu = LotteryMenu::Open(2, true);
        StepFor(seconds);
        // Impatient players tap twice.
        menu->OnReturnButtonClick();
        StepFor(0.1);
        // A tenth of a second after the first tap, both fades must still be under way.
        const QQuickItem* const tabs = UIManager::Instance()->NavigationBar;
        EXPECT_TRUE(tabs->isVisible() && tabs->opacity() < 1) << "they come while the menu goes";
        EXPECT_LT(HomeMenu::Instance()->opacity(), 1) << "its texts would cover the menu's";
        menu->OnReturnButtonClick();
        StepFor(1);
        EXPECT_EQ(Menu(), "HomeMenu");
        // The way back may leave a popup open, and the second round has to start without one.
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(LotteryMenuTest, TheHistoryOpensOneLotteryAtATime)
{
    Archive({4, 3, 2});
    LotteryMenu* const menu = LotteryMenu::Open(3, true);
    StepFor(1);
    // The player reads the history first, and then opens it from the winners.
    menu->ShowHistory();
    StepFor(1);
    menu->OnReturnButtonClick();
    StepFor(1);
    menu->ShowAllWinners();
    StepFor(1);
    // The rows are fetched once and used to the end, so they must stay the same objects. They
    // follow the archive: first 4, then 3, then 2. Each child is taken for a LotteryHistoryUI.
    const auto rows = static_cast<LotteryHistoryList*>(Find("history"))->Content()->childItems();
    const auto open = [&] {
        std::vector<int> ids;
        for (QQuickItem* const item : rows)
            if (const auto* const row = qobject_cast<LotteryHistoryUI*>(item); row->IsExpanded())
                ids.push_back(row->Model().Id);
        return ids;
    };
    EXPECT_THAT(open(), ElementsAre(3)) << "The one that the player comes from.";
    auto* const last = qobject_cast<LotteryHistoryUI*>(rows.back());
    const double closedHeight = last->height();
    last->ToggleExpand();
    StepFor(0.1);
    last->ToggleExpand();
    StepFor(1);
    EXPECT_THAT(open(), ElementsAre(2)) << "A second tap changes nothing while the row opens.";
    EXPECT_GT(last->height(), closedHeight);
    // Lottery 4 hasn't been opened yet, so equal heights show that lottery 3 has closed
    // completely.
    EXPECT_EQ(rows.front()->height(), rows.at(1)->height());
    // Taps lottery 4 and, a tenth of a second later, lottery 3. A second tap on the same row is
    // ignored while it opens, but a tap on another row counts and closes the first.
    for (const int place : {0, 1}) {
        qobject_cast<LotteryHistoryUI*>(rows.at(place))->ToggleExpand();
        StepFor(0.1);
    }
    StepFor(1);
    EXPECT_THAT(open(), ElementsAre(3)) << "The first row was still opening at the second tap.";
    EXPECT_EQ(rows.front()->height(), closedHeight);
    menu->OnReturnButtonClick();
    EXPECT_TRUE(IsReported("Menu:Lottery:History:Closed"));
}

TEST_F(LotteryMenuTest, AWonDrawIsShownOnceAtTheLanding)
{
    // The rest of the test needs this player to win, hence the huge score.
    Server.GiveLotteryScore(m_Player->Id(), 100'000'000);
    // The id is kept before the clock moves, because the draw takes the lottery off the running
    // ones.
    const int won = LotteryManager::Instance()->LotteryItems.at(0)->Info->Id;
    Server.MoveClock(24h);
    WaitUntil([=] { return LotteryManager::Instance()->FindArchived(won) != nullptr; });
    LogIn();
    // After the login, the prize is shown before anything else.
    WaitUntil([] {
        // The condition runs again and again, so popups that turn up late are cleared as well.
        if (UIManager::Instance()->PopupCount() > 0) UIManager::Instance()->ClearPopupStack();
        return Menu() == "LotteryMenu";
    });
    EXPECT_EQ(Page("menuState"), "Won");
    const auto* const win = LotteryMenu::Instance()->property("ownWin").value<QObject*>();
    EXPECT_EQ(win->property("userName"), m_Player->Name);
    EXPECT_EQ(win->property("realName"), m_Player->Name) << "Nobody knows another one.";
    int lottery = 0;
    // The win has been shown by now, so nothing may be left to announce at the next landing.
    EXPECT_FALSE(LotteryManager::Instance()->TryGetWonAnnouncementLottery(lottery));
    LotteryMenu::Instance()->ShowWinners();
    StepFor(0.5);
    EXPECT_EQ(Page("menuState"), "TopWinners");
}

TEST_F(LotteryMenuTest, ALotteryThatIsNowhereLeadsToTheList)
{
    // No lottery with this id was listed or archived by the test.
    LotteryMenu::Open(77, true);
    StepFor(0.5);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<LotteryListPopup>());
}

}
