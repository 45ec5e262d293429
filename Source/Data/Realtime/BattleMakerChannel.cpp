#include "Realtime/BattleMakerChannel.h"

#include "EventHub.h"
#include "Networking/RemoteAddress.h"

namespace OlvexApp {

BattleMakerChannel::BattleMakerChannel(QString name)
    : RealtimeChannel(std::move(name), RemoteAddress::BattleStream())
{}

/// Another friend may wait meanwhile, also while the player's own challenge comes to nothing.
static void Forget(std::optional<int>& challenger, int friendId)
{
    if (challenger == friendId) challenger.reset();
}

void BattleMakerChannel::OnStartConnection()
{
    On<int>("FriendlyMatchRequested", [this](int id) {
        FriendlyMatchRequestFriendID = id;
        Publish(FriendlyMatchRequestedEvent{id});
    });
    On<int>("FriendlyMatchCancelled", [this](int id) {
        Forget(FriendlyMatchRequestFriendID, id);
        Publish(FriendlyMatchCancelledEvent{id});
    });
    On<int>("FriendlyMatchAccepted", [](int id) { Publish(FriendlyMatchAcceptedEvent{id}); });
    On<int>("FriendlyMatchDeclined", [](int id) { Publish(FriendlyMatchDeclinedEvent{id}); });
    On<int>("FriendlyMatchTimedOut", [this](int id) {
        Forget(FriendlyMatchRequestFriendID, id);
        Publish(FriendlyMatchTimeOutEvent{id});
    });
    On("RequestSearchRangeExceeded", [] { Publish(MatchSearchRangeExceededEvent()); });
    On<MatchOverviewEvent>("MatchPrepared", [this](const MatchOverviewEvent& match) {
        Room = match.Room;
        Publish(match);
    });
    On<MatchMakeDispatchFailed>("DispatchFailed", &Publish<MatchMakeDispatchFailed>);
}

Task<std::optional<BattleStreamState>> BattleMakerChannel::GetCurrentState()
{
    const auto state = co_await TryInvokeAsync<std::optional<BattleStreamState>>("GetCurrentState");
    if (state) Room = state->Room;
    co_return state;
}

Task<BattleMakerChannel::Result> BattleMakerChannel::Request() { return TryInvokeAsync<Result>("Request"); }

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestScenario(int scenarioId, bool pvp)
{
    return TryInvokeAsync<Result>("RequestScenario", scenarioId, pvp);
}

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestFriendlyMatch(int userId)
{
    return TryInvokeAsync<Result>("RequestFriendlyMatch", userId);
}

Task<BattleMakerChannel::Result> BattleMakerChannel::RequestDraftMatch()
{
    return TryInvokeAsync<Result>("RequestDraftMatch");
}

Task<bool> BattleMakerChannel::CancelRequest() { return TryInvokeAsync<bool>("CancelRequest"); }

Task<BattleMakerChannel::Result> BattleMakerChannel::AcceptFriendlyMatch(int userId)
{
    const Result result = co_await TryInvokeAsync<Result>("AcceptFriendlyMatch", userId);
    if (result && result->Status == MatchMakeRequestResult::EMatchRequestStatus::Success) {
        Forget(FriendlyMatchRequestFriendID, userId);
        Publish(FriendlyMatchAnsweredEvent{userId});
    }
    co_return result;
}

void BattleMakerChannel::DeclineFriendlyMatch(int userId)
{
    Forget(FriendlyMatchRequestFriendID, userId);
    SendAsync("DeclineFriendlyMatch", ToArgs(userId));
    Publish(FriendlyMatchCancelledEvent{userId});
}

}
