#pragma once

#include "Battle/BattleEventQueue.h"
#include "Battle/BattleVocabulary.h"
#include "Battle/MessageSequence.h"
#include "Interactor/IBattleEngineInteractor.h"
#include "Realtime/RealtimeChannel.h"

#include <QUuid>

namespace OlvexApp {

enum class EStartMatchResult
{
    Failed,
    Success
};

using SharedBattleState = std::shared_ptr<BattleEngine::BattleReconnectDto>;

/// A battle is ready to be shown.
struct MatchStartEvent
{
    SharedBattleState InitData;
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> Battle;
    std::shared_ptr<BattleEventQueue> EventQueue;
};

/// The connection to the moderator of the player's battles. It keeps the moderator's messages in order, and
/// converts the player's actions for the engine. A refused action returns false.
class BattleRunnerChannel : public RealtimeChannel,
                            public BattleEngine::IBattleModeratorGateway,
                            public std::enable_shared_from_this<BattleRunnerChannel>
{
public:
    using Subscription = RealtimeChannel::Subscription;
    using MessageHandler = RealtimeChannel::MessageHandler;

    explicit BattleRunnerChannel(QString address, QString name = QStringLiteral("BattleRunner"));
    ~BattleRunnerChannel() override { BattleRunnerChannel::Dispose(); }
    void Dispose() override;

    /// Joins a battle, new or under way, and announces it with a `MatchStartEvent`.
    Task<EStartMatchResult> StartMatch(QUuid battleId);
    /// Loads the battle again, with another interactor and event queue.
    Task<SharedBattleState> ResetCurrentBattle(BattleEngine::ConnectReason reason);
    /// Whether the local state of the battle equals the moderator's.
    Task<bool> ValidateLocalState();
    /// A place for a check by developers of the rules. It checks nothing, and nothing calls it yet.
    static Task<bool> DevValidateLocalState() { co_return true; }
    /// Sends the player's actions that couldn't be sent without a connection.
    Task<> RetryFailedRequests();

    /// Messages of the moderator may be lost: there is no connection, or it has broken since the battle was
    /// loaded, and the state hasn't been checked yet. On a new connection, the moderator sends nothing before
    /// the client has asked for the state.
    bool HasLostConnection() const { return m_HasLostConnection || State() != EState::Connected; }

    /// The game has stood still since the battle was loaded, for longer than a glance at another window. To
    /// show everything that has happened meanwhile would take as long again.
    bool WasPlayerAway() const { return m_WasPlayerAway; }

    /// A message is missing: the battle has to be loaded again.
    Event<>& MissedMessageTimedOut() { return m_Messages.MissedMessageTimedOut; }

    const QUuid& BattleId() const { return m_BattleId; }
    /// The state with which the player joined.
    const SharedBattleState& MatchStart() const { return m_MatchStart; }
    const std::shared_ptr<BattleEngine::IBattleEngineInteractor>& BattleInteractor() const
    {
        return m_Interactor;
    }
    const std::shared_ptr<BattleEventQueue>& EventQueue() const { return m_EventQueue; }
    /// Null while no battle is loaded. Every action is refused then.
    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Player() const;
    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Opponent() const;

    virtual Task<bool> DeployCard(int cardId, EMatchSlot slot);
    /// The card may also go to an empty slot.
    virtual Task<bool> SwapSlots(EMatchSlot from, EMatchSlot to);
    virtual Task<bool> PassBall(EMatchSlot slot);
    Task<bool> UseAbility(EMatchSlot slot);
    Task<> EndTurn();
    Task<> Surrender();

    // For the interactor

    Event<>& ConnectionInterrupted() override { return m_ConnectionInterrupted; }
    Subscription On(const QString& method, MessageHandler handler) override;
    Task<RawJson> InvokeAsync(QString method, Args args) override;

protected:
    virtual std::shared_ptr<BattleEngine::IBattleEngineInteractor> CreateBattleEngineInteractor(QUuid matchId,
                                                                                                int playerId);

    // For battles that no moderator starts

    void SetInteractor(std::shared_ptr<BattleEngine::IBattleEngineInteractor> interactor);
    void SetMatchStart(SharedBattleState state) { m_MatchStart = std::move(state); }

private:
    struct FailedRequest
    {
        QString Method;
        Args Arguments;
    };

    void ReleaseBattle();
    /// Fails if the moderator doesn't send the state in time. That counts as a lost connection.
    Task<SharedBattleState> LoadState(BattleEngine::ConnectReason reason);
    void OnStreamStateChange(EState previous, EState state);
    void NoteAbsence(double secondsSinceLastFrame);
    BattleEngine::SlotId ToSlotId(EMatchSlot slot) const;
    int CardOn(EMatchSlot slot) const;

    QUuid m_BattleId;
    SharedBattleState m_MatchStart;
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> m_Interactor;
    std::shared_ptr<BattleEventQueue> m_EventQueue;
    MessageSequence m_Messages;
    bool m_HasLostConnection = false;
    bool m_WasPlayerAway = false;
    std::deque<FailedRequest> m_FailedRequests;
    Event<> m_ConnectionInterrupted;
};

}
