/*
 * Keeps the list of friends in step with the current player's profile while the popup is open.
 * Showing the popup fills the list from the friends that the profile already holds, then starts a
 * reload; `FriendsReloadedEvent` later merges the new state into the rows. Deletions by the player
 * are noted in `m_Removed`, which `ShowFriends` consults, so a profile that still names such a
 * friend doesn't bring the row back.
 */
#include "Social/FriendsPopup.h"

#include "Analytics/Analytics.h"
#include "App.h"
#include "Badges/BadgeManager.h"
#include "Dialogs/Social.h"
#include "EventHub.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Social/FriendListItem.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

FriendsPopup* FriendsPopup::Open() { return UIManager::Instance()->OpenPopup<FriendsPopup>(); }

void FriendsPopup::OnCreated()
{
    m_Friends->OnRowAdded.Add({this, &FriendsPopup::FollowRow});
    EventHub<FriendsReloadedEvent>::Subscribe({this, &FriendsPopup::OnFriendsReloaded});
    EventHub<FriendAcceptedEvent>::Subscribe({this, &FriendsPopup::OnRequestAccepted});
    EventHub<FriendRemovedEvent>::Subscribe({this, &FriendsPopup::OnFriendRemoved});
}

void FriendsPopup::OnStarted()
{
    Popup::OnStarted();
    Analytics::DesignEvent("Menu:FriendList:Opened");
}

void FriendsPopup::OnShown()
{
    BadgeManager::SetHasFriendRequestPending(false);
    // `Show` keeps the rows of players it isn't given, so without this, former friends from an
    // earlier opening would stay until the next reload.
    m_Friends->Empty();
    ShowFriends();
    FireAndForget(UserProfile::Current()->LoadFriends());
    FireAndForget(m_Requests->Reload());
    MiscHelper::SetNormalizedVerticalPosWithDelay(m_ListScrollView, 1, 2);
}

// The friends

void FriendsPopup::ShowFriends()
{
    std::vector<std::shared_ptr<FriendItem>> friends;
    for (const auto& [userId, friendItem] : UserProfile::Current()->Friends())
        if (!m_Removed.contains(userId)) friends.push_back(friendItem);
    m_Friends->Show(friends);
}

void FriendsPopup::FollowRow(FriendListItemBase* row)
{
    // Notes the id before the row goes, as the profile may still list this friend when
    // `ShowFriends` runs next.
    const auto remove = [this, row] {
        const int userId = row->Friend()->UserId;
        m_Removed.insert(userId);
        m_Friends->Dismiss(userId, QStringLiteral("Out"));
    };
    static_cast<FriendListItem*>(row)->Deleted.Add({this, remove});
}

void FriendsPopup::OnFriendsReloaded(const FriendsReloadedEvent&)
{
    const auto& friends = UserProfile::Current()->Friends();
    // A removal is forgotten once the profile no longer lists the friend. With 5 and 8 removed and
    // only 8 still listed, 5 is dropped and 8 stays hidden.
    std::erase_if(m_Removed, [&](int userId) { return !friends.contains(userId); });
    // `PlayerIds` returns a copy, so `Dismiss` may change the list during the loop.
    for (const int userId : m_Friends->PlayerIds())
        if (!friends.contains(userId)) m_Friends->Dismiss(userId, QStringLiteral("Out"));
    ShowFriends();
}

void FriendsPopup::OnRequestAccepted(const FriendAcceptedEvent& event)
{
    // Somebody removed earlier can become a friend again; with the id still noted, `ShowFriends`
    // would leave them out.
    m_Removed.erase(event.Friend->UserId);
    // `Welcome` doesn't look for duplicates: a second row would take the first one's place in the
    // lookup, and `Dismiss` could no longer find the first.
    if (!m_Friends->Has(event.Friend->UserId)) m_Friends->Welcome(event.Friend);
}

void FriendsPopup::OnFriendRemoved(const FriendRemovedEvent& event)
{
    // Does no harm after the player's own deletion: the id is then gone from the lookup, and no
    // second exit starts.
    m_Friends->Dismiss(event.Friend->UserId, QStringLiteral("Out"));
}

// The rest of the window

void FriendsPopup::ToggleTab() { m_TabState->SetPage(1 - m_TabState->CurrentPage, false); }

void FriendsPopup::ShareInviteMessage()
{
    const QString invitation = Translate(QStringLiteral("friends_invite_message"))
                                   .replace("{LINK}", App::GetStorePageLink())
                                   .replace("{FRIEND_CODE}", UserProfile::Current()->UserInfo.FriendCode);
    Social::Share(invitation);
}

}
