#include "Battle/BattleRunnerChannel.h"

#include "Account/UserSession.h"
#include "App.h"
#include "Battle/BattleEngineHelper.h"
#include "DeferredCall.h"
#include "EventHub.h"
#include "Frames.h"
#include "Interactor/BattleEngineInteractor.h"
#include "JsonHelper.h"
#include "TutorialFlags.h"

using namespace BattleEngine;

namespace OlvexApp {

namespace {

/// The envelope of each message of the moderator.
struct ServerMessage
{
    int SequenceId = 0;
    RawJson Data;
};
BOOST_DESCRIBE_STRUCT(ServerMessage, (), (SequenceId, Data))

/// The interactor waits for each state, so a broken one is delivered without contents: then the interactor
/// reports the failure.
ServerMessage ReadMessage(const RawJson& content, bool isState)
{
    try {
        return FromJson<ServerMessage>(content, HubJson);
    } catch (const JsonException&) {
        if (!isState) throw;
        return {};
    }
}

}

BattleRunnerChannel::BattleRunnerChannel(QString address, QString name)
    : RealtimeChannel(std::move(name), std::move(address))
{
    OnStreamStateChanged.Add({this, &BattleRunnerChannel::OnStreamStateChange});
    App::OnUpdate.Add({this, &BattleRunnerChannel::NoteAbsence});
}

void BattleRunnerChannel::Dispose()
{
    ReleaseBattle();
    RealtimeChannel::Dispose();
}

// The battle

Task<EStartMatchResult> BattleRunnerChannel::StartMatch(QUuid battleId)
{
    m_BattleId = battleId;
    try {
        m_MatchStart = co_await ResetCurrentBattle(ConnectReason::InitialConnect);
    } catch (const OperationCancelledException&) {
        // Another start has taken the place of this one.
        throw;
    } catch (const Exception& exception) {
        Log::Exception(exception);
        co_return EStartMatchResult::Failed;
    }
    EventHub<MatchStartEvent>::Publish({m_MatchStart, m_Interactor, m_EventQueue});
    co_return EStartMatchResult::Success;
}

Task<SharedBattleState> BattleRunnerChannel::ResetCurrentBattle(ConnectReason reason)
{
    const auto& player = UserSession::Current();
    if (!player) throw OperationCancelledException();
    ReleaseBattle();
    m_HasLostConnection = false;
    m_WasPlayerAway = false;
    m_EventQueue = std::make_shared<BattleEventQueue>();
    SetInteractor(CreateBattleEngineInteractor(m_BattleId, player->Id()));
    co_return co_await LoadState(reason);
}

static Task<> PassOn(Task<SharedBattleState> state, TaskSource<SharedBattleState> receiver)
{
    try {
        receiver.SetResult(co_await std::move(state));
    } catch (...) {
        receiver.SetError(std::current_exception());
    }
}

Task<SharedBattleState> BattleRunnerChannel::LoadState(ConnectReason reason)
{
    const double end = Frames::RealTime() + 10;
    const TaskSource<SharedBattleState> state;
    const auto giveUp = [=, this] {
        if (state.IsDone()) return;
        m_HasLostConnection = true;
        state.SetError(Exception(QStringLiteral("The moderator hasn't sent the state of the battle.")));
    };
    DeferredCall::WaitUntil(App::ProxyComponent(), [end] { return Frames::RealTime() >= end; },
                            {this, giveUp});
    FireAndForget(PassOn(m_Interactor->UpdateState(reason), state));
    return state.GetTask();
}

void BattleRunnerChannel::ReleaseBattle()
{
    m_FailedRequests.clear();
    m_Messages.AwaitState();
    if (m_EventQueue) m_EventQueue->Dispose();
    if (m_Interactor) m_Interactor->Dispose();
}

void BattleRunnerChannel::SetInteractor(std::shared_ptr<IBattleEngineInteractor> interactor)
{
    m_Interactor = std::move(interactor);
}

std::shared_ptr<IBattleEngineInteractor> BattleRunnerChannel::CreateBattleEngineInteractor(QUuid matchId,
                                                                                           int playerId)
{
    return std::make_shared<BattleEngineInteractor>(matchId, playerId, *this,
                                                    std::make_shared<BattleEngineEventRelay>());
}

Task<bool> BattleRunnerChannel::ValidateLocalState()
{
    if (TutorialFlags::Running) co_return true;
    // However long the moderator takes for its answer, the match goes on meanwhile.
    const SharedBattleState moderators = co_await m_Interactor->UpdateState(ConnectReason::StateChecking);
    // The state has come in its turn, so no message before it is missing.
    m_HasLostConnection = false;
    const SharedBattleState own = m_Interactor->GetLocalBattleState();
    if (!own) co_return false;
    // Only the moderator knows the rewards.
    own->PlayerReconnectDtoA.BattleRewardPrediction = moderators->PlayerReconnectDtoA.BattleRewardPrediction;
    own->PlayerReconnectDtoB.BattleRewardPrediction = moderators->PlayerReconnectDtoB.BattleRewardPrediction;
    co_return ToJson(*own, {}) == ToJson(*moderators, {});
}

// The connection

void BattleRunnerChannel::OnStreamStateChange(EState previous, EState state)
{
    if (state != EState::Connected) m_HasLostConnection = true;
    if (previous == EState::Reconnecting && state == EState::Connected) m_ConnectionInterrupted.Raise();
}

void BattleRunnerChannel::NoteAbsence(double secondsSinceLastFrame)
{
    constexpr double longestGlance = 10;
    const double stoodStill = secondsSinceLastFrame - Frames::DeltaTime();
    if (stoodStill > longestGlance) m_WasPlayerAway = true;
}

BattleRunnerChannel::Subscription BattleRunnerChannel::On(const QString& method, MessageHandler handler)
{
    const bool isState = method == "StartMatch";
    const bool isResult = method == "BattleFinish";
    const auto subscriber = std::make_shared<MessageHandler>(std::move(handler));
    const auto receive = [this, isState, isResult,
                          subscriber = std::weak_ptr(subscriber)](const RawJson& content) {
        // The handler may release the last pointer to this channel.
        const auto alive = weak_from_this().lock();
        const ServerMessage message = ReadMessage(content, isState);
        const auto handle = [subscriber, data = message.Data] {
            if (const auto shared = subscriber.lock()) (*shared)(data);
        };
        if (isState)
            m_Messages.ReceiveState(message.SequenceId, handle);
        else if (isResult && HasLostConnection())
            m_Messages.ReceiveResult(message.SequenceId, handle);
        else
            m_Messages.Receive(message.SequenceId, handle);
    };
    using Both = std::pair<Subscription, Subscription>;
    return std::make_shared<Both>(subscriber, Subscribe(method, receive));
}

Task<RawJson> BattleRunnerChannel::InvokeAsync(QString method, Args args)
{
    const Task<RawJson> call = RealtimeChannel::InvokeAsync(method, args);
    const bool wasSent = !call.IsFailed();
    if (!wasSent && method != "Connect") m_FailedRequests.push_back({method, args});
    return call;
}

Task<> BattleRunnerChannel::RetryFailedRequests()
{
    while (!m_FailedRequests.empty()) {
        const FailedRequest request = std::move(m_FailedRequests.front());
        m_FailedRequests.pop_front();
        Log::Trace(QStringLiteral("[BattleRunner] Try sending failed request: %1 args: %2")
                       .arg(request.Method, JsonHelper::Serialize(request.Arguments)));
        co_await RealtimeChannel::InvokeAsync(request.Method, request.Arguments);
    }
}

// The player's actions

std::shared_ptr<IPlayerPossibleActions> BattleRunnerChannel::Player() const
{
    return m_Interactor ? m_Interactor->Player() : nullptr;
}

std::shared_ptr<IPlayerPossibleActions> BattleRunnerChannel::Opponent() const
{
    return m_Interactor ? m_Interactor->Opponent() : nullptr;
}

SlotId BattleRunnerChannel::ToSlotId(EMatchSlot slot) const
{
    return BattleEngineHelper::ToSlotId(slot, Player()->TeamId());
}

int BattleRunnerChannel::CardOn(EMatchSlot slot) const
{
    const std::optional<int> card = Player()->GetDeployedCardId(ToSlotId(slot));
    if (!card) throw InvalidOperationException(QStringLiteral("No card stands at %1.").arg(EnumName(slot)));
    return *card;
}

/// `action` returns the reason of a refusal, or an empty text.
static Task<bool> IsAccepted(Task<QString> action, QString name, QString details = {})
{
    const QString refusal = co_await std::move(action);
    if (refusal.isEmpty()) co_return true;
    Log::Error(QStringLiteral("[BattleRunner] %1 action failed: %2%3").arg(name, refusal, details));
    co_return false;
}

Task<bool> BattleRunnerChannel::DeployCard(int cardId, EMatchSlot slot)
{
    if (!Player()) co_return false;
    const SlotId slotId = ToSlotId(slot);
    co_return co_await IsAccepted(m_Interactor->DeployCard(cardId, slotId), "DeployCard",
                                  QStringLiteral("\n{\"id\":%1,\"slot\":%2,\"slotId\":%3}")
                                      .arg(cardId)
                                      .arg(int(slot))
                                      .arg(int(slotId)));
}

Task<bool> BattleRunnerChannel::SwapSlots(EMatchSlot from, EMatchSlot to)
{
    if (!Player()) co_return false;
    co_return co_await IsAccepted(m_Interactor->MoveCard(CardOn(from), ToSlotId(to)), "MoveCard");
}

Task<bool> BattleRunnerChannel::PassBall(EMatchSlot slot)
{
    if (!Player()) co_return false;
    co_return co_await IsAccepted(m_Interactor->PassBall(CardOn(slot)), "PassBall");
}

Task<bool> BattleRunnerChannel::UseAbility(EMatchSlot slot)
{
    if (!Player()) co_return false;
    co_return co_await IsAccepted(m_Interactor->UseCard(CardOn(slot)), "UseAbility");
}

Task<> BattleRunnerChannel::EndTurn()
{
    if (m_Interactor) co_await m_Interactor->EndTurn();
}

Task<> BattleRunnerChannel::Surrender()
{
    if (m_Interactor) co_await m_Interactor->Surrender();
}

}
