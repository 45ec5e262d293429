/*
 * Lets the player accept or decline a friend request. Both answers disable the buttons first, so
 * that a request is answered once. Accepting waits for the server before RequestResolved is
 * raised, while declining raises it right away.
 */
#include "Social/FriendPendingItem.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"

namespace OlvexApp {

void FriendPendingItem::OnCreated()
{
    FriendListItemBase::OnCreated();
    m_AddButton->OnClickThrottle.Add(this, &FriendPendingItem::Accept);
    m_DeleteButton->OnClick.Add({this, &FriendPendingItem::Decline});
}

void FriendPendingItem::SetAnswerable(bool isAnswerable)
{
    m_AddButton->SetInteractable(isAnswerable);
    m_DeleteButton->SetInteractable(isAnswerable);
}

Task<> FriendPendingItem::Accept(BaseButton*)
{
    SetAnswerable(false);
    Analytics::DesignEvent("Menu:FriendList:RecievedRequestsMenu:Accept");
    try {
        const Task<> answer = UserProfile::Current()->AcceptFriend(Friend());
        co_await answer;
    } catch (const Exception&) {
        // The request is still open after a failure, so the player can answer again.
        SetAnswerable(true);
        throw;
    }
    RequestResolved.Raise(true);
}

void FriendPendingItem::Decline(BaseButton*)
{
    SetAnswerable(false);
    Analytics::DesignEvent("Menu:FriendList:RecievedRequestsMenu:Decline");
    // Copied first, because the handlers of RequestResolved may dismiss this row.
    const int userId = Friend()->UserId;
    RequestResolved.Raise(false);
    FireAndForget(UserProfile::Current()->RejectFriend(userId));
}

}
