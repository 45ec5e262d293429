/*
 * Takes a player through the draft cup's menu: paying, picking a deck in ten steps, submitting it,
 * and the pages that follow until the next cup begins. The tests control the time and the server's
 * answers, so that a deck or table can come late, be refused, get lost or arrive from another
 * device. The deck in the making and the cup's data live in the view model, which the open menu
 * follows, so the tests check both the model and the page shown.
 */
#include "App.h"
#include "Collection/Draft/DraftingCardInspectPopup.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyBar.h"
#include "EventHub.h"
#include "Events/DraftTest.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "SceneSearch.h"
#include "Storage/RemoteSave.h"
#include "Widgets/MenuBackButton.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QQmlListReference>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

using DraftMenuTest = DraftTest;

TEST_F(DraftMenuTest, ANewcomerPicksADeckInTenStepsAlsoAfterARestart)
{
    OpenCup();
    const int gold = m_Player->Economy->Wallet->Gold;
    Pay();
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold - Model().EventData->DraftCost);
    int place = 0;
    // The first five picks bring one card each and the sixth brings three, hence 8 after 5. The
    // remainder by 3 takes the options in turn: 0, 1, 2, 0, 1, 2.
    for (const int cards : {1, 2, 3, 4, 5, 8}) {
        Pick(place++ % 3);
        EXPECT_EQ(Model().DraftingDeck->Cards.Count(), cards);
    }
    // Kept as text, so that the comparison after the restart covers the offered options too, not
    // just the cards already picked.
    const QString deck = JsonHelper::Serialize(*Model().DraftingDeck);
    EXPECT_EQ(Model().DraftingDeck->OptionGroups.size(), 3u);
    Restart();
    OpenCup();
    PlayUntil([] { return Model().DraftingDeck != nullptr; });
    EXPECT_EQ(JsonHelper::Serialize(*Model().DraftingDeck), deck) << "The same buckets with the same cards.";

    PickTheRest();
    EXPECT_EQ(Model().Deck->Cards.size(), 20u);
    PlayUntil([this] { return IsReported("Draft:Drafted"); });
    const auto submits = Server.Requests(SubmitPath);
    ASSERT_EQ(submits.size(), 1u);
    const QJsonObject body = QJsonDocument::fromJson(submits[0].Body.toUtf8()).object();
    // QJsonObject returns its keys sorted, so this order doesn't depend on how the body was
    // written.
    EXPECT_THAT(body.keys(),
                ElementsAre("bucketCardIds", "goalKeeperCardId", "olvexShowCardIds", "premiumCardIds"));
    EXPECT_EQ(Page(), "Active");
    const QQmlListReference stars(&Cup(), "stars");
    std::vector<int> shown;
    for (int i = 0; i < stars.count(); ++i)
        shown.push_back(qobject_cast<DigitalCardItem*>(stars.at(i))->CardID());
    EXPECT_THAT(Model().Deck->Cards, IsSupersetOf(shown)) << "the deck's own stars, no longer the cup's";
}

TEST_F(DraftMenuTest, WaitsForTheDeckOfASlowServer)
{
    OpenCup();
    Pay();
    // Seven picks make 11 cards, 8 after the sixth and 3 more with the seventh, and leave the
    // player at step 8.
    for (int picks = 0; picks < 7; ++picks) Pick();
    Restart();
    // A fetch still under way could fill in the deck again after it's dropped, so the client has
    // to be quiet first.
    PlayUntil([this] { return m_Player->IsQuiet(); });
    DraftEventViewModel& model = *m_Player->Economy->DraftEventViewModel;
    // The server hasn't sent the deck yet.
    model.DraftingDeck.reset();
    OpenCup();
    const auto* const area = Cup().property("drafting").value<DraftingArea*>();
    EXPECT_TRUE(area->property("loading").toBool());
    EXPECT_EQ(Page(), "Draft");
    EventHub<DataStaleEvent>::Publish({});
    PlayUntil([=] { return !area->property("loading").toBool(); });
    EXPECT_EQ(area->property("cardCount"), 11);
    EXPECT_EQ(area->property("step"), 8);
}

