#include "Social/FriendFindItem.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "EventHub.h"
#include "Networking/RestAPI/Friends.h"

namespace OlvexApp {

void FriendFindItem::OnCreated()
{
    FriendListItemBase::OnCreated();
    m_AddButton->OnClickThrottle.Add(this, &FriendFindItem::Add);
    const auto update = [this](const auto&) { emit friendshipChanged(); };
    EventHub<FriendAcceptedEvent>::Subscribe({this, update});
    EventHub<FriendRemovedEvent>::Subscribe({this, update});
    EventHub<FriendsReloadedEvent>::Subscribe({this, update});
}

void FriendFindItem::Init(std::shared_ptr<FriendItem> item)
{
    FriendListItemBase::Init(std::move(item));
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
    const int userId = Friend()->UserId;
    // Before the answer, which may come when this row is gone.
    UserProfile::Current()->AskedPlayers.insert(userId);
    co_await RestAPI::Friends::Request(userId);
    RequestSent.Raise();
}

}
