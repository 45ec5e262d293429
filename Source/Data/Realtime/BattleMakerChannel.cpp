/*
 * Asks the battle hub for matches, and keeps track of the friends whose challenges still wait for
 * an answer. An id enters `m_Challengers` when the server reports a challenge, and leaves it when
 * the challenge is cancelled, times out or is answered, or when a match between friends begins.
 * `Room` follows the latest match or state that the server has told. The results of pushes reach
 * the screens as published events.
 */
#include "Realtime/BattleMakerChannel.h"

#include "EventHub.h"
#include "Networking/RemoteAddress.h"

namespace OlvexApp {

using ELobbyRoom = BattleStreamState::ELobbyRoom;
using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

BattleMakerChannel::BattleMakerChannel(QString name)
    : BattleMakerChannel(RemoteAddress::BattleStream(), std::move(name))
{}

BattleMakerChannel::BattleMakerChannel(QString address, QString name)
    : RealtimeChannel(std::move(name), std::move(address))
{}

void BattleMakerChannel::OnStartConnection()
{
    On<int>("FriendlyMatchRequested", [this](int id) {
        // Removes an earlier entry first, so that a friend who challenges twice is listed once.
        Forget(id);
        m_Challengers.push_back(id);
        Publish(FriendlyMatchRequestedEvent{id});
    });
    On<int>("FriendlyMatchCancelled", [this](int id) {
        Forget(id);
        Publish(FriendlyMatchCancelledEvent{id});
    });
    // This and the next message leave `m_Challengers` alone, which holds only the challenges that
    // the player has received.
    On<int>("FriendlyMatchAccepted", [](int id) { Publish(FriendlyMatchAcceptedEvent{id}); });
    On<int>("FriendlyMatchDeclined", [](int id) { Publish(FriendlyMatchDeclinedEvent{id}); });
    On<int>("FriendlyMatchTimedOut", [this](int id) {
        Forget(id);
        Publish(FriendlyMatchTimeOutEvent{id});
    });
    On("RequestSearchRangeExceeded", [] { Publish(MatchSearchRangeExceededEvent()); });
    On<MatchOverviewEvent>("MatchPrepared", [this](const MatchOverviewEvent& match) {
        // Comes before `Publish`, so that subscribers find `Room` set and the challenges closed.
        FollowMatch(match.Room);
        Publish(match);
    });
    On<MatchMakeDispatchFailed>("DispatchFailed", &Publish<MatchMakeDispatchFailed>);
}

// Challenges

void BattleMakerChannel::Forget(int friendId) { std::erase(m_Challengers, friendId); }

/// The friend's challenge has been answered: forgets it, and notifies the screens.
void BattleMakerChannel::EndChallengeOf(int friendId)
{
    Forget(friendId);
    Publish(FriendlyMatchAnsweredEvent{friendId});
}

/// A match between friends answers their challenges, though the answer to the player's yes may be lost.
void BattleMakerChannel::FollowMatch(ELobbyRoom room)
{
    Room = room;
    if (room != ELobbyRoom::Friendly) return;
    // Goes through a copy, because `EndChallengeOf` erases from `m_Challengers`, which would
    // invalidate the loop's iterators.
    for (const int friendId : std::vector(m_Challengers)) EndChallengeOf(friendId);
}

// Calls

Task<std::optional<BattleStreamState>> BattleMakerChannel::GetCurrentState()
{
    const auto state = co_await TryInvokeAsync<std::optional<BattleStreamState>>("GetCurrentState");
    // A running match that is discovered here closes the challenges just as "MatchPrepared" does.
    // In another state only the room is taken over, and without a state `Room` keeps its value.
    if (state && state->Type == BattleStreamState::EStateType::Playing)
        FollowMatch(state->Room);
    else if (state)
        Room = state->Room;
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

Task<std::optional<bool>> BattleMakerChannel::CancelRequest() { return AskAsync<bool>("CancelRequest"); }

Task<BattleMakerChannel::Result> BattleMakerChannel::AcceptFriendlyMatch(int userId)
{
    const Result result = co_await TryInvokeAsync<Result>("AcceptFriendlyMatch", userId);
    // Without an answer, or with another status, the challenge stays listed and can be accepted
    // again. If the match starts after all, `FollowMatch` ends the challenge.
    const bool isOver = result && (result->Status == EStatus::Success || result->Status == EStatus::Failed);
    if (isOver) EndChallengeOf(userId);
    co_return result;
}

void BattleMakerChannel::DeclineFriendlyMatch(int userId)
{
    // The challenge goes at once, without waiting for the server. Subscribers get the same event
    // as when the friend cancels, so they need no case of their own for it.
    Forget(userId);
    SendAsync("DeclineFriendlyMatch", ToArgs(userId));
    Publish(FriendlyMatchCancelledEvent{userId});
}

}
