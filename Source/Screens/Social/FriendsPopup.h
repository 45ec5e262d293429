#pragma once

#include "Account/UserProfile.h"
#include "Manager/Popup.h"
#include "Social/FriendRequestsUI.h"
#include "Widgets/PageSelector.h"

#include <set>

namespace OlvexApp {

/// The player's friends, the friend requests, and the search for players. Stays up to date while it is open.
class FriendsPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// The friends and the search.
    Q_PROPERTY(OlvexApp::PageSelector* tabState MEMBER m_TabState)
    Q_PROPERTY(OlvexApp::ScrollView* listScrollView MEMBER m_ListScrollView)
    Q_PROPERTY(OlvexApp::PlayerList* friends MEMBER m_Friends)
    Q_PROPERTY(OlvexApp::FriendRequestsUI* requests MEMBER m_Requests)

public:
    static FriendsPopup* Open();
    void BackPressed() override { Close(); }

    Q_INVOKABLE void ToggleTab();
    Q_INVOKABLE void ShareInviteMessage();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnShown() override;

private:
    void ShowFriends();
    void FollowRow(FriendListItemBase* row);

    void OnFriendsReloaded(const FriendsReloadedEvent&);
    void OnRequestAccepted(const FriendAcceptedEvent& event);
    void OnFriendRemoved(const FriendRemovedEvent& event);

    PageSelector* m_TabState = nullptr;
    ScrollView* m_ListScrollView = nullptr;
    PlayerList* m_Friends = nullptr;
    FriendRequestsUI* m_Requests = nullptr;
    /// Whom the player has just removed. An older answer of the server may still name them.
    std::set<int> m_Removed;
};

}
