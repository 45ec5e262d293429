/*
 * Shows a search result and sends a friend request from its button. Whether the player is already
 * a friend is looked up in the profile on each read, so the row stores no copy and just signals
 * when friendships may have changed. A request that goes through raises RequestSent, while a
 * refusal ends in a dialog.
 */
#include "Social/FriendFindItem.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Networking/HttpRequestException.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

void FriendFindItem::OnCreated()
{
    FriendListItemBase::OnCreated();
    m_AddButton->OnClickThrottle.Add(this, &FriendFindItem::Add);
    // One generic lambda serves three event types. It ignores whom the event is about, since
    // reading the property again is enough.
    const auto update = [this](const auto&) { emit friendshipChanged(); };
    EventHub<FriendAcceptedEvent>::Subscribe({this, update});
    EventHub<FriendRemovedEvent>::Subscribe({this, update});
    EventHub<FriendsReloadedEvent>::Subscribe({this, update});
}

void FriendFindItem::Init(std::shared_ptr<FriendItem> item)
{
    FriendListItemBase::Init(std::move(item));
    // The base signals only a changed look, which says nothing about friendship.
    emit friendshipChanged();
}

bool FriendFindItem::IsFriend() const
{
    const auto player = UserProfile::Current();
    return player && Friend() && player->Friends().contains(Friend()->UserId);
}

Task<> FriendFindItem::Add(BaseButton*)
{
    Analytics::DesignEvent("Menu:FriendList:SendRequestMenu:AddFriendButton");
    try {
        const Task<> answer = UserProfile::Current()->AskFriend(Friend()->UserId);
        co_await answer;
    } catch (const HttpRequestException& failure) {
        // Other failures go on to the caller; for a refusal, RequestSent isn't raised.
        if (!failure.IsRefusal()) throw;
        // Some servers also answer like this if the other player has been asked before.
        DialogPopup::Info(Translate(QStringLiteral("title_friend_request")),
                          Translate(QStringLiteral("msg_friend_request_refused")));
        co_return;
    }
    RequestSent.Raise();
}

}