TEST_F(DraftMenuTest, GoesOnWithThePicksOfAnotherPhone)
{
    OpenCup();
    Pay();
    Pick();
    auto* const area = Cup().property("drafting").value<DraftingArea*>();
    int deals = 0;
    QObject::connect(area, &DraftingArea::dealt, area, [&] { ++deals; });
    // The player's own picks must be saved on the server before the fetch, or an older deck could
    // come back and replace them.
    const auto fetchAll = [this] {
        WaitUntil([this] { return RemoteSave::GetPendings(m_Player->PrefsId()).empty(); });
        EventHub<DataStaleEvent>::Publish({});
        WaitUntil([this] { return m_Player->IsQuiet(); });
    };
    fetchAll();
    EXPECT_EQ(deals, 0) << "Nothing is new.";

    DraftingDeck deck = *Model().DraftingDeck;
    // Stands for two picks made elsewhere: one card of the offered bucket and one premium card.
    // With the pick from above that makes 3 cards, and the last pick below adds the fourth.
    deck.Cards.OlvexShowCardIds.push_back(deck.OptionGroups.front().Options.front());
    deck.Cards.PremiumCardIds = {Model().EventData->PremiumCards.front()};
    deck.OptionGroups.clear();
    Server.Save(m_Player->Id(), DraftEventViewModel::DraftDeckSaveKey, JsonHelper::Serialize(deck));
    fetchAll();
    EXPECT_EQ(deals, 1);
    Settle();
    Pick();
    const std::vector<int> cards = Model().DraftingDeck->Cards.Collection();
    EXPECT_EQ(cards.size(), 4u);
    EXPECT_THAT(cards, IsSupersetOf(deck.Cards.Collection()));
}

TEST_F(DraftMenuTest, WhoeverLeavesWhileACardFliesFindsTheNextChoice)
{
    OpenCup();
    Pay();
    auto* const area = Cup().property("drafting").value<DraftingArea*>();
    // Calls the card's handler directly and goes on without settling, so that the player leaves
    // while the card is in flight.
    QMetaObject::invokeMethod(QQmlListReference(area, "singleCardOptions").at(0), "Select");
    EXPECT_FALSE(UIManager::Instance()->NavigationBar->isVisible()) << "the cup has the screen to itself";
    Touch(FindComponent<MenuBackButton>(&Cup())->Host());
    Settle();
    EXPECT_EQ(Menu(), "HomeMenu");
    OpenCup();
    EXPECT_EQ(Page(), "Draft");
    Pick();
    // The card in flight counts as well: 1 from before leaving plus 1 picked now.
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 2);
}

TEST_F(DraftMenuTest, WhoeverLeavesAtTheTableFindsTheButtonAgain)
{
    OpenCup();
    Cup().OpenTab(1);
    Settle();
    EXPECT_FALSE(Part(&Cup(), "PayButton")->isVisible());
    Touch(FindComponent<MenuBackButton>(&Cup())->Host());
    Settle();
    OpenCup();
    EXPECT_TRUE(Part(&Cup(), "PayButton")->isVisible());
}

TEST_F(DraftMenuTest, ARefusedDeckBeginsAnew)
{
    OpenCup();
    Pay();
    // The tenth pick is the one that submits the deck, so the refusal is planned after nine.
    for (int i = 0; i < 9; ++i) Pick();
    Server.Plan({.Path = SubmitPath, .Status = 400});
    Pick();
    PlayUntil([] { return Popup<DialogPopup>() != nullptr; });
    EXPECT_EQ(Popup<DialogPopup>()->Title(), Translate("draft_drafting_rejected_title"));
    Popup<DialogPopup>()->CloseWithResult(DialogPopup::Ok);
    Settle();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 0);

    for (int i = 0; i < 9; ++i) Pick();
    // The server saves the deck, but its answer is lost.
    Server.Plan({.Path = SubmitPath, .BreakAfter = 5});
    Pick();
    PlayUntil([] { return Popup<DialogPopup>() != nullptr; });
    // The player had asked for a match before the last pick.
    MatchMakingMenu::Open({}, MatchMakingMenu::ELobbyRoom::Mmr);
    Settle();
    Popup<DialogPopup>()->CloseWithResult(DialogPopup::Ok);
    PlayUntil([] { return Menu() == "WelcomeMenu"; });
    Restart();
    // The server has kept the deck although its answer was lost, so the restart finds it active
    // and nothing has to be picked again.
    EXPECT_EQ(Status(), EDraftDeckStatus::Active);
    OpenCup();
    EXPECT_EQ(Page(), "Active");
}

