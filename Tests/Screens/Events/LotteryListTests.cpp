/*
 * Checks the list of lotteries, its tiles, and the button on the home screen that leads to it.
 * Tests set up lotteries with List and Archive before the popup opens, or send changes with Push
 * while it is open. Rows turns the popup into a list of ids that can be compared as a whole. A
 * change reaches the open list a moment later, so time has to pass between a Push and a look at
 * the rows.
 */
#include "Account/FilimoLinkUpdatedEvent.h"
#include "Events/Lottery/LotteryHomeButton.h"
#include "LogLines.h"
#include "LotteryTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class LotteryListTest : public LotteryTest
{
protected:
    using enum LotteryModel::EStatus;

    /// The lotteries' ids, and 0 for a header.
    static std::vector<int> Rows(const LotteryListPopup& list)
    {
        std::vector<int> rows;
        for (const QQuickItem* const row : list.Rows()) {
            // A header isn't a LotteryItemUI, so the cast gives null and the row counts as 0.
            const auto* const tile = qobject_cast<const LotteryItemUI*>(row);
            rows.push_back(tile ? tile->LotteryId() : 0);
        }
        return rows;
    }
};

// Running lotteries come first, then the archived one, then the queue, each under a header. The
// partner's lottery leads although its Next is the latest, then comes the one without a Next. Of 5
// and 6, which share a Next, the higher id goes first.
TEST_F(LotteryListTest, OrdersTheLotteriesAndKeepsTheirLooks)
{
    List({{.Id = 8, .Status = InTheQueue},
          {.Id = 5, .Next = 100},
          {.Id = 4, .Next = {}},
          {.Id = 6, .Next = 100},
          {.Id = 3, .Type = LotteryType::CrossPromotionFilimo, .Next = 500}});
    Archive({2});
    // Stores the looks if some are given, and returns what is stored. The default argument is a
    // null string, so a call without one just reads.
    const auto remembered = [this](const QString& looks = {}) {
        const QString& key = LotteryListPopup::TEMPLATE_ID_KEY;
        if (!looks.isNull()) Storage::UserPref::SetString(m_Player->PrefsId(), key, looks);
        return Storage::UserPref::GetString(m_Player->PrefsId(), key);
    };
    remembered(R"({"3":1,"4":7})");
    const LotteryListPopup* const list = LotteryListPopup::Open();
    EXPECT_THAT(Rows(*list), ElementsAre(0, 3, 4, 6, 5, 0, 2, 0, 8));
    // Lottery 3 keeps its look 1, but 7 isn't kept for lottery 4. Down the list the looks run 1,
    // 0, 2, 1, 0, 2, so neighbours always differ.
    EXPECT_EQ(remembered(), R"({"3":1,"4":0,"6":2,"5":1,"2":0,"8":2})");
    // The order in the list must also be the order on the screen.
    EXPECT_TRUE(std::ranges::is_sorted(list->Rows(), {}, &QQuickItem::y));
}

/// As after a reconnection: each lottery is reported, all of them in one frame.
TEST_F(LotteryListTest, KeepsItsTilesWhenNothingElseChanges)
{
    List({{.Id = 1}, {.Id = 2}});
    const LotteryListPopup* const list = LotteryListPopup::Open();
    StepFor(0.5);
    // The rows are a header, then 2 and 1, as the higher id goes first. So before[1] is the tile
    // of lottery 2.
    const auto before = list->Rows();
    for (const int id : {1, 2, 3}) Push({.Id = id, .Chance = 4});
    EXPECT_EQ(Rows(*list).size(), 3u) << "It waits for the end of the burst.";
    StepFor(0.1);
    EXPECT_THAT(Rows(*list), ElementsAre(0, 3, 2, 1));
    // Lottery 3 has moved in above, yet lottery 2 still has the very same tile with its new
    // chance.
    EXPECT_EQ(list->Rows()[2], before[1]);
    EXPECT_EQ(list->Rows()[2]->property("chance"), "4");
}

TEST_F(LotteryListTest, ATileFollowsADrawThatItHasMissed)
{
    List({{.Id = 1}, {.Id = 2}});
    const LotteryListPopup* const list = LotteryListPopup::Open();
    MissDraw(1, true);
    ASSERT_THAT(Rows(*list), ElementsAre(0, 1));
    // The tile shows the result although the list was open during the draw and got no word of it.
    EXPECT_EQ(list->Rows()[1]->property("lotteryState").value<PageSelector*>()->CurrentPageName(), "Result");
}

