/*
 * Drives the draft cup's view model through logins, picks, lost answers and a change of cup. The
 * fixture loads the feature switch before it logs in; after that, tests reach the model through
 * the current profile, which a new login replaces. Picks go into the drafting deck and from there
 * to the remote save, so a deck can be followed from one login to the next. DataStaleEvent makes
 * the client ask again for what was saved.
 */
#include "Events/DraftEventViewModel.h"

#include "../Economy/EconomyTest.h"
#include "Events/DraftPicking.h"
#include "Networking/RemoteConfig.h"
#include "Storage/RemoteSave.h"

#include <QRandomGenerator>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class DraftEventViewModelTest : public ProfileTest
{
protected:
    DraftEventViewModelTest()
    {
        Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
        ResultOf(RemoteConfig::Load());
        Login();
    }
    // The offset is static and would otherwise carry a moved clock over into later tests.
    ~DraftEventViewModelTest() override { UserSession::ServerTimeOffset = {}; }

    static DraftEventViewModel& Model() { return *UserProfile::Current()->Economy->DraftEventViewModel; }

    // Picks until the deck holds this total, not this many more: Pick(8) on a deck of 3 adds 5. It
    // returns once no save is pending, so a login that follows finds the deck on the server.
    static void Pick(int cards)
    {
        const UserProfile& player = *UserProfile::Current();
        DraftingDeck& deck = *Model().DraftingDeck;
        const auto random = [](int from, int to) { return QRandomGenerator::global()->bounded(from, to); };
        while (deck.Cards.Count() < cards) {
            DraftPicking(*Model().EventData, player.DigitalCards(), player.Economy->CardSets, deck, random)
                .Offer();
            const auto& choice = deck.OptionGroups.front();
            if (choice.Bucket)
                DraftPicking::TakeBucket(deck, choice.Bucket->Id);
            else
                DraftPicking::TakeCard(deck, choice.Options.front());
        }
        Model().SaveDraftingDeck();
        WaitUntil([&] { return RemoteSave::GetPendings(player.IntExternalId()).empty(); });
    }

    static void WaitForDeck()
    {
        WaitUntil([] { return Model().DraftingDeck != nullptr; });
    }
};

TEST_F(DraftEventViewModelTest, ADeckInTheMakingFollowsThePlayer)
{
    EXPECT_EQ(Model().UserData->State->Status, EDraftDeckStatus::Idle);
    ResultOf(Model().PayDraftCost());
    Pick(3);

    Login();
    WaitForDeck();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 3);
    // Another device has picked more cards: this one has the older deck.
    const auto other = JsonHelper::Clone(*Model().DraftingDeck);
    Pick(8);
    // Puts the copy with 3 cards back into this device's store after the deck of 8 has reached the
    // server, so the login meets two decks and must end with the 8 cards.
    RemoteSave::LocalStore(UserProfile::Current()->IntExternalId(), DraftEventViewModel::DraftDeckSaveKey,
                           JsonHelper::Serialize(other));
    Login();
    WaitForDeck();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 8);

    Pick(20);
    const std::vector<int> cards = Model().DraftingDeck->Cards.Collection();
    ResultOf(Model().SetDraftDeck(Model().DraftingDeck->Cards));
    for (const auto status : {EDraftDeckStatus::Active, EDraftDeckStatus::Expired}) {
        Server.Plan({.Path = "/api/v1/draft/event/current/user-state",
                     .Body = QStringLiteral(R"({"draftDeck": {"status": %1}})").arg(int(status))});
        Login();
        WaitUntil([] { return Model().Deck && Model().Leaderboard; });
        EXPECT_EQ(Model().Deck->Cards, cards);
        EXPECT_EQ(Model().Leaderboard->UserScore->UserId, UserProfile::Current()->Id());
    }
    ResultOf(UserProfile::Current()->ChangeName("Sara"));
    EventHub<UsernameChangedEvent>::Publish({"Sara"});
    const auto isNamed = [](const auto& row) { return row->Username == "Sara"; };
    WaitUntil([&] { return std::ranges::any_of(Model().Leaderboard->TopPlayerScores, isNamed); });
}

