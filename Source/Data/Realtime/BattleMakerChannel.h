#pragma once

#include "CollectionHelper.h"
#include "Realtime/MatchMakingRecords.h"
#include "Realtime/RealtimeChannel.h"

namespace OlvexApp {

/// The connection to the matchmaking hub. Calls that fail return an empty `optional`.
class BattleMakerChannel : public RealtimeChannel
{
public:
    using Result = std::optional<MatchMakeRequestResult>;

    explicit BattleMakerChannel(QString name = QStringLiteral("BattleMaker"));

    /// The friends who wait for this player's answer, in the order of their challenges.
    const std::vector<int>& Challengers() const { return m_Challengers; }
    bool HasChallenger(int friendId) const { return CollectionHelper::Contains(m_Challengers, friendId); }
    /// The last of `Challengers`, or none.
    std::optional<int> FriendlyMatchRequestFriendID() const
    {
        return m_Challengers.empty() ? std::nullopt : std::optional(m_Challengers.back());
    }
    /// The kind of the last match that the server has reported.
    BattleStreamState::ELobbyRoom Room = BattleStreamState::ELobbyRoom::None;

    virtual Task<std::optional<BattleStreamState>> GetCurrentState();

    /// Searches for an opponent. The player plays with the active deck.
    Task<Result> Request();
    Task<Result> RequestScenario(int scenarioId, bool pvp);
    Task<Result> RequestFriendlyMatch(int userId);
    Task<Result> RequestDraftMatch();
    /// False when there is no search, or when the challenge has already been accepted.
    Task<std::optional<bool>> CancelRequest();

    Task<Result> AcceptFriendlyMatch(int userId);
    void DeclineFriendlyMatch(int userId);

protected:
    BattleMakerChannel(QString address, QString name);
    void OnStartConnection() override;

private:
    void Forget(int friendId);
    void EndChallengeOf(int friendId);
    void FollowMatch(BattleStreamState::ELobbyRoom room);

    std::vector<int> m_Challengers;
};

}
