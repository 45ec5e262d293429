/*
 * Checks that the server confirms nothing that is gone after a restart, even if its disk was full,
 * and that searching for a match survives a locked database. Each player collects in sets what the
 * server confirmed: cards from answers to purchases, friend requests and lottery results from hub
 * records. The first test fills the disk, keeps up the load, makes room again, restarts the
 * server, and compares these sets with what the REST API then returns.
 */
#include "Database.h"
#include "Economy/CardPacksClaimDTO.h"
#include "Events/Lottery.h"
#include "Messages/MessageBox.h"
#include "RawHubClient.h"
#include "Realtime/MatchMakingRecords.h"
#include "RestAPI/CardsRecords.h"
#include "RestAPI/FriendsRecords.h"

#include <QElapsedTimer>

#include <gtest/gtest.h>

#include <list>
#include <set>

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;
using EStateType = BattleStreamState::EStateType;

namespace {

using LotteryResult = ExposedMessage<LotteryHistoryItem>;

/// Buys packs, makes friends, and remembers what the server has told.
class OnlinePlayer
{
public:
    explicit OnlinePlayer(TestServer& server)
        : Account(server),
          App(server, "/ws", Account),
          Lobby(server, "/battle", Account)
    {
        server.Give({.UserId = Account.Id, .Resources = {{EResourceType::Gem, 1'000'000}}});
        server.GiveLotteryScore(Account.Id, 120);
    }

    /// False when the server refuses.
    bool Buy()
    {
        // Only an answer with status 200 counts as a promise; a refused purchase leaves `Bought`
        // as it is. Since that is a set, a card that comes twice is remembered once, so ownership
        // is checked, not numbers.
        const auto answer = Account.Send("POST", "cardset/purchase", R"({"cardSetId": 1, "payByGem": true})");
        if (answer.Status != 200) return false;
        for (const auto& card : JsonHelper::DeserializeUTF8<CardPacksClaimDTO>(answer.Body).Cards)
            Bought.insert(card.CardId);
        return true;
    }
    // The answer is ignored, as a refusal is no failure here. What counts is what the other player
    // hears about it.
    void Ask(const OnlinePlayer& other) const
    {
        Account.Send("POST", "friends/request",
                     R"({"userId": )" + QByteArray::number(other.Account.Id) + '}');
    }
    void Listen()
    {
        for (const HubRecord& heard : App.Listen("Deck_GetActive")) {
            // Read lazily, since records with other targets needn't have any arguments.
            const auto content = [&heard] { return heard.Arguments.value().at(0); };
            if (heard.Target == "Friend_Requested")
                AskedBy.insert(FromJson<FriendItem>(content(), BattleEngine::HubJson).UserId);
            if (heard.Target == "Lottery_Archived")
                Note(FromJson<LotteryResult>(content(), BattleEngine::HubJson));
        }
    }
    void WaitForTheLottery() { Note(App.WaitForMessage<LotteryResult>("Lottery_Archived")); }
    EStateType State() { return Lobby.Ask<BattleStreamState>("GetCurrentState").Type; }
    bool HasAMatch() { return !Lobby.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId.isNull(); }

    void ExpectThatAllOfItIsTrue() const
    {
        std::set<int> owned, asking;
        std::set<QString> results;
        using RestAPI::DigitalCards::LibraryResp, RestAPI::Friends::UserListResp;
        for (const auto& card : Account.Ask<LibraryResp>("GET", "digitalcards/user-owned").Items)
            owned.insert(card.Id);
        for (const auto& player : Account.Ask<UserListResp>("GET", "friends/pending").Items)
            asking.insert(player->UserId);
        const QString box = "messenger/message/get-range?minId=0&maxId=1000000&count=100&ContentType=1101";
        for (const auto& result : Account.Ask<CategorizedMessage>("GET", box).LotteryArchiveMessages)
            results.insert(JsonHelper::Serialize(result));
        // `std::ranges::includes` needs sorted ranges, which sets are. It checks one direction
        // only: the server may know more than the player was told, but not less.
        EXPECT_TRUE(std::ranges::includes(owned, Bought));
        EXPECT_TRUE(std::ranges::includes(asking, AskedBy));
        EXPECT_TRUE(std::ranges::includes(results, Results));
    }