TEST_F(DraftMenuTest, ADeckOnItsWayArrivesAlsoIfThePlayerGoesHomeThroughTheShop)
{
    OpenCup();
    Pay();
    for (int i = 0; i < 9; ++i) Pick();
    // Three seconds leave time for the way through the shop and home, so that the answer comes
    // after the player has left the cup's menu.
    Server.Plan({.Path = SubmitPath, .DelayMilliseconds = 3000});
    Pick();
    EconomyBar::Instance()->OpenShop();
    Settle();
    UIManager::Instance()->SetMenu("HomeMenu", false);
    Settle();
    OpenCup();
    PlayUntil([] { return Page() == "Active"; });
    Settle();
    // A reopened menu that submitted the full deck again would give 2 requests.
    EXPECT_THAT(Server.Requests(SubmitPath), SizeIs(1));
    EXPECT_FALSE(Popup<DialogPopup>());
}

TEST_F(DraftMenuTest, WhoeverLacksTheGoldPaysNothing)
{
    OpenCup();
    m_Player->Economy->Wallet->Gold = Model().EventData->DraftCost - 1;
    Touch(Part(&Cup(), "PayButton"));
    Settle();
    EXPECT_TRUE(Popup<DialogPopup>());
    EXPECT_TRUE(IsReported("Draft:Enter:Fail"));
    EXPECT_EQ(Status(), EDraftDeckStatus::Idle);
    // From 12:00 to 23:50 UTC, which is 03:20 in Tehran.
    PassTime(11h + 50min);
    PlayUntil([] { return Page() == "IdleFinished"; });
}

// The course of a cup

TEST_F(DraftMenuTest, ADeckMayBeFinishedAfterTheLastMatches)
{
    OpenCup();
    Pay();
    // From 12:00 to 23:50 UTC, which is 03:20 in Tehran.
    PassTime(11h + 50min);
    App::OnEachSecond.RaiseEach(1);
    Settle();
    // At this hour a player without a deck sees IdleFinished, but one who has begun may go on
    // picking. The page changes to Finished once the deck is complete.
    ASSERT_EQ(Page(), "Draft");
    PickTheRest();
    PlayUntil([] { return Page() == "Finished"; });
}

TEST_F(DraftMenuTest, ShowsWhatArrivesLate)
{
    Enter();
    Settle();
    EXPECT_TRUE(Part(&Cup(), "PlayButton")->isVisible());
    Server.Plan({.Path = StatePath,
                 .DelayMilliseconds = 500,
                 .Body = R"({"draftDeck": {"status": 60, "playedDraftBattles": 4, "lostDraftBattles": 3},
                             "leaderboard": {"score": 3, "rank": 25}})"});
    // Not awaited, because the menu is already open and has to change when the answer comes half a
    // second later.
    FireAndForget(m_Player->Economy->DraftEventViewModel->UpdateUserData());
    PlayUntil([] { return Status() == EDraftDeckStatus::Expired; });
    Frames::Step(0.05);
    EXPECT_FALSE(Part(&Cup(), "PlayButton")->isVisible());
    EXPECT_EQ(Cup().property("losses"), 3);
    EXPECT_EQ(Text("caption"), Translate("draft_active_state_caption_lost_maxed"));

    // The final table comes after the summary has begun.
    Cup().OpenTab(1);
    Server.Plan(
        {.Path = TablePath,
         .DelayMilliseconds = 500,
         .Body = R"({"topPlayerScores": [{"userId": -2, "username": "Ali", "rank": 1, "score": 21}]})"});
    PassTime(12h + 15min);
    const auto* const table = Cup().property("leaderboardView").value<LeaderboardView*>();
    PlayUntil([&] { return table->ItemCount() == 1; });
    EXPECT_TRUE(Cup().property("summary").toBool());
    // The table has a single row, and it belongs to another player, so there's no place to show.
    EXPECT_FALSE(Cup().property("hasPlace").toBool());
}

