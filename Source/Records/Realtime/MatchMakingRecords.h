#pragma once

#include <boost/describe.hpp>

#include <QString>
#include <QUuid>

#include <optional>

/// The records of the matchmaking hub. `DestAddr` is the address of the server that runs the battle. Append
/// "battle" to it to get the address of the server's battle hub.
namespace OlvexApp {

/// Where the player stands between asking for a match and the end of the battle.
struct BattleStreamState
{
    enum class ELobbyRoom
    {
        None = -1,
        Random = 0,
        Friendly = 1,
        Mmr = 2,
        Scenario = 3,
        Draft = 4
    };
    BOOST_DESCRIBE_NESTED_ENUM(ELobbyRoom, None, Random, Friendly, Mmr, Scenario, Draft)

    enum class EStateType
    {
        None = 0,
        /// Waits for an opponent.
        Lobby = 1,
        Playing = 2
    };
    BOOST_DESCRIBE_NESTED_ENUM(EStateType, None, Lobby, Playing)

    ELobbyRoom Room{};
    EStateType Type{};
    QString DestAddr{};
    std::optional<QUuid> MatchId{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(BattleStreamState, (), (Room, Type, DestAddr, MatchId))

struct MatchMakeRequestResult
{
    enum class EMatchRequestStatus
    {
        Failed = 0,
        Success = 1,
        InvalidDeck = 2,
        /// The player is in a battle, at this address.
        Rejoin = 3,
        OpponentInDifferentRoom = 4,
        StandByMode = 10,
        NoActiveRunnerFound = 11
    };
    BOOST_DESCRIBE_NESTED_ENUM(EMatchRequestStatus, Failed, Success, InvalidDeck, Rejoin,
                               OpponentInDifferentRoom, StandByMode, NoActiveRunnerFound)

    EMatchRequestStatus Status{};
    QString DestAddr{};
    std::optional<QUuid> MatchId{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(MatchMakeRequestResult, (), (Status, DestAddr, MatchId))

/// A match waits for its two players.
struct MatchOverviewEvent
{
    struct Player
    {
        int Id = 0;
        QString Username;
        QString Avatar;
        int Trophy = 0;
    };

    BattleStreamState::ELobbyRoom Room{};
    QString DestAddr{};
    QUuid MatchId;
    Player Player1;
    Player Player2;

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(MatchOverviewEvent::Player, (), (Id, Username, Avatar, Trophy))
BOOST_DESCRIBE_STRUCT(MatchOverviewEvent, (), (Room, DestAddr, MatchId, Player1, Player2))

/// The match that the player has requested can't begin.
struct MatchMakeDispatchFailed
{
    enum class EReason
    {
        NotInExpectedState = 0,
        DesynchronizedState = 1,
        RunnerAllocationFailed = 20,
        RunnerNotAccepted = 21,
        RunnerNotFound = 22,
        ExceptionThrown = 100
    };
    BOOST_DESCRIBE_NESTED_ENUM(EReason, NotInExpectedState, DesynchronizedState, RunnerAllocationFailed,
                               RunnerNotAccepted, RunnerNotFound, ExceptionThrown)

    EReason Reason{};
};
BOOST_DESCRIBE_STRUCT(MatchMakeDispatchFailed, (), (Reason))

/// Nobody near the player's rank wants to play.
struct MatchSearchRangeExceededEvent
{};

// Friendly matches. `Id` is the other player.

struct FriendlyMatchRequestedEvent
{
    int Id;
};

struct FriendlyMatchCancelledEvent
{
    int Id;
};

struct FriendlyMatchAcceptedEvent
{
    int Id;
};

struct FriendlyMatchDeclinedEvent
{
    int Id;
};

struct FriendlyMatchTimeOutEvent
{
    int Id;
};

/// The friend's challenge needs no answer any more, so no badge has to remind of it.
struct FriendlyMatchAnsweredEvent
{
    int Id;
};

}
