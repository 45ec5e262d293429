/*
 * Declares the two-way link between a local Battle and the moderator gateway. Incoming messages
 * are bound by name to steps of the battle, and the player's actions pair a gateway method with
 * the Battle member that plays the same request locally. Both directions share m_Battle, which is
 * null until a first state has been loaded. Local steps are meant to pass through Simulate, which
 * turns a failure into an event and a reason.
 */
#pragma once

#include "Interactor/IBattleEngineInteractor.h"
#include "Interactor/IBattleModeratorGateway.h"
#include "Mortal.h"
#include "Rules/Battle.h"

#include <deque>

namespace BattleEngine {

/// Plays one battle for one player: a local replica follows the moderator's messages, and what the player
/// does there goes to the moderator.
///
/// It is owned by shared pointers. The owner may dispose of it, and release it, in the handler of
/// `ActionSimulationFailed`. So a function that raises an event does nothing afterwards.
class BattleEngineInteractor : public IBattleEngineInteractor,
                               public OlvexApp::Mortal,
                               public std::enable_shared_from_this<BattleEngineInteractor>
{
public:
    // No shared_ptr owns the object yet while this runs, so shared_from_this can't be used in
    // here.
    BattleEngineInteractor(QUuid battleId, int playerId, IBattleModeratorGateway& moderatorGateway,
                           std::shared_ptr<IEventPublisher> eventPublisher);
    // In a destructor the call reaches this class's Dispose, even for a derived object. An owner
    // that disposed earlier makes this the second call, so Dispose has to bear being repeated.
    ~BattleEngineInteractor() override { Dispose(); }
    void Dispose() override;

    OlvexApp::Event<QString>& ActionSimulationFailed() override { return m_ActionSimulationFailed; }
    OlvexApp::Event<>& StateResetForced() override { return m_StateResetForced; }

    std::shared_ptr<IPlayerPossibleActions> Player() const override { return m_Player; }
    std::shared_ptr<IPlayerPossibleActions> Opponent() const override { return m_Opponent; }
    // A constant of the rules, so it can be read before any battle is loaded.
    int BallIdleCarrierId() const override { return Battle::BallIdleCarrierId; }

    OlvexApp::Task<std::shared_ptr<BattleReconnectDto>> UpdateState(ConnectReason reason) override;

    OlvexApp::Task<QString> DeployCard(int cardId, SlotId slotId) override;
    OlvexApp::Task<QString> PassBall(int receiverCardId) override;
    OlvexApp::Task<QString> MoveCard(int cardId, SlotId slotId) override;
    OlvexApp::Task<QString> UseCard(int cardId) override;
    OlvexApp::Task<QString> EndTurn() override;
    OlvexApp::Task<QString> Surrender() override;

    std::shared_ptr<BattleReconnectDto> GetLocalBattleState() const override;
    QString GetLocalBattleText() const override
    {
        // Without a battle this is a null string, which also counts as empty.
        return m_Battle ? m_Battle->Console().Render() : QString();
    }

private:
    using FullState = std::shared_ptr<BattleReconnectDto>;

    // Ties the reason given to one UpdateState call to the source that completes its task. A
    // request that leaves the queue must have its source completed or cancelled, or the caller
    // waits forever.
    struct UpdateRequest
    {
        ConnectReason Reason;
        OlvexApp::TaskSource<FullState> Completion;
    };

    void ReceiveFullState(const OlvexApp::RawJson& payload);
    void StartFrom(const BattleReconnectDto& state);
    void DropUpdateRequests();

    template <class Handler>
    void Subscribe(const QString& message, Handler handler);
    template <class Request, class Step>
    void Follow(const QString& message, Step step);
    template <class Request, class Result>
    void FollowModerator(const QString& message, Result (Battle::*decision)(const Request&));
    template <class Request, class Result>
    void FollowOpponent(const QString& message, const QString& actionName,
                        Result (Battle::*action)(const Request&));

    // The request type is shared by the message and the Battle member, so both sides get the same
    // record.
    template <class Request, class Result>
    OlvexApp::Task<QString> Act(const QString& method, RecordedCommandType commandType,
                                const Request& request, Result (Battle::*action)(const Request&));
    /// Runs a step of the local battle. If it fails, raises `ActionSimulationFailed` and returns the reason.
    template <class Step>
    QString Simulate(Step step);
    template <class... Args>
    OlvexApp::Task<OlvexApp::RawJson> Invoke(const QString& method, const Args&... args);

    const QUuid m_BattleId;
    const int m_PlayerId;
    // Held by reference and not owned, so the gateway must outlive this object.
    IBattleModeratorGateway& m_ModeratorGateway;
    const std::shared_ptr<IEventPublisher> m_EventPublisher;

    std::shared_ptr<Battle> m_Battle;
    std::shared_ptr<IPlayerPossibleActions> m_Player;
    std::shared_ptr<IPlayerPossibleActions> m_Opponent;

    // Messages are delivered for as long as these handles are held. Clearing the list ends the
    // delivery.
    std::vector<IBattleModeratorGateway::Subscription> m_Subscriptions;
    std::deque<UpdateRequest> m_UpdateRequests;

    OlvexApp::Event<QString> m_ActionSimulationFailed;
    OlvexApp::Event<> m_StateResetForced;
};

}
