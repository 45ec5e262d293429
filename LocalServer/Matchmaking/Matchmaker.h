#pragma once

#include "Accounts/Accounts.h"
#include "Battle/Battles.h"
#include "Hubs/Hub.h"
#include "Realtime/MatchMakingRecords.h"

namespace LocalServer {

using OlvexApp::BattleStreamState;
using OlvexApp::MatchMakeRequestResult;
using ELobbyRoom = BattleStreamState::ELobbyRoom;

/// Brings players together: those who look for a match, and friends who challenge each other. Who finds
/// nobody for a while plays against a simple opponent.
class Matchmaker : public QObject
{
public:
    /// The address is where the moderators are found; clients append the name of their hub.
    Matchmaker(Hub& hub, Battles& battles, const Accounts& players, const ServerClock& clock,
               const QString& battleAddress);

private:
    struct Search
    {
        int PlayerId;
        OlvexApp::DateTime Start;
        /// Whom the player has challenged.
        std::optional<int> Friend{};
        bool IsAccepted = false;
    };
    using Searches = std::vector<Search>;

    MatchMakeRequestResult Request(int playerId);
    MatchMakeRequestResult RequestFriendlyMatch(int playerId, int friendId);
    MatchMakeRequestResult AcceptFriendlyMatch(int playerId, int challengerId);
    void DeclineFriendlyMatch(int playerId, int challengerId);
    bool CancelRequest(int playerId);
    BattleStreamState GetCurrentState(int playerId);

    void MatchPlayers();
    void FollowChallenge(const Search& challenge, OlvexApp::TimeSpan age);
    void Begin(int playerId, int opponentId, ELobbyRoom room);
    /// Takes a player's search away and tells the friend who was challenged.
    bool StopSearch(int playerId, const QString& messageToFriend);
    Searches::iterator FindChallenge(int challengerId, int friendId);
    Contestant ContestantOf(int playerId) const;

    Hub& m_Hub;
    Battles& m_Battles;
    const Accounts& m_Players;
    const ServerClock& m_Clock;
    const QString m_BattleAddress;
    Searches m_Searches;
    /// Where each player is, or was last.
    QHash<int, ELobbyRoom> m_Rooms;
    QTimer m_Timer;
};

}
