/*
 * Asks BadgeManager for the flag once when created, and again each time the flag is announced.
 */
#include "Badges/FriendPendingBadge.h"

#include "Badges/BadgeManager.h"
#include "Scene.h"

namespace OlvexApp {

void FriendPendingBadge::OnCreated()
{
    BadgeManager::HasFriendRequestPendingChanged.Add({this, &FriendPendingBadge::UpdateView});
    UpdateView();
}

void FriendPendingBadge::UpdateView() { SetActive(m_Visual, BadgeManager::HasFriendRequestPending()); }

}