TEST_F(DraftMenuTest, TheNextCupBeginsInAnOpenMenu)
{
    for (const bool isLineCut : {false, true}) {
        SCOPED_TRACE(isLineCut);
        // The second round begins in the menu left open by the first, which by then shows the next
        // cup.
        if (Menu() == "HomeMenu") OpenCup();
        Pay();
        Pick();
        const int cup = Model().EventData->Id;
        Cup().OpenDeckView();
        Cup().BackPressed();
        EXPECT_FALSE(Part(&Cup(), "DeckView")->isVisible());
        // Opened again and left open, so that the new cup has something to close.
        Cup().OpenDeckView();
        EXPECT_TRUE(Part(&Cup(), "DeckView")->isVisible());
        if (isLineCut) Server.CutConnections();
        PassTime(24h);
        Settle();
        if (isLineCut) Server.RestoreConnections();
        PlayUntil([=] { return Model().EventData->Id == cup + 1; });
        PlayUntil([] { return Page() == "Idle"; });
        EXPECT_FALSE(Part(&Cup(), "DeckView")->isVisible());
        EXPECT_FALSE(Model().DraftingDeck);
        EXPECT_EQ(Rank(), Translate("draft_user_rank").replace("{NUM}", "-"));
    }
}

/// The player has entered the next cup on another device, and its deck is still on its way.
TEST_F(DraftMenuTest, CardsOfTheLastCupLeadNowhere)
{
    OpenCup();
    Pay();
    // The state speaks of an entered cup but brings no deck, and has to be planned before the
    // clock reaches the next cup.
    Server.Plan({.Path = StatePath, .Body = R"({"draftDeck": {"status": 10}})"});
    PassTime(24h);
    PlayUntil([] { return !Model().DraftingDeck; });
    auto* const area = Cup().property("drafting").value<DraftingArea*>();
    // The card still on the screen belongs to the old deck, which is gone from the model, so
    // opening it must do nothing.
    qobject_cast<DraftDeckSingleCardOption*>(QQmlListReference(area, "singleCardOptions").at(0))
        ->OpenDetails();
    EXPECT_FALSE(Popup<DraftingCardInspectPopup>());
    PlayUntil([] { return Model().DraftingDeck != nullptr; });
    Settle();
    Pick();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 1);
}

TEST_F(DraftMenuTest, WhatIsOpenMayOutliveItsCup)
{
    OpenCup();
    Pay();
    auto* const area = Cup().property("drafting").value<DraftingArea*>();
    qobject_cast<DraftDeckSingleCardOption*>(QQmlListReference(area, "singleCardOptions").at(0))
        ->OpenDetails();
    PassTime(24h);
    PlayUntil([] { return Page() == "Idle"; });
    // The popup is older than the change of cups, so its button must not start a deck in the new
    // one.
    Popup<DraftingCardInspectPopup>()->AcceptButtons().front()->Press();
    EXPECT_FALSE(Model().DraftingDeck);

    // From here on there's no cup at all, which the client learns through the event below.
    Server.Plan({.Path = "/api/v1/draft/event/current", .Body = "null"});
    EventHub<ResyncUserStateEvent>::Publish({});
    PlayUntil([] { return !Model().EventData; });
    static_cast<BaseButton*>(Part(&Cup(), "PayButton"))->Press();
    PlayUntil([] { return Menu() == "HomeMenu"; });
    EXPECT_FALSE(IsShown("draftEventButton"));
}

}
