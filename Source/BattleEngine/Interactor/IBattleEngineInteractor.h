#pragma once

#include "Contracts/BattleReconnectDto.h"
#include "Event.h"
#include "Rules/IPlayerPossibleActions.h"
#include "Task.h"

namespace BattleEngine {

/// The client's handle on one running battle.
///
/// An action changes the local battle, and announces it, inside the call. The task ends when the moderator
/// has received it. Its result is the reason of a refusal, or an empty text.
class IBattleEngineInteractor
{
public:
    virtual ~IBattleEngineInteractor() = default;
    /// Stops sending and receiving messages, and cancels the tasks that still wait for a state.
    virtual void Dispose() = 0;

    /// Raised with the reason when the local battle couldn't repeat what the moderator has done, or when an
    /// action of the player broke off. The listener has to load the state again.
    virtual OlvexApp::Event<QString>& ActionSimulationFailed() = 0;
    /// The moderator orders the client to load the state again.
    virtual OlvexApp::Event<>& StateResetForced() = 0;

    /// None before the first state has come. A screen may keep them longer than the battle is played.
    virtual std::shared_ptr<IPlayerPossibleActions> Player() const = 0;
    virtual std::shared_ptr<IPlayerPossibleActions> Opponent() const = 0;
    /// The id of the ball's carrier while no card holds it.
    virtual int BallIdleCarrierId() const = 0;

    /// Loads the moderator's state, and replaces the local battle with it. With
    /// `ConnectReason::StateChecking`, the local battle stays as it is.
    virtual OlvexApp::Task<std::shared_ptr<BattleReconnectDto>> UpdateState(ConnectReason reason) = 0;

    virtual OlvexApp::Task<QString> DeployCard(int cardId, SlotId slotId) = 0;
    virtual OlvexApp::Task<QString> PassBall(int receiverCardId) = 0;
    /// Onto another card this is a swap.
    virtual OlvexApp::Task<QString> MoveCard(int cardId, SlotId slotId) = 0;
    virtual OlvexApp::Task<QString> UseCard(int cardId) = 0;
    virtual OlvexApp::Task<QString> EndTurn() = 0;
    /// Only asks the moderator, who then ends the battle.
    virtual OlvexApp::Task<QString> Surrender() = 0;

    /// The local battle as this player may see it, or none.
    virtual std::shared_ptr<BattleReconnectDto> GetLocalBattleState() const = 0;
    /// The local battle in words, or nothing.
    virtual QString GetLocalBattleText() const = 0;
};

}
