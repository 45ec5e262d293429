#pragma once

#include "Game.h"
#include "Hubs/Hub.h"
#include "Realtime/MatchMakingRecords.h"

namespace LocalServer {

using OlvexApp::BattleStreamState;
using OlvexApp::MatchMakeRequestResult;
using ELobbyRoom = BattleStreamState::ELobbyRoom;

/// Brings players together: those who look for the same kind of match, and friends who challenge each other.
/// A player who finds nobody for a while plays against a simple opponent.
class Matchmaker : public QObject
{
public:
    /// The address is where the moderators are found; clients append the name of their hub.
    Matchmaker(Hub& hub, Game& game, const QString& battleAddress);

private:
    struct Search
    {
        int PlayerId;
        OlvexApp::DateTime Start;
        /// None for a usual match.
        const LocalServer::Scenario* Scenario = nullptr;
        bool IsDraft = false;
        /// Can be true only for scenarios.
        bool WantsSimpleOpponent = false;
        /// Whom the player has challenged.
        std::optional<int> Friend{};
        /// The connection on which the friend was asked last. It may be dead.
        QPointer<HubConnection> AskedOn{};
        bool IsAccepted = false;

        bool Suits(const Search& other) const
        {
            return Scenario == other.Scenario && !WantsSimpleOpponent && !other.WantsSimpleOpponent &&
                   !IsDraft && !other.IsDraft;
        }
    };
    using Searches = std::vector<Search>;

    /// None for an incomplete one.
    using MatchDeck = std::optional<std::vector<int>>;

    MatchMakeRequestResult Request(int playerId);
    MatchMakeRequestResult Request(int playerId, const MatchDeck& deck);
    MatchMakeRequestResult RequestDraftMatch(int playerId);
    MatchMakeRequestResult RequestScenario(int playerId, int scenarioId, bool pvp);
    MatchMakeRequestResult RequestFriendlyMatch(int playerId, int friendId);
    MatchMakeRequestResult AcceptFriendlyMatch(int playerId, int challengerId);
    void DeclineFriendlyMatch(int playerId, int challengerId);
    bool CancelRequest(int playerId);
    BattleStreamState GetCurrentState(int playerId);

    void MatchPlayers();
    void FollowChallenge(const Search& challenge, OlvexApp::TimeSpan age);
    void AskFriend(Search& challenge) const;
    void TryToBegin(int playerId, int opponentId, ELobbyRoom room, const Scenario* scenario = nullptr);
    void Begin(int playerId, int opponentId, ELobbyRoom room, const Scenario* scenario);
    /// Whether the player has accepted a challenge, or has had one accepted. Then neither of the two can
    /// cancel the match any more.
    bool IsAwaitingFriend(int playerId) const;
    /// Removes the player's search. If it was a challenge, sends the message to the friend.
    bool StopSearch(int playerId, const QString& messageToFriend);
    Searches::iterator FindChallenge(int challengerId, int friendId);
    Contestant ContestantOf(int playerId, ELobbyRoom room) const;

    Hub& m_Hub;
    Game& m_Game;
    Battles& m_Battles;
    const ServerClock& m_Clock;
    const QString m_BattleAddress;
    Searches m_Searches;
    /// The deck with which each player has last asked for a match.
    QHash<int, std::vector<int>> m_Decks;
    /// The kind of match that each player looks for or plays, or did last.
    QHash<int, ELobbyRoom> m_Rooms;
    QTimer m_Timer;
};

}
