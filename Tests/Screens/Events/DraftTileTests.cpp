/*
 * Checks how the cup shows outside its own menu: on the event tile, on the home button and in the
 * rows of the deck view. The tile is made from inline QML and put into the current menu. Tests
 * then change the phase through published events, the model's data or the client's time offset,
 * and read the QML properties that result. The fixture has logged in during a running cup, which
 * is where each test starts.
 */
#include "EventHub.h"
#include "Events/Draft/DraftEventHomeButton.h"
#include "Events/Draft/DraftEventItemUI.h"
#include "Events/DraftTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

// The tile becomes a child of the current menu, so one added before Restart would belong to the
// menu that was left.
static DraftEventItemUI* AddCupTile()
{
    QQmlComponent file(&StartedGame::Engine());
    file.setData("import Olvex.Screens\nDraftEventTile { width: 1000 }", {});
    return Instantiate<DraftEventItemUI>(&file, UIManager::Instance()->CurrentMenu());
}

TEST_F(DraftTest, TheTileFollowsTheCup)
{
    auto* const tile = AddCupTile();
    // Sums the tile up in one string: the name of its state page, and the score if the score pages
    // are switched on. A running cup gives "Active with score 0", a finished one just "Result".
    const auto look = [tile] {
        const auto* const score = tile->property("scorePages").value<PageSelector*>();
        const QString state = tile->property("statePages").value<PageSelector*>()->CurrentPageName();
        return state + (IsActiveSelf(score) ? " with score " + tile->property("score").toString() : "");
    };
    const auto& model = *m_Player->Economy->DraftEventViewModel;
    Settle();
    EXPECT_EQ(look(), "Active with score 0");
    EXPECT_NE(tile->property("time").toString(), "-");

    // The draft phase looks the same as the queue. In none of these phases does the tile show a
    // score.
    for (const auto& [status, expected] : {std::pair(EDraftEventStatus::InQueue, "Upcoming"),
                                           {EDraftEventStatus::Summary, "Result"},
                                           {EDraftEventStatus::Draft, "Upcoming"}}) {
        EventHub<DraftEventStatusChangedEvent>::Publish({status});
        EXPECT_EQ(look(), expected);
    }
    // The summary has begun, though the phase says something else.
    model.EventData->Status = EDraftEventStatus::Draft;
    // Moves the client's clock alone. The tile has to notice by itself, as no event is published,
    // and a time of "-" means that nothing is left to count down.
    UserSession::ServerTimeOffset = 12h + 15min;
    PlayUntil([tile] { return tile->property("time").toString() == "-"; });

    // The time is put back before the tap, so the menu opens during the cup and not after it.
    UserSession::ServerTimeOffset = {};
    Touch(tile);
    Settle();
    EXPECT_EQ(Menu(), "DraftEventMenu");
}

TEST_F(DraftTest, TheTileAppearsWhenTheFirstCupBegins)
{
    // An answer of null means that there is no cup. It is planned for 100 requests so that it
    // holds through the whole login.
    Server.Plan({.Path = "/api/v1/draft/event/current", .Times = 100, .Body = "null"});
    Restart();
    const auto* const tile = AddCupTile();
    Settle();
    EXPECT_FALSE(tile->IsActive());

    // The plan is dropped before the push, so a request that follows it gets the server's real
    // cup.
    Server.ForgetPlans();
    Server.Push("/ws", "DraftEvent_Started");
    PlayUntil([tile] { return tile->IsActive(); });
}

TEST_F(DraftTest, HomeTellsWhatWaitsInTheCup)
{
    DraftEventViewModel& model = *m_Player->Economy->DraftEventViewModel;
    auto* const button = FindComponent<DraftEventHomeButton>(Find("draftEventButton"));
    // A null Text expects no notification. The same running event with a paid deck asks for
    // drafting now, but tells of the result 16 hours later, so the time counts as well as the
    // status.
    const struct
    {
        EDraftEventStatus Event;
        EDraftDeckStatus Deck;
        TimeSpan Later;
        const char* Text;
    } cases[]{
        {EDraftEventStatus::Running, EDraftDeckStatus::Active, 0h, nullptr},
        {EDraftEventStatus::Running, EDraftDeckStatus::Payed, 0h, "draft_home_notif_drafting"},
        {EDraftEventStatus::Running, EDraftDeckStatus::Payed, 16h, "draft_home_notif_result"},
        {EDraftEventStatus::InQueue, EDraftDeckStatus::Payed, 16h, "draft_home_notif_queue"},
    };
    for (const auto& [event, deck, later, text] : cases) {
        model.EventData->Status = event;
        model.UserData->State->Status = deck;
        // Added here and taken off again below, so that each case starts from the same time.
        UserSession::ServerTimeOffset += later;
        button->UpdateView();
        EXPECT_EQ(button->property("notification"), text ? Translate(text) : QString());
        UserSession::ServerTimeOffset -= later;
    }
}

TEST_F(DraftTest, TheDeckLiesInRowsOfOneAttribute)
{
    std::map<EPersonalAttrib, std::vector<int>> players;
    int keeper = 0;
    for (const auto& [id, card] : m_Player->DigitalCards())
        if (card->IsGoalKeeper())
            keeper = id;
        else
            players[card->PersonalAttribute].push_back(id);
    // The newcomer's cards must include four of speed, two of power and a keeper.
    const auto& speed = players[EPersonalAttrib::Speed];
    const auto& power = players[EPersonalAttrib::Power];
    constexpr int none = DigitalCardItem::NoCard;
    // Cells come in rows of three, and a group's last row is filled up with none. The keeper has a
    // row to himself, two power cards need one filler, and four speed cards take two rows with two
    // fillers, 12 cells in all. Within a group the cards keep their given order.
    EXPECT_THAT(DraftDeckView::CellsOf({speed[0], speed[1], power[0], keeper, speed[2], speed[3], power[1]}),
                ElementsAre(keeper, none, none, power[0], power[1], none, speed[0], speed[1], speed[2],
                            speed[3], none, none));
}

}
