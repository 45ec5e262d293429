/*
 * Plays the clients of the server's hubs, well-behaved and hostile ones, and checks what each of
 * them is told. A player asks the matchmaking hub for a match, hears its id in `MatchPrepared`,
 * and passes that id to `Connect` on the moderators' hub, where turns end and players surrender.
 * `HubTests` owns the server, and as a base class it is built before the accounts and clients of
 * the derived fixtures and destroyed after them. Time limits are tested by moving the server's
 * clock instead of waiting.
 */
#include "Battle/SimpleOpponent.h"
#include "Contracts/BattleReconnectDto.h"
#include "Contracts/ModeratorRequests.h"
#include "Contracts/PlayerRequests.h"
#include "Contracts/UpdateFlowRequestDto.h"
#include "Economy/ProfileStatsDTO.h"
#include "RawHubClient.h"
#include "Realtime/MatchMakingRecords.h"
#include "RestAPI/EventRecords.h"

#include <QElapsedTimer>
#include <QThread>

#include <gmock/gmock.h>

using namespace BattleEngine;
using namespace LocalServer;
using OlvexApp::MatchMakeRequestResult;
using OlvexApp::MatchOverviewEvent;
using OlvexApp::TestServer;
using OlvexApp::RestAPI::Scenario::ScenarioListResp;
using testing::HasSubstr;
using EMatchRequestStatus = MatchMakeRequestResult::EMatchRequestStatus;
using EStateType = OlvexApp::BattleStreamState::EStateType;

namespace {

const QString Matchmaking = "/battle";
const QString Moderators = "/moderator/battle";

class HubTests : public testing::Test
{
protected:
    // The long search leaves players time to find each other. Tests that want a simple opponent at
    // once call `PlayWithoutWaits({})` themselves.
    HubTests() { Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)}); }

    TestServer Server;
};

/// Two players in a match, and somebody who doesn't belong there.
class HostileClientTests : public HubTests
{
protected:
    // Both players search until the matchmaker brings them together. The match has one id for
    // both, so Omid connects with the one that Sara was told.
    HostileClientTests()
    {
        SaraSearching.Call("Request");
        OmidSearching.Call("Request");
        BattleId = SaraSearching.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId;
        Sara.Call("Connect", BattleId, ConnectRequestDto(SaraAccount.Id));
        Omid.Call("Connect", BattleId, ConnectRequestDto(OmidAccount.Id));
    }

    /// Ends the turn of the current player, and expects that the other one is soon notified.
    void ExpectThatTheMatchGoesOn()
    {
        QElapsedTimer time;
        time.start();
        std::optional<TurnInfoDto> turn;
        // Skips updates in which nobody can act or the turn is already over, because ending such a
        // turn would prove nothing.
        while (!turn || turn->IsNoAction || turn->IsFinished)
            turn = Sara.WaitForMessage<Message<UpdateFlowRequestDto>>("UpdateBattleFlow").Data.TurnInfo;

        const EndTurnRequestDto end(turn->CurrentPlayerId, turn->CurrentTurnNumber);
        // Whose turn it is comes from the message, so this method can be called several times in
        // one match, whoever is next.
        const bool isSaras = end.IssuerPlayerId == SaraAccount.Id;
        EXPECT_EQ((isSaras ? Sara : Omid).Call("EndPlayerTurn", BattleId, end).Error, QString());
        // Waiting at the other client shows that both connections are alive and that the server
        // passes the turn on.
        const auto heard =
            (isSaras ? Omid : Sara).WaitForMessage<Message<EndTurnRequestDto>>("EndPlayerTurn");
        EXPECT_EQ(heard.Data.EndingTurnNumber, end.EndingTurnNumber);
        // Covers the wait for the turn as well, so a server that is kept busy by somebody else
        // fails here.
        EXPECT_LT(time.elapsed(), 2000);
    }

    // The accounts must stay above the clients, which are constructed with them.
    TestPlayer SaraAccount{Server};
    TestPlayer OmidAccount{Server};
    TestPlayer StrangerAccount{Server};
    RawHubClient SaraSearching{Server, Matchmaking, SaraAccount};
    RawHubClient OmidSearching{Server, Matchmaking, OmidAccount};
    RawHubClient Sara{Server, Moderators, SaraAccount};
    RawHubClient Omid{Server, Moderators, OmidAccount};
    QUuid BattleId;
};

}