TEST_F(DraftEventViewModelTest, ALoginNeedsNoCup)
{
    Server.Plan({.Path = "/api/v1/draft/event/current", .Times = 100, .Body = "null"});
    Server.Plan({.Path = "/api/v1/draft/event/current/user-state", .Times = 100, .Status = 404});
    // Asks the profile directly, as Model() would dereference the null pointer.
    EXPECT_FALSE(Login()->Economy->DraftEventViewModel);
}

TEST_F(DraftEventViewModelTest, ALostAnswerIsNoEmptyDeck)
{
    ResultOf(Model().PayDraftCost());
    Pick(3);
    Server.PlanCall(
        {.Hub = AppHub, .Method = "User_LoadData", .Times = 100, .Error = "The database is busy."});
    const auto askInVain = [] {
        EventHub<DataStaleEvent>::Publish({});
        Rest();
        // The entry must stay stale after a failed load, so that it is asked for again later.
        EXPECT_TRUE(UserProfile::Current()->IsStale({ESyncedEntry::DraftPicks, Model().EventData->Id}));
    };
    askInVain();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 3);
    Model().DraftingDeck.reset();
    askInVain();
    // Without a deck in memory, a failed load must leave none: an empty deck would pass for an
    // answer that the player has picked nothing.
    EXPECT_FALSE(Model().DraftingDeck);
}

TEST_F(DraftEventViewModelTest, ForgetsASavedDeckThatNobodyCanFinish)
{
    ResultOf(Model().PayDraftCost());
    const QString event = QString::number(Model().EventData->Id);
    // Text that isn't JSON, a deck with event id 1, and one of the current cup with card 999.
    // Unlike a lost call, each of these is an answer, so a new empty deck takes its place.
    for (const QString& saved :
         {QString("no deck"), QString(R"({"eventId": 1, "cards": {"olvexShowCardIds": [8]}})"),
          R"({"eventId": )" + event + R"(, "cards": {"olvexShowCardIds": [999]}})"}) {
        SCOPED_TRACE(saved.toStdString());
        ResultOf(RemoteSave::StoreValue(DraftEventViewModel::DraftDeckSaveKey, saved));
        Model().DraftingDeck.reset();
        EventHub<DataStaleEvent>::Publish({});
        Rest();
        EXPECT_EQ(Model().DraftingDeck->EventId, Model().EventData->Id);
        EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 0);
    }
}

TEST_F(DraftEventViewModelTest, BeginsAnewWithTheNextCup)
{
    ResultOf(Model().PayDraftCost());
    ResultOf(Model().UpdateLeaderboard());
    const auto table = Model().Leaderboard;
    const auto announced = Count<DraftEventStatusChangedEvent>();
    const int first = Model().EventData->Id;
    // Client and server clocks move together; with only one of them a day ahead, the two would
    // disagree about which cup runs.
    UserSession::ServerTimeOffset = 24h;
    Server.MoveClock(24h);
    WaitUntil([&] { return Model().EventData->Id != first; });
    EXPECT_EQ(Model().EventData->Id, first + 1);
    EXPECT_EQ(Model().UserData->State->Status, EDraftDeckStatus::Idle);
    EXPECT_FALSE(Model().DraftingDeck);
    EXPECT_NE(Model().Leaderboard, table);
    EXPECT_GE(*announced, 1);
}

TEST_F(DraftEventViewModelTest, AScenariosCopyNeverChanges)
{
    const auto copy = Model().Clone();
    const int event = copy->EventData->Id;
    EventHub<DraftEventStatusChangedEvent>::Publish({EDraftEventStatus::Finished});
    EXPECT_EQ(Model().EventData->Status, EDraftEventStatus::Finished);
    // The event changes the status in the model's own record, so the copy needs an EventData of
    // its own and must not react to the event itself.
    EXPECT_NE(copy->EventData->Status, EDraftEventStatus::Finished);
    EXPECT_EQ(copy->EventData->Id, event);
}

}
