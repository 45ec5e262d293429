#include "Social/FriendFindItem.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI/Friends.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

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
    const bool isFirstRequest = UserProfile::Current()->AskedPlayers.insert(userId).second;
    try {
        co_await RestAPI::Friends::Request(userId);
    } catch (const HttpRequestException& failure) {
        if (!failure.IsRefusal()) throw;
        if (const auto player = UserProfile::Current(); player && isFirstRequest)
            player->AskedPlayers.erase(userId);
        // Some servers also answer like this if the other player has been asked before.
        DialogPopup::Info(Translate(QStringLiteral("title_friend_request")),
                          Translate(QStringLiteral("msg_friend_request_refused")));
        co_return;
    }
    RequestSent.Raise();
}

}
