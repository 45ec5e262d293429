#include "Matchmaking/Matchmaker.h"

#include "Accounts/Avatars.h"
#include "CollectionHelper.h"
#include "Draft/DraftEntries.h"
#include "Economy/Roads.h"
#include "Matchmaking/OpponentChoice.h"
#include "TryAndLog.h"

#include <algorithm>

using namespace OlvexApp;
using EMatchRequestStatus = MatchMakeRequestResult::EMatchRequestStatus;
using EStateType = BattleStreamState::EStateType;

namespace LocalServer {

static constexpr auto ChallengeLife = std::chrono::seconds(30);
/// A player whose connection broke may come back and go on searching.
static constexpr auto LongestAbsence = std::chrono::seconds(60);
/// The time between two calls of `MatchPlayers`.
static constexpr auto MatchingInterval = std::chrono::milliseconds(50);

Matchmaker::Matchmaker(Hub& hub, Game& game, const QString& battleAddress)
    : m_Hub(hub),
      m_Game(game),
      m_Battles(game.Battles),
      m_Clock(game.Clock),
      m_BattleAddress(battleAddress)
{
    hub.On("Request", [this](HubConnection& caller) { return Request(caller.PlayerId()); });
    hub.On("RequestDraftMatch",
           [this](HubConnection& caller) { return RequestDraftMatch(caller.PlayerId()); });
    hub.On("RequestScenario", [this](HubConnection& caller, int scenarioId, bool pvp) {
        return RequestScenario(caller.PlayerId(), scenarioId, pvp);
    });
    hub.On("RequestFriendlyMatch", [this](HubConnection& caller, int friendId) {
        return RequestFriendlyMatch(caller.PlayerId(), friendId);
    });
    hub.On("AcceptFriendlyMatch", [this](HubConnection& caller, int challengerId) {
        return AcceptFriendlyMatch(caller.PlayerId(), challengerId);
    });
    hub.On("DeclineFriendlyMatch", [this](HubConnection& caller, int challengerId) {
        DeclineFriendlyMatch(caller.PlayerId(), challengerId);
    });
    hub.On("CancelRequest", [this](HubConnection& caller) { return CancelRequest(caller.PlayerId()); });
    hub.On("GetCurrentState", [this](HubConnection& caller) { return GetCurrentState(caller.PlayerId()); });

    connect(&m_Timer, &QTimer::timeout, this, &Matchmaker::MatchPlayers);
}

// What players ask for

MatchMakeRequestResult Matchmaker::Request(int playerId)
{
    return Request(playerId, m_Game.Decks.ForMatch(playerId));
}

MatchMakeRequestResult Matchmaker::Request(int playerId, const MatchDeck& deck)
{
    if (const BattleModerator* battle = m_Battles.FindRunning(playerId))
        return {EMatchRequestStatus::Rejoin, m_BattleAddress, battle->BattleId()};
    if (IsAwaitingFriend(playerId)) return {EMatchRequestStatus::Success};
    if (!deck) return {EMatchRequestStatus::InvalidDeck};
    m_Decks[playerId] = *deck;
    StopSearch(playerId, "FriendlyMatchCancelled");
    m_Searches.push_back({playerId, m_Clock.Now()});
    m_Rooms[playerId] = ELobbyRoom::Mmr;
    // The match begins a moment later, so that the client gets this answer before "MatchPrepared". Further
    // requests don't restart the timer, or they could delay the match forever.
    if (!m_Timer.isActive()) m_Timer.start(MatchingInterval);
    return {EMatchRequestStatus::Success};
}

MatchMakeRequestResult Matchmaker::RequestDraftMatch(int playerId)
{
    if (IsAwaitingFriend(playerId)) return {EMatchRequestStatus::Failed};
    const PlayerEconomy economy = m_Game.Economies.Of(playerId);
    const MatchMakeRequestResult result =
        Request(playerId, CanPlayDraft(economy) ? MatchDeck(economy.Draft.Deck) : std::nullopt);
    if (result.Status != EMatchRequestStatus::Success) return result;
    m_Searches.back().IsDraft = true;
    m_Rooms[playerId] = ELobbyRoom::Draft;
    return result;
}

MatchMakeRequestResult Matchmaker::RequestScenario(int playerId, int scenarioId, bool pvp)
{
    const Scenario* const scenario = FindScenario(scenarioId);
    if (!scenario || IsAwaitingFriend(playerId)) return {EMatchRequestStatus::Failed};
    const MatchMakeRequestResult result = Request(playerId);
    if (result.Status != EMatchRequestStatus::Success) return result;
    m_Searches.back().Scenario = scenario;
    m_Searches.back().WantsSimpleOpponent = !pvp;
    m_Rooms[playerId] = ELobbyRoom::Scenario;
    return result;
}

MatchMakeRequestResult Matchmaker::RequestFriendlyMatch(int playerId, int friendId)
{
    if (!CollectionHelper::Contains(m_Game.Friends.FriendsOf(playerId), friendId))
        return {EMatchRequestStatus::Failed};
    // The friend has challenged the player already.
    if (FindChallenge(friendId, playerId) != m_Searches.end()) return AcceptFriendlyMatch(playerId, friendId);
    if (IsAwaitingFriend(playerId)) {
        const bool isSame = FindChallenge(playerId, friendId) != m_Searches.end();
        return {isSame ? EMatchRequestStatus::Success : EMatchRequestStatus::Failed};
    }
    if (m_Battles.FindRunning(friendId)) return {EMatchRequestStatus::OpponentInDifferentRoom};
    const MatchMakeRequestResult result = Request(playerId);
    if (result.Status != EMatchRequestStatus::Success) return result;
    m_Searches.back().Friend = friendId;
    m_Rooms[playerId] = ELobbyRoom::Friendly;
    return result;
}

MatchMakeRequestResult Matchmaker::AcceptFriendlyMatch(int playerId, int challengerId)
{
    if (const BattleModerator* battle = m_Battles.FindRunning(playerId))
        return {EMatchRequestStatus::Rejoin, m_BattleAddress, battle->BattleId()};
    const auto challenge = FindChallenge(challengerId, playerId);
    if (challenge == m_Searches.end()) return {EMatchRequestStatus::Failed};
    // The client repeats the call because it has lost the answer.
    if (challenge->IsAccepted) return {EMatchRequestStatus::Success};
    if (IsAwaitingFriend(playerId)) return {EMatchRequestStatus::Failed};
    const MatchDeck deck = m_Game.Decks.ForMatch(playerId);
    if (!deck) return {EMatchRequestStatus::InvalidDeck};
    m_Decks[playerId] = *deck;
    m_Rooms[playerId] = ELobbyRoom::Friendly;
    challenge->IsAccepted = true;
    StopSearch(playerId, "FriendlyMatchCancelled");
    m_Hub.SendTo(challengerId, "FriendlyMatchAccepted", playerId);
    return {EMatchRequestStatus::Success};
}

void Matchmaker::DeclineFriendlyMatch(int playerId, int challengerId)
{
    const auto challenge = FindChallenge(challengerId, playerId);
    if (challenge == m_Searches.end() || challenge->IsAccepted) return;
    m_Searches.erase(challenge);
    m_Hub.SendTo(challengerId, "FriendlyMatchDeclined", playerId);
}

bool Matchmaker::CancelRequest(int playerId)
{
    return !IsAwaitingFriend(playerId) && StopSearch(playerId, "FriendlyMatchCancelled");
}

BattleStreamState Matchmaker::GetCurrentState(int playerId)
{
    const ELobbyRoom room = m_Rooms.value(playerId, ELobbyRoom::Mmr);
    if (const BattleModerator* battle = m_Battles.FindRunning(playerId))
        return {room, EStateType::Playing, m_BattleAddress, battle->BattleId()};
    const bool isWaiting =
        IsAwaitingFriend(playerId) || std::ranges::count(m_Searches, playerId, &Search::PlayerId) > 0;
    return {room, isWaiting ? EStateType::Lobby : EStateType::None};
}

bool Matchmaker::IsAwaitingFriend(int playerId) const
{
    return std::ranges::any_of(m_Searches, [=](const Search& search) {
        return search.IsAccepted && (search.PlayerId == playerId || search.Friend == playerId);
    });
}

bool Matchmaker::StopSearch(int playerId, const QString& messageToFriend)
{
    const auto found = std::ranges::find(m_Searches, playerId, &Search::PlayerId);
    if (found == m_Searches.end()) return false;
    if (found->Friend) m_Hub.SendTo(*found->Friend, messageToFriend, playerId);
    m_Searches.erase(found);
    return true;
}

Matchmaker::Searches::iterator Matchmaker::FindChallenge(int challengerId, int friendId)
{
    return std::ranges::find_if(m_Searches, [=](const Search& search) {
        return search.PlayerId == challengerId && search.Friend == friendId;
    });
}

// Matches

void Matchmaker::MatchPlayers()
{
    const DateTime now = m_Clock.Now();
    m_Timer.start(MatchingInterval);
    for (const Search& search : Searches(m_Searches))
        if (search.Friend) FollowChallenge(search, now - search.Start);
    for (Search& search : m_Searches)
        if (search.Friend && !search.IsAccepted) AskFriend(search);

    std::erase_if(m_Searches, [&](const Search& search) {
        return !m_Hub.FindConnection(search.PlayerId) && now - search.Start > LongestAbsence;
    });
    Searches waiting;
    std::ranges::copy_if(m_Searches, std::back_inserter(waiting), [this](const Search& search) {
        return !search.Friend && m_Hub.FindConnection(search.PlayerId);
    });
    const TimeSpan patience = SecondsToTimeSpan(m_Battles.Options.SearchSeconds);
    while (!waiting.empty()) {
        const Search first = waiting.front();
        waiting.erase(waiting.begin());
        const auto begin = [&](int opponentId) {
            TryToBegin(first.PlayerId, opponentId,
                       first.Scenario  ? ELobbyRoom::Scenario
                       : first.IsDraft ? ELobbyRoom::Draft
                                       : ELobbyRoom::Mmr,
                       first.Scenario);
        };
        const auto other = std::ranges::find_if(waiting, std::bind_front(&Search::Suits, first));
        if (other != waiting.end()) {
            begin(other->PlayerId);
            waiting.erase(other);
        } else if (first.WantsSimpleOpponent || first.IsDraft ||
                   (!first.Scenario && now - first.Start >= patience)) {
            begin(SimpleOpponent::PlayerId);
        }
    }
    if (m_Searches.empty()) m_Timer.stop();
}

void Matchmaker::FollowChallenge(const Search& challenge, TimeSpan age)
{
    const int challengerId = challenge.PlayerId;
    const int friendId = *challenge.Friend;
    const bool areBothHere = m_Hub.FindConnection(challengerId) && m_Hub.FindConnection(friendId);
    if (challenge.IsAccepted && areBothHere) {
        TryToBegin(challengerId, friendId, ELobbyRoom::Friendly);
    } else if (m_Battles.FindRunning(friendId)) {
        m_Hub.SendTo(challengerId, "FriendlyMatchDeclined", friendId);
        StopSearch(challengerId, "FriendlyMatchCancelled");
    } else if (age > ChallengeLife) {
        m_Hub.SendTo(challengerId, "FriendlyMatchTimedOut", friendId);
        StopSearch(challengerId, "FriendlyMatchTimedOut");
    }
}

/// Asks again on each new connection, so that a friend who comes later is asked, too.
void Matchmaker::AskFriend(Search& challenge) const
{
    HubConnection* const connection = m_Hub.FindConnection(*challenge.Friend);
    if (!connection || connection == challenge.AskedOn) return;
    connection->Send("FriendlyMatchRequested", challenge.PlayerId);
    challenge.AskedOn = connection;
}

/// If saving fails, the players go on searching.
void Matchmaker::TryToBegin(int playerId, int opponentId, ELobbyRoom room, const Scenario* scenario)
{
    const bool hasBegun = TryAndLog([&] { Begin(playerId, opponentId, room, scenario); });
    // The disk may be full: wait longer before the next try.
    if (!hasBegun) m_Timer.start(std::chrono::seconds(1));
}

void Matchmaker::Begin(int playerId, int opponentId, ELobbyRoom room, const Scenario* scenario)
{
    Transaction changes(m_Game.Store);
    const Contestant a = ContestantOf(playerId, room);
    Contestant b = room == ELobbyRoom::Draft                ? DraftRivalOf(m_Game.Economies.Of(playerId))
                   : opponentId == SimpleOpponent::PlayerId ? SimpleOpponentFor(a, m_Clock.Now())
                                                            : ContestantOf(opponentId, room);
    if (room == ELobbyRoom::Mmr && opponentId == SimpleOpponent::PlayerId) AdaptToArena(b, ArenaAt(a.Trophy));
    for (const int player : {playerId, opponentId})
        if (player != SimpleOpponent::PlayerId)
            m_Game.Economies.Change(
                player, [=](PlayerEconomy& economy) { economy.Draft.IsPlaying = room == ELobbyRoom::Draft; });
    changes.Commit();

    MatchOverviewEvent match{.Room = room,
                             .DestAddr = m_BattleAddress,
                             .MatchId = m_Battles.Begin(a, b, scenario).BattleId(),
                             .Player1 = {a.PlayerId, a.Name, a.Avatar, a.Trophy},
                             .Player2 = {b.PlayerId, b.Name, b.Avatar, b.Trophy}};
    for (const int player : {playerId, opponentId}) {
        m_Rooms[player] = room;
        std::erase_if(m_Searches, [=](const Search& search) { return search.PlayerId == player; });
        m_Hub.SendTo(player, "MatchPrepared", match);
    }
}

Contestant Matchmaker::ContestantOf(int playerId, ELobbyRoom room) const
{
    const Account player = m_Game.Players.Get(playerId);
    const PlayerEconomy economy = m_Game.Economies.Of(playerId);
    Contestant contestant{.PlayerId = playerId,
                          .Name = player.Username,
                          .Avatar = Avatars()[player.Avatar - 1]->Name,
                          .Trophy = economy.Trophies.Score,
                          .Deck = m_Decks[playerId],
                          .ClientVersion = m_Hub.FindConnection(playerId)->Caller().BattleVersion};
    if (room == ELobbyRoom::Draft) {
        contestant.Trophy = economy.Draft.Points;
        contestant.RewardPrediction = RawJson(JsonHelper::SerializeUTF8(PredictDraftMatch(economy)));
    }
    // Friendly matches and scenarios have no rewards.
    if (room == ELobbyRoom::Mmr)
        contestant.RewardPrediction = RawJson(JsonHelper::SerializeUTF8(PredictMatch(economy)));
    return contestant;
}

}
