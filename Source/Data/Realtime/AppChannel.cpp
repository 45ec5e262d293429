/*
 * Links the game to the app hub in both directions. `OnStartConnection` gives each message of the
 * server a handler, and many handlers wrap the record in an event and publish it, so that the rest
 * of the game needn't know the hub. Two messages act on the session itself: a second device on the
 * account ends the game, and standby of the server leads through `CheckStandBy` to a logout. The
 * `User_` and `Deck_` calls go the other way and return the hub's answer.
 */
#include "Realtime/AppChannel.h"

#include "Account/UserSession.h"
#include "App.h"
#include "EventHub.h"
#include "Networking/IDialogs.h"
#include "Networking/PendingChange.h"
#include "Networking/RemoteAddress.h"
#include "Realtime/AppHubEvents.h"
#include "Realtime/BattleMakerChannel.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

AppChannel::AppChannel() : RealtimeChannel(QStringLiteral("App"), RemoteAddress::AppStream()) {}

/// Subscribers don't check for null, so a message without its record isn't published.
template <class T>
static const std::shared_ptr<T>& Present(const std::shared_ptr<T>& record)
{
    // The same pointer comes back, so a call can stand inside an event's initializer, or alone as
    // a mere check.
    if (!record) throw InvalidOperationException(QStringLiteral("The server has pushed no record."));
    return record;
}

static void EndGame() { App::Terminate(0); }

static void EndGameAfterLogout(const UserLogoutEvent&)
{
    // Unsubscribes first, so that it handles a single logout.
    EventHub<UserLogoutEvent>::Unsubscribe(&EndGameAfterLogout);
    EndGame();
}

/// Only one device may play an account: each would change what the other one takes as known.
static void LeaveToOtherDevice(const ConcurrentDeviceDetectedEvent& event)
{
    if (!IDialogs::Current) return;
    // `EndGame` goes along as the notice's callback. The subscription below covers the other way
    // out, a logout while the notice is showing.
    IDialogs::Current->ShowFinalNotice(StringHelper::Translate("title_concurrent_device_detected"),
                                       StringHelper::Translate("err_concurrent_device_detected") +
                                           "\nDeviceModel = " + event.DeviceModel,
                                       &EndGame);
    // The welcome screen would sign in again, and push the other device out.
    EventHub<UserLogoutEvent>::Subscribe(&EndGameAfterLogout);
}

void AppChannel::OnStartConnection()
{
    // The names must match the ones the server sends, and the type in angle brackets is the one
    // the record is read as.
    On<ConcurrentDeviceDetectedEvent>("ConcurrentDeviceDetected", &LeaveToOtherDevice);
    // `CheckStandBy` has to wait for an answer from the other hub, which a handler can't do, so it
    // runs on its own.
    On("OnStandByModeActivated", [this] { FireAndForget(CheckStandBy()); });
    On<LotteryProgressUpdatedEvent>("Lottery_ProgressUpdated", &Publish<LotteryProgressUpdatedEvent>);
    On<std::shared_ptr<LotteryModel>>("Lottery_StateUpdated", [](const auto& lottery) {
        Publish(LotteryStateUpdatedEvent{Present(lottery)});
    });
    On<ExposedMessage<LotteryHistoryItem>>("Lottery_Archived",
                                           [](const auto& item) { Publish(LotteryArchivedEvent{item}); });
    On<OnlineStatusChangedEvent>("Friend_StatusChanged", &Publish<OnlineStatusChangedEvent>);
    On<std::shared_ptr<FriendItem>>("Friend_Requested", [](const auto& friendItem) {
        Publish(FriendRequestedEvent{Present(friendItem)});
    });
    On<std::shared_ptr<FriendItem>>("Friend_RequestAccepted", [](const auto& friendItem) {
        Publish(FriendAcceptedEvent{Present(friendItem)});
    });
    On<std::shared_ptr<FriendItem>>(
        "Friend_Removed", [](const auto& friendItem) { Publish(FriendRemovedEvent{Present(friendItem)}); });
    // The part before the comma runs first and throws if the page is missing, so `Publish` is
    // reached only with a complete event. `Offer_NewOfferAssigned` works the same way.
    On<RewardPageCreatedEvent>("Reward_UserRewardPageCreated",
                               [](const auto& event) { Present(event.RewardPage), Publish(event); });
    On<ExternalLinkItem>("Filimo_Updated", [](const ExternalLinkItem& link) {
        // Nobody may be signed in any more when the message arrives. Of the record, only the
        // expiry is used.
        if (UserSession::Current()) UserSession::Current()->UpdateFilimoLink(link.Expiry);
    });
    On<OfferCreatedEvent>("Offer_NewOfferAssigned",
                          [](const auto& event) { Present(event.Offer), Publish(event); });
    On("DraftEvent_Started", [] { Publish(DraftEventStatusChangedEvent{EDraftEventStatus::Running}); });
    // The message's name tells the new status, whatever the record says.
    On<OlvexShowEventStatusChangeEvent>("OlvexShowEvent_Ended", [](OlvexShowEventStatusChangeEvent event) {
        // The handler takes the event by value, so this changes its own copy.
        event.Status = EOlvexShowEventStatus::End;
        Publish(event);
    });
    On<OlvexShowEventStatusChangeEvent>("OlvexShowEvent_Result", [](OlvexShowEventStatusChangeEvent event) {
        event.Status = EOlvexShowEventStatus::Result;
        Publish(event);
    });
    On<std::shared_ptr<PromotionEventDto>>("CrossPromotionEvents_Updated", [](const auto& promotion) {
        Publish(PromotionUpdatedEvent{Present(promotion)});
    });
}

