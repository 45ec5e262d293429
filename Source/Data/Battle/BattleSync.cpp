#include "Battle/BattleSync.h"

#include "App.h"
#include "DeferredCall.h"
#include "EventHub.h"
#include "Frames.h"
#include "IUserProfile.h"
#include "JsonHelper.h"
#include "Networking/IDialogs.h"
#include "Networking/RemoteConfig.h"
#include "Texts/StringHelper.h"

using namespace BattleEngine;

namespace OlvexApp {

static void Logout()
{
    if (IUserProfile::Current) IUserProfile::Current->Logout(ELogoutFlags::None);
}

/// In seconds.
static int DisconnectTimeout() { return RemoteConfig::GetInt("battle.disconnect-timeout", 10); }

BattleSync::BattleSync(std::shared_ptr<BattleRunnerChannel> runner,
                       std::shared_ptr<IBattleEngineInteractor> interactor, IBattleStage& stage)
    : m_Runner(std::move(runner)),
      m_Stage(stage)
{
    m_Runner->OnStreamStateChanged.Add({this, &BattleSync::OnStreamStateChanged});
    m_Runner->MissedMessageTimedOut().Add({this, &BattleSync::ResetOnMessageMissTimedOut});
    Follow(std::move(interactor));

    // A scenario has no moderator, and no connection that could break.
    if (m_Runner->BattleId().isNull()) return;
    App::OnUpdate.Add({this, &BattleSync::OnUpdate});
    if (m_Runner->EventQueue()->HasResult())
        EndWithResult();
    else if (m_Runner->State() != EState::Connected)
        OnDisconnected();
    else if (m_Runner->HasLostConnection())
        FireAndForget(CatchUp());
}

BattleSync::~BattleSync() { TakeErrorBack(); }

// Loading the battle again

void BattleSync::Follow(std::shared_ptr<IBattleEngineInteractor> interactor)
{
    m_Interactor = std::move(interactor);
    m_Interactor->StateResetForced().Add({this, &BattleSync::OnStateResetForced});
    m_Interactor->ActionSimulationFailed().Add({this, &BattleSync::OnActionSimulationFailed});
}

void BattleSync::OnStateResetForced() { FireAndForget(ResetState(ConnectReason::ModeratorForcedReconnect)); }

void BattleSync::OnActionSimulationFailed(const QString& reason)
{
    const SharedBattleState state = m_Interactor->GetLocalBattleState();
    const QString flow = state ? JsonHelper::Serialize(state->CurrentFlowDto) : QStringLiteral("none");
    Log::Error("[BattleMenu] Could not simulate server sent action on battle engine: " + reason +
               "\nLocalState:" + flow);
    FireAndForget(ResetState(ConnectReason::ClientForcedReconnect));
}

void BattleSync::ResetOnMessageMissTimedOut()
{
    FireAndForget(ResetState(ConnectReason::ClientForcedReconnect));
}

void BattleSync::OnUpdate(double)
{
    if (m_Runner->EventQueue()->HasResult()) return EndWithResult();
    if (m_Runner->WasPlayerAway() && !m_IsResetting) FireAndForget(ResetState(ConnectReason::Reconnect));
}

/// The moderator may forget the battle as soon as it has sent the result. Nothing can be loaded from then on,
/// and the connection doesn't matter.
void BattleSync::EndWithResult()
{
    m_DisconnectTimeout.Stop();
    m_InteractionBlock.reset();
    TakeErrorBack();
    if (m_IsDisconnected) m_Stage.ShowDisconnection(false);
    EndLife();
    const auto queue = m_Runner->EventQueue();
    if (m_Runner->WasPlayerAway() && queue->SkipToResult())
        m_Stage.Setup({m_Interactor->GetLocalBattleState(), m_Interactor, queue});
}

Task<> BattleSync::ResetState(ConnectReason reason)
{
    if (IsGone()) co_return;
    if (m_IsResetting) {
        Log::Warning("[BattleMenu] Is Resetting, ignored state reset for reason: " + EnumName(reason));
        co_return;
    }
    Log::Warning("[BattleMenu] Resetting state for reason: " + EnumName(reason));
    m_IsResetting = true;
    m_InteractionBlock = m_Stage.BlockInteraction();
    try {
        const SharedBattleState state = co_await m_Runner->ResetCurrentBattle(reason);
        Follow(m_Runner->BattleInteractor());
        m_Stage.Setup({state, m_Interactor, m_Runner->EventQueue()});
        TakeErrorBack();
    } catch (const OwnerGone&) {
        throw;
    } catch (...) {
        Log::CurrentException();
        // Without a connection, the battle is loaded when it is back.
        if (CanReload() && IDialogs::Current)
            m_CloseError =
                IDialogs::Current->ShowFinalError(StringHelper::Translate("msg_resyncmatch_failed"), &Logout);
    }
    m_IsResetting = false;
    m_InteractionBlock.reset();
}

void BattleSync::TakeErrorBack() { std::exchange(m_CloseError, {})(); }

// The connection

bool BattleSync::CanReload() const
{
    return !m_IsDisconnected && m_Runner->State() == EState::Connected &&
           !m_Runner->EventQueue()->HasResult();
}

void BattleSync::OnStreamStateChanged(EState, EState state)
{
    m_DisconnectTimeout.Stop();
    if (state == EState::Connected)
        OnConnected();
    else
        OnDisconnected();
}

void BattleSync::OnDisconnected()
{
    m_IsDisconnected = true;
    m_DisconnectStartTime = Frames::RealTime();
    m_DisconnectTimeout =
        DeferredCall::Delayed(App::ProxyComponent(), DisconnectTimeout(), {this, [] { Logout(); }});
    m_Stage.ShowDisconnection(true);
}

void BattleSync::OnConnected()
{
    if (m_IsDisconnected && Frames::RealTime() - m_DisconnectStartTime > DisconnectTimeout()) return Logout();
    m_IsDisconnected = false;
    m_Stage.ShowDisconnection(false);
    FireAndForget(CatchUp());
}

Task<> BattleSync::CatchUp()
{
    try {
        co_await m_Runner->RetryFailedRequests();
    } catch (const Exception& exception) {
        Log::Exception(exception);
    }
    if (m_IsResetting) co_return;

    bool isInSync = false;
    try {
        isInSync = co_await m_Runner->ValidateLocalState();
    } catch (const OperationCancelledException&) {
        // The battle is being loaded again, or the connection broke again: then the next connection brings
        // the next check.
        co_return;
    } catch (const Exception& exception) {
        Log::Exception(exception);
        if (CanReload()) Logout();
        co_return;
    }
    if (!isInSync) co_await ResetState(ConnectReason::Reconnect);
}

}
