/*
 * Messages of matchmaking: the state of a player, the answer to a request for a match, and the
 * announcement of both players. `BOOST_DESCRIBE_STRUCT` lists the members of each record, so that
 * generic code can walk over them by name.
 */
#pragma once

#include <boost/describe.hpp>

#include <QUuid>

#include <optional>

/// What the matchmaking hub and its clients say to each other.
namespace LocalServer {

enum class ELobbyRoom
{
    Random,
    Friendly,
    Mmr,
    Scenario,
    Draft
};

struct BattleStreamState
{
    enum class EStateType
    {
        None,
        Lobby,
        Playing
    };

    ELobbyRoom Room = ELobbyRoom::Mmr;
    EStateType Type = EStateType::None;
    /// Where the moderator of the match is found.
    QString DestAddr{};
    std::optional<QUuid> MatchId{};
};
// A member that is missing from this list stays invisible to code that walks over the description,
// though it compiles.
BOOST_DESCRIBE_STRUCT(BattleStreamState, (), (Room, Type, DestAddr, MatchId))

struct MatchMakeRequestResult
{
    enum class EMatchRequestStatus
    {
        // The numbers are written out and jump from 4 to 10, so a new line in between shifts none
        // of them.
        Failed = 0,
        Success = 1,
        InvalidDeck = 2,
        Rejoin = 3,
        OpponentInDifferentRoom = 4,
        StandByMode = 10,
        NoActiveRunnerFound = 11
    };

    // A result that nobody fills in reports failure.
    EMatchRequestStatus Status = EMatchRequestStatus::Failed;
    QString DestAddr{};
    std::optional<QUuid> MatchId{};
};
BOOST_DESCRIBE_STRUCT(MatchMakeRequestResult, (), (Status, DestAddr, MatchId))

struct MatchOverviewEvent
{
    struct Player
    {
        int Id = 0;
        QString Username;
        QString Avatar;
        int Trophy = 0;
    };

    ELobbyRoom Room{};
    QString DestAddr;
    QUuid MatchId;
    Player Player1;
    Player Player2;
};
BOOST_DESCRIBE_STRUCT(MatchOverviewEvent::Player, (), (Id, Username, Avatar, Trophy))
BOOST_DESCRIBE_STRUCT(MatchOverviewEvent, (), (Room, DestAddr, MatchId, Player1, Player2))

}