TEST_F(HostileClientTests, CannotSpeakForOthersNorWhereTheyDoNotPlay)
{
    RawHubClient stranger(Server, Moderators, StrangerAccount);
    // The stranger gets the same refusal under his own id and under Sara's: whether somebody plays
    // is decided by the account that is signed in, not by the id in the request. Omid does play,
    // so only the wrong id is held against him.
    const struct
    {
        RawHubClient& Client;
        int Issuer;
        const char* Refusal;
    } attempts[]{
        {stranger, StrangerAccount.Id, "don't play this battle"},
        {stranger, SaraAccount.Id, "don't play this battle"},
        {Omid, SaraAccount.Id, "can't speak for another player"},
    };
    for (const auto& [client, issuer, refusal] : attempts) {
        for (const char* method : {"Connect", "Surrender"}) {
            const HubRecord answer = client.Call(method, BattleId, SurrenderRequestDto(issuer));
            EXPECT_THAT(answer.Error.toStdString(), HasSubstr(refusal));
        }
    }
    // A battle that doesn't exist is an ordinary failure with a result, not an error of the call.
    EXPECT_EQ(Omid.Ask<MatchStartResult>("Connect", QUuid::createUuid(), ConnectRequestDto(OmidAccount.Id)),
              MatchStartResult::Failed);
    // If one of the refused surrenders had counted, the match would be over by now.
    ExpectThatTheMatchGoesOn();
}

