/*
 * Keeps a local simulation of a battle in step with the moderator. A player's action runs on the
 * local battle first and goes to the moderator afterwards, while messages from the moderator pass
 * through Subscribe and Follow into the same Battle. UpdateState asks for the full state, which
 * arrives as a separate message and is matched to the oldest waiting request. Listeners may
 * dispose of the interactor in the middle of a step, so the object must be owned by a shared_ptr,
 * and IsGone is asked again after a simulation.
 */
#include "Interactor/BattleEngineInteractor.h"

#include "Exceptions.h"
#include "Json.h"
#include "Log.h"
#include "Rules/PlayerPossibleActions.h"

using namespace OlvexApp;
using namespace Qt::StringLiterals;

namespace BattleEngine {

namespace {

const QString NotStarted = u"The battle has not started yet."_s;

template <class Request>
QString RequestText(const Request& request)
{
    // Uses default options and not HubJson, because this text goes into error messages and not to
    // the moderator.
    return QString::fromUtf8(ToJson(request, {}));
}

/// Runs one step of a battle. Returns the error message of the step, or the text of its exception.
template <class Step>
QString FailureOf(Step step)
{
    try {
        return step();
    } catch (...) {
        return Log::CurrentExceptionText();
    }
}

// These coroutines must not use the interactor, which may be destroyed while they wait.

Task<QString> Answer(QString text) { co_return text; }

// An empty answer means success. What the call returns is dropped, but its exception reaches
// whoever awaits the answer.
Task<QString> AnswerAfter(Task<RawJson> call)
{
    co_await std::move(call);
    co_return {};
}

/// Returns the refusal to the player, even if the call to the moderator fails.
Task<QString> RefuseAfter(Task<RawJson> call, QString refusal)
{
    try {
        co_await std::move(call);
    } catch (...) {
        Log::CurrentException();
    }
    co_return refusal;
}

// Completes the request only on failure. After a successful call the request goes on waiting,
// because the state itself comes with the StartMatch message.
template <class T>
Task<> FailUnlessConnected(Task<RawJson> call, TaskSource<T> completion)
{
    try {
        if (FromJson<MatchStartResult>(co_await std::move(call), HubJson) == MatchStartResult::Failed)
            throw Exception(u"Failed to connect!"_s);
    } catch (...) {
        completion.SetError(std::current_exception());
    }
}

}

BattleEngineInteractor::BattleEngineInteractor(QUuid battleId, int playerId,
                                               IBattleModeratorGateway& moderatorGateway,
                                               std::shared_ptr<IEventPublisher> eventPublisher)
    : m_BattleId(battleId),
      m_PlayerId(playerId),
      m_ModeratorGateway(moderatorGateway),
      m_EventPublisher(std::move(eventPublisher))
{
    // A broken connection ends the waiting requests, whose answers would otherwise be mixed up
    // with those to later ones.
    m_ModeratorGateway.ConnectionInterrupted().Add({this, &BattleEngineInteractor::DropUpdateRequests});

    Subscribe(u"StartMatch"_s, [this](const RawJson& state) { ReceiveFullState(state); });
    FollowOpponent(u"DeployCard"_s, u"Card Deploy"_s, &Battle::TryDeployACard);
    FollowOpponent(u"PassTheBall"_s, u"Pass Action"_s, &Battle::TryPassTheBall);
    FollowOpponent(u"MoveCard"_s, u"Move Card Action"_s, &Battle::TryMoveCard);
    FollowOpponent(u"UseCard"_s, u"Use Card Action"_s, &Battle::TryUseCard);
    FollowModerator(u"UpdateBattleFlow"_s, &Battle::UpdateFlow);
    // TryEndPlayerTurn gives a plain bool without an error message, so it doesn't fit
    // FollowOpponent and the failure text is put together here.
    Follow<EndTurnRequestDto>(u"EndPlayerTurn"_s, [](Battle& battle, const EndTurnRequestDto& request) {
        if (battle.TryEndPlayerTurn(request)) return QString();
        return "Ending Opponent Turn Error\r\nReceived request: "_L1 + RequestText(request);
    });
    FollowModerator(u"TurnTimeout"_s, &Battle::PlayerTimeoutCurrentPlayerTurnSimulation);
    FollowModerator(u"RoundStart"_s, &Battle::RoundStart);
    FollowModerator(u"RunDuel"_s, &Battle::PlayerCreateDuelSimulation);
    FollowModerator(u"RoundEnd"_s, &Battle::RoundEnd);
    // Subscribes directly and not through Follow, so the order is obeyed even when no battle has
    // been loaded yet.
    Subscribe(u"ForceReconnect"_s, [this](const RawJson&) { m_StateResetForced.Raise(); });
    FollowModerator(u"BattleFinish"_s, &Battle::FinishTheBattle);
}

void BattleEngineInteractor::Dispose()
{
    // Comes first, so that code woken by the steps below already finds the interactor gone.
    EndLife();
    m_Subscriptions.clear();
    // The exchange empties the member before the first cancellation, so code that runs on a
    // cancellation can't disturb this loop.
    for (const UpdateRequest& request : std::exchange(m_UpdateRequests, {})) request.Completion.Cancel();
}

// The full state

Task<std::shared_ptr<BattleReconnectDto>> BattleEngineInteractor::UpdateState(ConnectReason reason)
{
    const UpdateRequest request{reason, {}};
    // After `Dispose` no answer can come, so the request's task is cancelled at once.
    if (IsGone()) return request.Completion.GetTask();

    // Queued before the call goes out, because the state may arrive before the call returns.
    m_UpdateRequests.push_back(request);
    FireAndForget(
        FailUnlessConnected(Invoke(u"Connect"_s, ConnectRequestDto(m_PlayerId, reason)), request.Completion));
    return request.Completion.GetTask();
}

void BattleEngineInteractor::ReceiveFullState(const RawJson& payload)
{
    // Drops requests whose call has failed.
    std::erase_if(m_UpdateRequests, [](const UpdateRequest& request) { return request.Completion.IsDone(); });
    // A state nobody asked for must not replace the running battle.
    if (m_UpdateRequests.empty()) {
        throw InvalidOperationException(
            u"[BattleInteractor] Update state response received but no matching request is known."_s);
    }
    // States answer requests in the order of asking. With a StateChecking request queued before
    // another one, the first state only completes the check, and the second one starts the battle
    // anew. The request leaves the queue before it is completed, so code that runs on completion
    // may ask again.
    const UpdateRequest request = m_UpdateRequests.front();
    m_UpdateRequests.pop_front();

    FullState state;
    std::exception_ptr failure;
    try {
        state = std::make_shared<BattleReconnectDto>(FromJson<BattleReconnectDto>(payload, HubJson));
        // A check only hands the state to its caller and leaves the local battle as it is.
        if (request.Reason != ConnectReason::StateChecking) StartFrom(*state);
    } catch (...) {
        failure = std::current_exception();
    }
    // Completion stands outside the try block, so an exception from SetResult is not answered with
    // SetError on the same request.
    if (failure)
        request.Completion.SetError(failure);
    else
        request.Completion.SetResult(state);
}

void BattleEngineInteractor::StartFrom(const BattleReconnectDto& state)
{
    m_Battle = std::make_shared<Battle>(state, m_EventPublisher);
    const auto [me, opponent] = m_Battle->GetPlayers();
    // These pointers point at a player but share ownership of the whole Battle. Whoever still
    // holds an old PlayerPossibleActions keeps its battle alive after a new state has replaced it.
    m_Player =
        std::make_shared<PlayerPossibleActions>(std::shared_ptr<const BattleEngine::Player>(m_Battle, &me));
    m_Opponent = std::make_shared<PlayerPossibleActions>(
        std::shared_ptr<const BattleEngine::Player>(m_Battle, &opponent));
}

/// A state that arrives after a lost connection doesn't answer the requests from before.
void BattleEngineInteractor::DropUpdateRequests()
{
    for (const UpdateRequest& request : std::exchange(m_UpdateRequests, {})) {
        // A check is merely given up, while a request meant to load the battle has to tell its
        // caller why nothing came.
        if (request.Reason == ConnectReason::StateChecking)
            request.Completion.Cancel();
        else
            request.Completion.SetError(
                Exception(u"The connection broke before the state of the battle came."_s));
    }
}

std::shared_ptr<BattleReconnectDto> BattleEngineInteractor::GetLocalBattleState() const
{
    // Null until the first state has started a battle.
    if (!m_Battle) return nullptr;
    const auto mode = m_Player->TeamId() == TeamId::B ? BattleEngineMode::PlayerB : BattleEngineMode::PlayerA;
    return std::make_shared<BattleReconnectDto>(m_Battle->ToPlayerDto(m_PlayerId, mode));
}

// What the moderator says

template <class Handler>
void BattleEngineInteractor::Subscribe(const QString& message, Handler handler)
{
    m_Subscriptions.push_back(m_ModeratorGateway.On(message, [this, handler](const RawJson& payload) {
        if (IsGone()) return;
        // The owner may release the interactor, and so this subscription, while the handler runs.
        const auto alive = weak_from_this().lock();
        // The handler is a capture of this lambda, which dies when Dispose clears the
        // subscriptions, so a copy on the stack is run.
        const auto running = handler;
        running(payload);
    }));
}

template <class Step>
QString BattleEngineInteractor::Simulate(Step step)
{
    // The local pointer keeps this battle alive to the end of the step, even if a listener causes
    // m_Battle to be replaced or released.
    const auto battle = m_Battle;
    const QString failure = FailureOf([&] { return step(*battle); });
    // An empty text means success. Anything else is both raised to listeners and returned to the
    // caller.
    if (!failure.isEmpty()) m_ActionSimulationFailed.Raise(failure);
    return failure;
}

template <class Request, class Step>
void BattleEngineInteractor::Follow(const QString& message, Step step)
{
    Subscribe(message, [this, step](const RawJson& payload) {
        // Messages before the first state can be ignored, because the state contains their changes.
        if (!m_Battle) return;
        // The payload is parsed inside the step, so a malformed message is reported like any other
        // failed simulation.
        Simulate([&](Battle& battle) { return step(battle, FromJson<Request>(payload, HubJson)); });
    });
}

template <class Request, class Result>
void BattleEngineInteractor::FollowModerator(const QString& message,
                                             Result (Battle::*decision)(const Request&))
{
    // The result of the decision is ignored, so only an exception counts as a failure here.
    Follow<Request>(message, [decision](Battle& battle, const Request& request) {
        (battle.*decision)(request);
        return QString();
    });
}

template <class Request, class Result>
void BattleEngineInteractor::FollowOpponent(const QString& message, const QString& actionName,
                                            Result (Battle::*action)(const Request&))
{
    const QString failure = u"Unable to Simulate Opponent %1: "_s.arg(actionName);
    Follow<Request>(message, [action, failure](Battle& battle, const Request& request) {
        BattleEngine::Player& opponent = battle.GetPlayers().second;
        // The action is simulated only if it was issued by the opponent, the second of the two
        // players.
        if (request.IssuerPlayerId != opponent.PlayerId())
            return failure + "player id dont match.\r\n"_L1 + RequestText(request);

        // The opponent's hand is hidden here, so the card has to be made known before the action
        // looks for it. Only a deploy request carries the card's information, hence the choice at
        // compile time.
        if constexpr (std::is_same_v<Request, DeployCardRequestDto>) opponent.RevealHandCard(request);
        const Result result = (battle.*action)(request);
        return result.Success ? QString()
                              : failure + result.ErrorMessage() + "\r\n"_L1 + RequestText(request);
    });
}

// What the player does

Task<QString> BattleEngineInteractor::DeployCard(int cardId, SlotId slotId)
{
    return Act(u"DeployCard"_s, RecordedCommandType::DeployCard,
               DeployCardRequestDto(m_PlayerId, cardId, slotId), &Battle::TryDeployACard);
}

Task<QString> BattleEngineInteractor::PassBall(int receiverCardId)
{
    return Act(u"PassTheBall"_s, RecordedCommandType::PassTheBall,
               PassTheBallRequestDto(m_PlayerId, receiverCardId), &Battle::TryPassTheBall);
}

Task<QString> BattleEngineInteractor::MoveCard(int cardId, SlotId slotId)
{
    return Act(u"MoveCard"_s, RecordedCommandType::MoveCard, MoveCardRequestDto(m_PlayerId, cardId, slotId),
               &Battle::TryMoveCard);
}

Task<QString> BattleEngineInteractor::UseCard(int cardId)
{
    return Act(u"UseCard"_s, RecordedCommandType::UseCard, UseCardRequestDto(m_PlayerId, cardId),
               &Battle::TryUseCard);
}

// Shared path of the four card and ball actions. The action is simulated at once, and the
// moderator hears of it either way: an accepted one is sent under its own method, a refused one as
// ClientRejectedCommand with its type and reason. If the simulation throws, nothing is sent.
template <class Request, class Result>
Task<QString> BattleEngineInteractor::Act(const QString& method, RecordedCommandType commandType,
                                          const Request& request, Result (Battle::*action)(const Request&))
{
    if (IsGone()) return Answer({});
    if (!m_Battle) return Answer(NotStarted);

    const auto alive = weak_from_this().lock();
    Result result;
    // The step reports no failure of its own, so a refusal by the rules doesn't raise
    // m_ActionSimulationFailed. Only an exception does.
    const QString failure = Simulate([&](Battle& battle) {
        result = (battle.*action)(request);
        return QString();
    });
    if (!failure.isEmpty()) return Answer(failure);
    const QString refusal = result.Success ? QString() : result.ErrorMessage();
    // If a listener has disposed of the battle, it is loaded again, without the action.
    if (IsGone()) return Answer(refusal);
    if (result.Success) return AnswerAfter(Invoke(method, request));
    return RefuseAfter(Invoke(u"ClientRejectedCommand"_s, request, commandType, refusal), refusal);
}

Task<QString> BattleEngineInteractor::EndTurn()
{
    if (IsGone()) return Answer({});
    if (!m_Battle) return Answer(NotStarted);

    const Permissions& permissions = m_Battle->GetPlayers().first.Permissions();
    if (!permissions.HasEndTurnPermission())
        return Answer("Right now this player cannot end their turn\r\n\t"_L1 + permissions.ToString());

    // Keeps the interactor alive while listeners run, since the members are used again after the
    // simulation.
    const auto alive = weak_from_this().lock();
    // The turn number is read before the simulation, so the request names the turn being ended
    // even if ending it changes the flow.
    const EndTurnRequestDto request(m_PlayerId, m_Battle->CurrentFlow().CurrentTurnNumber());
    bool hasEnded = false;
    const QString failure = Simulate([&](Battle& battle) {
        hasEnded = battle.TryEndPlayerTurn(request);
        return QString();
    });
    if (!failure.isEmpty()) return Answer(failure);
    if (!hasEnded) return Answer(u"Could not end the turn."_s);
    if (IsGone()) return Answer({});
    return AnswerAfter(Invoke(u"EndPlayerTurn"_s, request));
}

// Nothing is simulated here: the local battle stays unchanged, and the request goes straight to
// the moderator once the permission is confirmed.
Task<QString> BattleEngineInteractor::Surrender()
{
    if (IsGone()) return Answer({});
    if (!m_Battle) return Answer(NotStarted);

    const Permissions& permissions = m_Battle->GetPlayers().first.Permissions();
    if (!permissions.HasSurrenderPermission())
        return Answer("Right now this player cannot surrender the game\r\n\t"_L1 + permissions.ToString());
    return AnswerAfter(Invoke(u"Surrender"_s, SurrenderRequestDto(m_PlayerId)));
}

// Each argument is converted to JSON on its own, and the battle's id goes before them all. A
// refused deployment thus sends four values: the id, the request, the command type and the
// refusal.
template <class... Args>
Task<RawJson> BattleEngineInteractor::Invoke(const QString& method, const Args&... args)
{
    return m_ModeratorGateway.InvokeAsync(
        method, {RawJson(ToJson(m_BattleId, HubJson)), RawJson(ToJson(args, HubJson))...});
}

}
