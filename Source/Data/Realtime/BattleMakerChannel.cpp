#include "Realtime/BattleMakerChannel.h"

#include "Dispatcher.h"
#include "EventHub.h"
#include "Networking/RemoteAddress.h"

namespace OlvexApp {

using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

BattleMakerChannel::BattleMakerChannel(QString name)
    : BattleMakerChannel(RemoteAddress::BattleStream(), std::move(name))
{}

BattleMakerChannel::BattleMakerChannel(QString address, QString name)
    : RealtimeChannel(std::move(name), std::move(address))
{
    OnStreamStateChanged.Add({this, &BattleMakerChannel::OnStreamStateChange});
}

void BattleMakerChannel::OnStartConnection()
{
    On<int>("FriendlyMatchRequested", [this](int id) {
        Forget(id);
        m_Challengers.push_back(id);
        Publish(FriendlyMatchRequestedEvent{id});
    });
    On<int>("FriendlyMatchCancelled", [this](int id) {
        Forget(id);
        Publish(FriendlyMatchCancelledEvent{id});
    });
    On<int>("FriendlyMatchAccepted", [](int id) { Publish(FriendlyMatchAcceptedEvent{id}); });
    On<int>("FriendlyMatchDeclined", [](int id) { Publish(FriendlyMatchDeclinedEvent{id}); });
    On<int>("FriendlyMatchTimedOut", [this](int id) {
        Forget(id);
        Publish(FriendlyMatchTimeOutEvent{id});
    });
    On("RequestSearchRangeExceeded", [] { Publish(MatchSearchRangeExceededEvent()); });
    On<MatchOverviewEvent>("MatchPrepared", [this](const MatchOverviewEvent& match) {
        Room = match.Room;
        Publish(match);
    });
    On<MatchMakeDispatchFailed>("DispatchFailed", &Publish<MatchMakeDispatchFailed>);
}

// Challenges

void BattleMakerChannel::Forget(int friendId)
{
    std::erase(m_Challengers, friendId);
    std::erase(m_UnconfirmedChallengers, friendId);
}

void BattleMakerChannel::OnStreamStateChange(EState, EState current)
{
    if (current != EState::Connected) m_UnconfirmedChallengers = m_Challengers;
}

/// After a reconnection the server repeats the open challenges before it answers a call. All others are over.
void BattleMakerChannel::WithdrawUnconfirmed()
{
    for (const int friendId : std::exchange(m_UnconfirmedChallengers, {})) {
        Forget(friendId);
        Publish(FriendlyMatchCancelledEvent{friendId});
    }
}

// Calls

/// Ends when the messages that have come until now are handled. If the dispatcher drops its queue first, the
/// caller is cancelled.
static Task<> MessagesHeard()
{
    const TaskSource<> turn;
    Dispatcher::MainThread(QStringLiteral("Answer"), [turn] { turn.SetResult(); });
    return turn.GetTask();
}

/// Returns the answer only after the messages that came before it are handled.
template <class T>
static Task<T> HearInTurn(Task<T> call, Handler<> whenAnswered)
{
    const T answer = co_await std::move(call);
    co_await MessagesHeard();
    if (answer) whenAnswered();
    co_return answer;
}

template <class T, class... V>
Task<std::optional<T>> BattleMakerChannel::Ask(QString method, const V&... values)
{
    return HearInTurn(TryInvokeAsync<std::optional<T>>(method, values...),
                      {this, &BattleMakerChannel::WithdrawUnconfirmed});
}

Task<std::optional<BattleStreamState>> BattleMakerChannel::GetCurrentState()
{
    const auto state = co_await Ask<BattleStreamState>("GetCurrentState");
    if (state) Room = state->Room;
    co_return state;
}

Task<BattleMakerChannel::Result> BattleMakerChannel::Request()
{
    return Ask<MatchMakeRequestResult>("Request");
}

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestScenario(int scenarioId, bool pvp)
{
    return Ask<MatchMakeRequestResult>("RequestScenario", scenarioId, pvp);
}

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestFriendlyMatch(int userId)
{
    const Result result = co_await Ask<MatchMakeRequestResult>("RequestFriendlyMatch", userId);
    if (result && result->Status == EStatus::Success) EndChallengeOf(userId);
    co_return result;
}

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestDraftMatch()
{
    return Ask<MatchMakeRequestResult>("RequestDraftMatch");
}

Task<std::optional<bool>> BattleMakerChannel::CancelRequest() { return AskAsync<bool>("CancelRequest"); }

Task<BattleMakerChannel::Result> BattleMakerChannel::AcceptFriendlyMatch(int userId)
{
    const Result result = co_await Ask<MatchMakeRequestResult>("AcceptFriendlyMatch", userId);
    const bool isOver = result && (result->Status == EStatus::Success || result->Status == EStatus::Failed);
    if (isOver) EndChallengeOf(userId);
    co_return result;
}

/// The friend's challenge has been answered: forgets it, and notifies the screens.
void BattleMakerChannel::EndChallengeOf(int friendId)
{
    Forget(friendId);
    Publish(FriendlyMatchAnsweredEvent{friendId});
}

void BattleMakerChannel::DeclineFriendlyMatch(int userId)
{
    Forget(userId);
    SendAsync("DeclineFriendlyMatch", ToArgs(userId));
    Publish(FriendlyMatchCancelledEvent{userId});
}

}