    // Must stay above the two clients, which are constructed with it.
    TestPlayer Account;
    RawHubClient App;
    RawHubClient Lobby;

private:
    // Both the hub's and the message box's results pass through the same serializer, so equal
    // results give equal strings whichever way they came.
    void Note(const LotteryResult& result) { Results.insert(JsonHelper::Serialize(result)); }

    std::set<int> Bought;
    std::set<int> AskedBy;
    std::set<QString> Results;
};

class FullDiskTests : public testing::Test
{
protected:
    FullDiskTests() { Server.PlayWithoutWaits({.Search = 1min}); }

    TestServer Server;
};

}

TEST_F(FullDiskTests, TellsOnlyWhatIsTrueAfterTheNextStart)
{
    // A list never moves its elements, so the references below stay valid.
    std::list<OnlinePlayer> players;
    for (int i = 0; i < 8; ++i) players.emplace_back(Server);
    OnlinePlayer& sara = players.front();
    OnlinePlayer& omid = players.back();

    Server.ShrinkDisk(1024 * 1024);
    int bought = 0;
    for (bool isFull = false; !isFull;) {
        for (OnlinePlayer& player : players) {
            player.Ask(omid);
            // Reads as `Buy() ? ++bought : (isFull = true)`. After a refusal, the remaining
            // players still get their turn before the outer loop ends.
            player.Buy() ? ++bought : isFull = true;
        }
    }
    // Without a single purchase, the final check of the cards would hold for empty sets.
    EXPECT_GT(bought, 0);

    // A lottery and the day's cup end. From now on, the matchmaker and the `LotteryScheduler` try in vain to
    // save, again and again.
    for (OnlinePlayer* const player : {&sara, &omid}) player->Lobby.Call("Request");
    Server.MoveClock(24h);
    QElapsedTimer time;
    time.start();
    while (time.elapsed() < 2500) {
        for (OnlinePlayer& player : players) {
            player.Ask(sara);
            player.Buy();
        }
    }
    // No match may be announced before it can be saved.
    EXPECT_EQ(sara.State(), EStateType::Lobby);
    // Collects what was announced while the disk was still full. After `EnlargeDisk`, nobody could
    // tell it from later news.
    for (OnlinePlayer& player : players) player.Listen();

    Server.EnlargeDisk();
    for (OnlinePlayer& player : players) player.WaitForTheLottery();
    EXPECT_TRUE(sara.HasAMatch() && omid.HasAMatch());

    // After the restart, the answers must come from what was saved, not from the memory of the old
    // run.
    Server.Stop();
    Server.Start();
    for (const OnlinePlayer& player : players) player.ExpectThatAllOfItIsTrue();
}

TEST_F(FullDiskTests, LetsPlayersSearchOnWhileTheDatabaseIsLocked)
{
    OnlinePlayer sara(Server), omid(Server);
    const Database other(Server.DatabaseFile());
    // Takes SQLite's write lock at once; a plain `BEGIN` would take it only at the first write.
    other.Run("BEGIN IMMEDIATE");
    for (OnlinePlayer* const player : {&sara, &omid}) player->Lobby.Call("Request");
    QElapsedTimer time;
    time.start();
    while (time.elapsed() < 200) ASSERT_EQ(sara.Account.Send("GET", "server/provinces").Status, 200);
    EXPECT_EQ(sara.State(), EStateType::Lobby);
    other.Run("COMMIT");
    EXPECT_TRUE(sara.HasAMatch() && omid.HasAMatch());
}