TEST_F(LotteryListTest, ATileSaysWhatThePlayerHas)
{
    constexpr auto partners = LotteryType::CrossPromotionFilimo;
    const DateTime now = m_Player->ServerTime();
    // An empty Page means that the score pages are switched off. An empty LinkExpiry stands for no
    // link, one in the past for a subscription that has run out. With a chance of 2 the partner's
    // tile reads "Active" instead of "FilimoActive", so owned chances go before the link's state.
    const struct
    {
        Lottery Model;
        DateTime LinkExpiry;
        const char* Page;
    } cases[]{
        {{.Id = 1}, {}, "Active"},
        {{.Id = 1, .Status = Finished}, {}, ""},
        {{.Id = 1, .Status = InTheQueue, .Chance = 2}, {}, "Active"},
        {{.Id = 1, .Type = partners}, {}, "FilimoNoLink"},
        {{.Id = 1, .Type = partners}, now - 1h, "FilimoNoSub"},
        {{.Id = 1, .Status = InTheQueue, .Type = partners}, now + 1h, "FilimoActive"},
        {{.Id = 1, .Status = InTheQueue, .Type = partners, .Chance = 2}, now + 1h, "Active"},
    };
    for (const auto& [model, linkExpiry, page] : cases) {
        // The link is set before the popup opens, so the tile is built with it.
        m_Player->UpdateFilimoLink(linkExpiry);
        List({model});
        LotteryListPopup* const list = LotteryListPopup::Open();
        // Row 0 is the header above the tile.
        const QQuickItem* const tile = list->Rows().at(1);
        auto* const score = tile->property("scoreState").value<PageSelector*>();
        EXPECT_EQ(IsActiveSelf(score) ? score->CurrentPageName() : "", page);
        EXPECT_EQ(tile->property("glows").toBool(), model.Type == partners);
        // Closed in each round, so that the next case gets a list built from its own lottery.
        list->Close();
    }
}

TEST_F(LotteryListTest, ATileLeadsToItsLotteryAndTheHistoryToAllOfThem)
{
    List({{.Id = 1}});
    LotteryListPopup* list = LotteryListPopup::Open();
    static_cast<LotteryItemUI*>(list->Rows()[1])->Press();
    StepFor(0.5);
    EXPECT_EQ(Menu(), "LotteryMenu");
    EXPECT_EQ(Page("menuState"), "Main");
    HomeMenu::Open(false);

    Archive({2});
    list = LotteryListPopup::Open();
    // Collects messages from here on, so the check at the end covers the way into the history and
    // back.
    const LogLines log;
    Press(list, "HistoryButton");
    StepFor(0.5);
    EXPECT_EQ(Page("menuState"), "History");
    // The history was opened from the list, so the way back leads home and not to the lottery's
    // main page.
    LotteryMenu::Instance()->OnReturnButtonClick();
    StepFor(0.5);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_THAT(log.Get().filter("not found"), IsEmpty());
}

// A mark appears for a change that comes while the list is closed. Opening the list clears it, and
// a change seen in the open list sets none.
TEST_F(LotteryListTest, HomeMarksWhatHappensWhileNobodyLooks)
{
    QQuickItem* const home = UIManager::Instance()->CurrentMenu();
    StepFor(0.2);
    const auto isMarked = [=] { return Part(home, "lotteryNews")->isVisible(); };
    EventHub<ResyncUserStateEvent>::Publish({});
    // The resync has to be over, or its own updates could still arrive after the check.
    WaitUntil([this] { return m_Player->IsQuiet(); });
    StepFor(0.1);
    EXPECT_FALSE(isMarked()) << "Nothing has happened during the interruption.";
    Push({.Id = 1});
    EXPECT_TRUE(isMarked());
    GameTest::Press("lotteryButton");
    EXPECT_FALSE(isMarked());
    EXPECT_TRUE(Popup<LotteryListPopup>());
    Push({.Id = 1, .Chance = 1});
    EXPECT_FALSE(isMarked());
    UIManager::Instance()->ClearPopupStack();
    // The same lottery as before with just its progress changed, which is enough for a mark once
    // the list is closed.
    Push({.Id = 1, .Chance = 1, .Progress = 5});
    EXPECT_TRUE(isMarked());

    const auto glows = [=] {
        const QVariant glow = FindComponent<LotteryHomeButton>(home)->property("vfxObject");
        return glow.value<QQuickItem*>()->isVisible();
    };
    EXPECT_TRUE(glows());
    List({});
    // Leaves the home screen and returns, so that the button looks at the lotteries again. The
    // check goes on using the home pointer from the beginning.
    UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
    StepFor(0.1);
    HomeMenu::Open(false);
    EXPECT_FALSE(glows()) << "None runs.";
}

}