/// The server is going into standby: logs the player out, but a running battle may be played to its end.
Task<> AppChannel::CheckStandBy()
{
    // Holding the pointer keeps the session alive during the wait, and lets the code see
    // afterwards whether another session has taken its place.
    const std::shared_ptr<UserSession> player = UserSession::Current();
    if (!player || !player->BattleMakerChannel) co_return;
    const auto state = co_await player->BattleMakerChannel->GetCurrentState();
    // Without a known state there is no logout, as it could cut off a running battle. A session
    // that is no longer the current one is left alone.
    if (!state || player != UserSession::Current()) co_return;
    Log::Trace("OnStandByModeActivated : State --> " + EnumName(state->Type));
    if (state->Type == BattleStreamState::EStateType::Playing) {
        // The battle goes on, and the session just keeps a mark that standby came during it.
        player->HadStandByDuringBattle = true;
    } else {
        if (IDialogs::Current) IDialogs::Current->ClearPopupStack();
        player->Logout(ELogoutFlags::None);
    }
}

Task<bool> AppChannel::User_SaveData(QString key, QString value)
{
    return TryInvokeAsync<bool>("User_SaveData", key, value);
}

Task<std::optional<QString>> AppChannel::User_LoadData(QString key)
{
    return AskAsync<QString>("User_LoadData", key);
}

Task<bool> AppChannel::Deck_SetCards(int deckId, std::vector<int> cards)
{
    // `change` must live until the server has answered, so this is a coroutine that waits. If it
    // returned the task directly, as `User_SaveData` does, `change` would be destroyed while the
    // call is still running.
    const PendingChange change;
    co_return co_await TryInvokeAsync<bool>("Deck_SetCards", deckId, cards);
}

Task<std::optional<AppChannel::SavedDeck>> AppChannel::Deck_GetCards(int deckId)
{
    // Two levels of `optional`: the outer one is empty if the call failed, the inner one if the
    // server has saved nothing for this deck.
    return AskAsync<SavedDeck>("Deck_GetCards", deckId);
}

Task<bool> AppChannel::Deck_Activate(int deckId)
{
    // Held until the answer is there, as in `Deck_SetCards`.
    const PendingChange change;
    co_return co_await TryInvokeAsync<bool>("Deck_Activate", deckId);
}

Task<std::optional<int>> AppChannel::Deck_GetActive() { return AskAsync<int>("Deck_GetActive"); }

}
