#pragma once

#include "Battle/BattleRunnerChannel.h"
#include "Battle/IBattleStage.h"
#include "Routine.h"

namespace OlvexApp {

/// Keeps the battle on the screen equal to the moderator's, until the result has come. Whenever something
/// went wrong, or the player was away for long, the battle is loaded again. When the connection stays lost
/// for too long, the player is logged out.
class BattleSync : public Mortal
{
public:
    /// `stage` shows the battle of `interactor`.
    BattleSync(std::shared_ptr<BattleRunnerChannel> runner,
               std::shared_ptr<BattleEngine::IBattleEngineInteractor> interactor, IBattleStage& stage);
    ~BattleSync();

    Task<> ResetState(BattleEngine::ConnectReason reason);

private:
    using EState = RealtimeChannel::EState;

    void Follow(std::shared_ptr<BattleEngine::IBattleEngineInteractor> interactor);
    /// Closes the error of a failed attempt: the battle is loaded again, or over.
    void TakeErrorBack();
    void OnStateResetForced();
    void OnActionSimulationFailed(const QString& reason);
    void ResetOnMessageMissTimedOut();
    void OnUpdate(double);
    void EndWithResult();

    void OnStreamStateChanged(EState previous, EState state);
    void OnDisconnected();
    void OnConnected();
    Task<> CatchUp();
    /// False while the connection is lost, and once the result has come.
    bool CanReload() const;

    const std::shared_ptr<BattleRunnerChannel> m_Runner;
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> m_Interactor;
    IBattleStage& m_Stage;
    bool m_IsResetting = false;
    std::shared_ptr<const void> m_InteractionBlock;
    /// Closes the error that a failed attempt has shown.
    Handler<> m_CloseError;

    bool m_IsDisconnected = false;
    double m_DisconnectStartTime = 0;
    RoutineHandle m_DisconnectTimeout;
};

}