TEST_F(HostileClientTests, AreThrownOutAloneForWhatNoClientSends)
{
    // Lacks the closing `]}`. Sent as it is, it's broken JSON; the other two cases complete it, so
    // that only the size or the number of the records is wrong.
    const QByteArray call = R"({"type":1,"target":"Surrender","arguments":[)";
    const std::pair<const char*, std::function<void(RawHubClient&)>> attacks[]{
        {"broken JSON", [&](RawHubClient& client) { client.Send(call); }},
        {"10 MB", [&](RawHubClient& client) { client.Send(call + QByteArray(10'000'000, ' ') + "]}"); }},
        {"10,000 records",
         [&](RawHubClient& client) {
             for (int i = 0; i < 10'000; ++i) client.Send(call + "]}");
         }},
    };
    for (const auto& [name, attack] : attacks) {
        SCOPED_TRACE(name);
        // Each round needs a new connection, as the last one has been thrown out.
        RawHubClient stranger(Server, Moderators, StrangerAccount);
        attack(stranger);
        // Comes before the check of the stranger, so that the match is tested while the server may
        // still be busy with the flood.
        ExpectThatTheMatchGoesOn();
        EXPECT_TRUE(stranger.IsThrownOut());
    }
}

TEST_F(HostileClientTests, AreThrownOutAlsoIfTheyPoll)
{
    RawHubClient stranger(Server, Moderators, StrangerAccount, ETransport::Polling);
    // All 2,000 records are valid and go out in one piece, each with its own end mark, so again
    // it's only their number that is too much.
    stranger.Send(
        (R"({"type":1,"target":"Surrender","arguments":[]})" + QByteArray(1, RecordEnd)).repeated(2000));
    ExpectThatTheMatchGoesOn();
    EXPECT_TRUE(stranger.IsThrownOut());
}

TEST_F(HubTests, KeepsItsTextsForTheNextPollWhenAGatewayHasGivenUpOnOne)
{
    const TestPlayer account(Server);
    RawHubClient player(Server, Matchmaking, account, ETransport::Polling);
    // The poll is broken before the text is pushed, so the text has to be kept until the player
    // polls again.
    player.BreakPoll();
    Server.Push(Matchmaking, "Number", "[1]");
    Server.Plan({.Method = "GET", .Path = Matchmaking, .DelayMilliseconds = 1500});
    EXPECT_EQ(player.WaitForMessage<int>("Number"), 1);
}

TEST_F(HubTests, LetsOnlySignedInPlayersIn)
{
    EXPECT_EQ(Server.Send("POST", Matchmaking + "/negotiate").Status, 401);
    // The first request has no account at all; this player has one, but a token that the server
    // doesn't know.
    TestPlayer nobody(Server);
    nobody.Token = "wrong";
    EXPECT_TRUE(RawHubClient(Server, Matchmaking, nobody).IsThrownOut());
}

TEST_F(HubTests, FindsAnOpponentForWhoeverKeepsAsking)
{
    const TestPlayer saraAccount(Server);
    const TestPlayer omidAccount(Server);
    RawHubClient sara(Server, Matchmaking, saraAccount);
    RawHubClient omid(Server, Matchmaking, omidAccount);
    omid.Call("Request");

    auto status = EMatchRequestStatus::Success;
    // `Success` means that the search goes on. Asking again must not cost Sara her place, so at
    // some point she is told to rejoin a match that was made in the meantime. If that never
    // happens, the loop gives up after 300 rounds and the check below fails.
    for (int i = 0; i < 300 && status == EMatchRequestStatus::Success; ++i) {
        status = sara.Ask<MatchMakeRequestResult>("Request").Status;
        QThread::msleep(5);
    }
    EXPECT_EQ(status, EMatchRequestStatus::Rejoin);
}

TEST_F(HubTests, BringsFriendsTogetherWhoChallengeEachOther)
{
    const TestPlayer saraAccount(Server);
    const TestPlayer omidAccount(Server);
    Server.MakeFriends(saraAccount.Id, omidAccount.Id);
    RawHubClient sara(Server, Matchmaking, saraAccount);
    const auto ask = [](RawHubClient& client, const QString& method, const TestPlayer& player) {
        return client.Ask<MatchMakeRequestResult>(method, player.Id).Status;
    };
    // Omid is away: the challenge waits, and times out like any other.
    EXPECT_EQ(ask(sara, "RequestFriendlyMatch", omidAccount), EMatchRequestStatus::Success);
    // Lets the challenge expire without a real wait.
    Server.MoveClock(std::chrono::seconds(31));
    EXPECT_EQ(sara.WaitForMessage<int>("FriendlyMatchTimedOut"), omidAccount.Id);
    EXPECT_EQ(ask(sara, "RequestFriendlyMatch", omidAccount), EMatchRequestStatus::Success);

    // Omid connects only now, yet he must hear of the challenge that was made while he was away.
    RawHubClient lost(Server, Matchmaking, omidAccount);
    EXPECT_EQ(lost.WaitForMessage<int>("FriendlyMatchRequested"), saraAccount.Id);
    // The server hasn't noticed that Omid's first connection is dead.
    RawHubClient omid(Server, Matchmaking, omidAccount);
    EXPECT_EQ(omid.WaitForMessage<int>("FriendlyMatchRequested"), saraAccount.Id);
    // Each of the following scenes begins with a challenge that Omid hears of. The first call
    // repeats one that is still open, which must succeed and reach him again.
    const auto challenge = [&] {
        EXPECT_EQ(ask(sara, "RequestFriendlyMatch", omidAccount), EMatchRequestStatus::Success);
        EXPECT_EQ(omid.WaitForMessage<int>("FriendlyMatchRequested"), saraAccount.Id);
    };
    challenge();
    EXPECT_TRUE(sara.Ask<bool>("CancelRequest"));
    EXPECT_EQ(omid.WaitForMessage<int>("FriendlyMatchCancelled"), saraAccount.Id);
    // A cancelled challenge can't be accepted any more, even by somebody who has heard of it.
    EXPECT_EQ(ask(omid, "AcceptFriendlyMatch", saraAccount), EMatchRequestStatus::Failed);

    challenge();
    omid.Call("DeclineFriendlyMatch", saraAccount.Id);
    EXPECT_EQ(sara.WaitForMessage<int>("FriendlyMatchDeclined"), omidAccount.Id);

    challenge();
    Server.MoveClock(std::chrono::seconds(31));
    // This time Omid is connected, so both sides must learn that the challenge has expired.
    EXPECT_EQ(sara.WaitForMessage<int>("FriendlyMatchTimedOut"), omidAccount.Id);
    EXPECT_EQ(omid.WaitForMessage<int>("FriendlyMatchTimedOut"), saraAccount.Id);

    challenge();
    EXPECT_EQ(ask(omid, "AcceptFriendlyMatch", saraAccount), EMatchRequestStatus::Success);
    // Too late: Omid waits for the match.
    sara.SendCall("CancelRequest");
    const auto match = omid.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    EXPECT_EQ(match.Room, OlvexApp::BattleStreamState::ELobbyRoom::Friendly);
    EXPECT_EQ(sara.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId, match.MatchId);

    // A player who is in a match can only return to it.
    const auto again = sara.Ask<MatchMakeRequestResult>("Request");
    EXPECT_EQ(again.Status, EMatchRequestStatus::Rejoin);
    EXPECT_EQ(again.MatchId, match.MatchId);
}

/// Sara and Omid are friends, and both are connected.
class ChallengeTests : public HubTests
{
protected:
    // Runs after the members are initialized, so the two become friends while they are already
    // connected.
    ChallengeTests() { Server.MakeFriends(SaraAccount.Id, OmidAccount.Id); }

    static EMatchRequestStatus Ask(RawHubClient& client, const QString& method, const TestPlayer& other)
    {
        return client.Ask<MatchMakeRequestResult>(method, other.Id).Status;
    }
    static EStateType StateOf(RawHubClient& client)
    {
        return client.Ask<OlvexApp::BattleStreamState>("GetCurrentState").Type;
    }

    TestPlayer SaraAccount{Server};
    TestPlayer OmidAccount{Server};
    RawHubClient Sara{Server, Matchmaking, SaraAccount};
    // Optional so that a test can disconnect Omid with `reset` and bring him back with `emplace`.
    std::optional<RawHubClient> Omid{std::in_place, Server, Matchmaking, OmidAccount};
};

TEST_F(ChallengeTests, AreForFriends)
{
    const TestPlayer nima(Server);
    EXPECT_EQ(Ask(Sara, "RequestFriendlyMatch", nima), EMatchRequestStatus::Failed);
    // Nobody is a friend of their own, so this fails like the challenge to a stranger.
    EXPECT_EQ(Ask(Sara, "RequestFriendlyMatch", SaraAccount), EMatchRequestStatus::Failed);
}

TEST_F(ChallengeTests, AreAcceptedByTheNextOne)
{
    EXPECT_EQ(Ask(Sara, "RequestFriendlyMatch", OmidAccount), EMatchRequestStatus::Success);
    // A challenge to somebody who has already challenged you counts as accepting theirs. The match
    // is made without `AcceptFriendlyMatch`, and whoever still sends it is told to rejoin.
    EXPECT_EQ(Ask(*Omid, "RequestFriendlyMatch", SaraAccount), EMatchRequestStatus::Success);
    EXPECT_EQ(Sara.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId,
              Omid->WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId);
    const auto late = Omid->Ask<MatchMakeRequestResult>("AcceptFriendlyMatch", SaraAccount.Id);
    EXPECT_EQ(late.Status, EMatchRequestStatus::Rejoin);
}

TEST_F(ChallengeTests, EndWhenTheFriendPlaysAnotherMatch)
{
    EXPECT_EQ(Ask(Sara, "RequestFriendlyMatch", OmidAccount), EMatchRequestStatus::Success);
    const int scenario = OmidAccount.Ask<ScenarioListResp>("GET", "battle/scenario/list").Items.front().Id;
    Omid->Call("RequestScenario", scenario, false);
    // Going into another match ends the open challenge for both: to Sara it looks declined, to
    // Omid cancelled. Sara isn't searching for anything afterwards.
    EXPECT_EQ(Sara.WaitForMessage<int>("FriendlyMatchDeclined"), OmidAccount.Id);
    EXPECT_EQ(Omid->WaitForMessage<int>("FriendlyMatchCancelled"), SaraAccount.Id);
    EXPECT_EQ(StateOf(Sara), EStateType::None);
}

TEST_F(ChallengeTests, BindWhoeverHasAccepted)
{
    EXPECT_EQ(Ask(*Omid, "RequestFriendlyMatch", SaraAccount), EMatchRequestStatus::Success);
    // Omid leaves before Sara accepts, so the match can't begin yet. She stays bound to it in the
    // lobby until he connects again below.
    Omid.reset();
    // Repeated calls succeed, and nobody can cancel the match any more.
    for (const char* const method : {"AcceptFriendlyMatch", "AcceptFriendlyMatch", "RequestFriendlyMatch"})
        EXPECT_EQ(Ask(Sara, method, OmidAccount), EMatchRequestStatus::Success);
    // Must have no effect: Sara is still in the lobby afterwards, and the match is prepared as
    // soon as Omid is back.
    Sara.Call("DeclineFriendlyMatch", OmidAccount.Id);
    EXPECT_FALSE(Sara.Ask<bool>("CancelRequest"));
    EXPECT_EQ(StateOf(Sara), EStateType::Lobby);
    Omid.emplace(Server, Matchmaking, OmidAccount);
    Sara.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    EXPECT_EQ(StateOf(Sara), EStateType::Playing);
}

TEST_F(HubTests, PlaysScenariosWithRulesOfTheirOwn)
{
    const TestPlayer saraAccount(Server);
    const TestPlayer omidAccount(Server);
    RawHubClient sara(Server, Matchmaking, saraAccount);
    RawHubClient omid(Server, Matchmaking, omidAccount);
    const auto scenarios = saraAccount.Ask<ScenarioListResp>("GET", "battle/scenario/list").Items;
    // Must stop the test, as the first two scenarios are accessed by index below.
    ASSERT_GE(scenarios.size(), 2u);
    const auto request = [](RawHubClient& client, int scenario, bool pvp) {
        return client.Ask<MatchMakeRequestResult>("RequestScenario", scenario, pvp).Status;
    };
    // Enters the match and returns the state it starts with. The connection lasts only as long as
    // this call.
    const auto start = [&](const TestPlayer& account, const MatchOverviewEvent& match) {
        RawHubClient playing(Server, Moderators, account);
        playing.SendCall("Connect", match.MatchId, ConnectRequestDto(account.Id));
        return playing.WaitForMessage<Message<BattleReconnectDto>>("StartMatch").Data;
    };
    // No scenario has this id.
    EXPECT_EQ(request(sara, -1, false), EMatchRequestStatus::Failed);

    // Omid asks for another scenario, so he doesn't play against Sara.
    EXPECT_EQ(request(sara, scenarios[0].Id, true), EMatchRequestStatus::Success);
    EXPECT_EQ(request(omid, scenarios[1].Id, false), EMatchRequestStatus::Success);
    auto match = omid.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    EXPECT_EQ(match.Player2.Id, SimpleOpponent::PlayerId);
    EXPECT_EQ(match.Room, OlvexApp::BattleStreamState::ELobbyRoom::Scenario);
    const BattleReconnectDto battle = start(omidAccount, match);
    // Scenarios promise no rewards. That the rules are the scenario's own shows in the lower
    // number of rounds.
    EXPECT_TRUE(battle.PlayerReconnectDtoA.BattleRewardPrediction.IsNull());
    EXPECT_LT(battle.BattleSettingsDto.MaxRounds, BattleRules::DefaultSettings().MaxRounds);

    const TestPlayer nimaAccount(Server);
    RawHubClient nima(Server, Matchmaking, nimaAccount);
    // Nima asks for the scenario that Sara has been waiting for since the beginning. Whoever
    // waited first becomes player 1.
    EXPECT_EQ(request(nima, scenarios[0].Id, true), EMatchRequestStatus::Success);
    match = nima.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    EXPECT_EQ(match.Player1.Id, saraAccount.Id);
    EXPECT_EQ(match.Player2.Id, nimaAccount.Id);
}

TEST_F(HubTests, SendsPlayersIntoMatchesWithTheirActiveDeck)
{
    const TestPlayer saraAccount(Server);
    const TestPlayer omidAccount(Server);
    Server.MakeFriends(saraAccount.Id, omidAccount.Id);
    RawHubClient sara(Server, Matchmaking, saraAccount);
    RawHubClient omid(Server, Matchmaking, omidAccount);
    RawHubClient app(Server, "/ws", saraAccount);
    const auto accept = [&] {
        return sara.Ask<MatchMakeRequestResult>("AcceptFriendlyMatch", omidAccount.Id).Status;
    };

    // Deck 1 is empty.
    EXPECT_TRUE(app.Ask<bool>("Deck_Activate", 1));
    // An empty deck bars both ways into a match: the search here, and accepting a challenge below.
    EXPECT_EQ(sara.Ask<MatchMakeRequestResult>("Request").Status, EMatchRequestStatus::InvalidDeck);
    omid.Call("RequestFriendlyMatch", saraAccount.Id);
    // The refusal leaves Omid's challenge open, so the same call succeeds later without a new one.
    EXPECT_EQ(accept(), EMatchRequestStatus::InvalidDeck);

    constexpr int newCard = 16;
    Server.Give(
        {.UserId = saraAccount.Id, .Scores = {{OlvexApp::ERoadType::Trophy, 60}}, .Cards = {newCard}});
    auto deck = app.Ask<std::vector<int>>("Deck_GetCards", 0);
    // The new card must not be in deck 0 yet. Otherwise deck 1 could end up with the same cards,
    // and the last check couldn't tell which of them was played.
    ASSERT_THAT(deck, testing::Not(testing::Contains(newCard)));
    deck.back() = newCard;
    // Deck 1 is still the active one, so filling it is enough to make Sara's next attempt valid.
    EXPECT_TRUE(app.Ask<bool>("Deck_SetCards", 1, deck));
    EXPECT_EQ(accept(), EMatchRequestStatus::Success);

    const auto match = sara.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    // Omid made the challenge, so Sara is player 2, and her half of the battle below is the one
    // with a B.
    EXPECT_EQ(match.Player2.Trophy, 60);
    RawHubClient playing(Server, Moderators, saraAccount);
    playing.SendCall("Connect", match.MatchId, ConnectRequestDto(saraAccount.Id));
    const PlayerReconnectDto player =
        playing.WaitForMessage<Message<BattleReconnectDto>>("StartMatch").Data.PlayerReconnectDtoB;
    EXPECT_TRUE(player.BattleRewardPrediction.IsNull()) << "Friends play for fun.";
    std::vector<int> cards;
    for (const CardDto& card : player.PlayerCardSetsReconnectDto.DeckCards.Cards)
        cards.push_back(card.CardInfoDto->DigitalCardId);
    // The order is ignored, since only the choice of cards has to match the deck.
    EXPECT_THAT(cards, testing::UnorderedElementsAreArray(deck));
}

TEST_F(HubTests, GivesSimpleOpponentsTheNamesAndFacesOfSeveralPeople)
{
    Server.PlayWithoutWaits({});
    Server.Send("POST", "/control/luck", "2");
    std::set<QString> names, faces;
    for (int match = 0; match < 3; ++match) {
        // A new account for each match, because a player who is still in one could only return to
        // it.
        const TestPlayer account(Server);
        RawHubClient player(Server, Matchmaking, account);
        player.Call("Request");
        const auto opponent = player.WaitForMessage<MatchOverviewEvent>("MatchPrepared").Player2;
        EXPECT_EQ(opponent.Id, SimpleOpponent::PlayerId);
        names.insert(opponent.Username);
        faces.insert(opponent.Avatar);
    }
    // Two different names in three matches are enough; a repetition is allowed.
    EXPECT_GT(names.size(), 1u);
    EXPECT_GT(faces.size(), 1u);
}

TEST_F(HubTests, CountsAMatchAgainstASimpleOpponent)
{
    Server.PlayWithoutWaits({});
    const TestPlayer account(Server);
    RawHubClient player(Server, Matchmaking, account);
    player.Call("Request");
    const QUuid match = player.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId;
    RawHubClient playing(Server, Moderators, account);
    playing.Call("Connect", match, ConnectRequestDto(account.Id));
    // The quickest way to a finished match. A lost one has to count as well.
    playing.SendCall("Surrender", match, SurrenderRequestDto(account.Id));
    const auto finish = playing.WaitForMessage<Message<BattleFinishRequestDto>>("BattleFinish").Data;
    EXPECT_FALSE(finish.BattleRewardPredictionA.IsNull());
    // Only the human player is promised a reward; the simple opponent is player 2 and gets none.
    EXPECT_TRUE(finish.BattleRewardPredictionB.IsNull());
    EXPECT_EQ(account.Ask<OlvexApp::ProfileStatsDTO>("GET", "user/profile").GamesPlayed, 1);
}
