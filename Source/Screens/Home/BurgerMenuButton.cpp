#include "Home/BurgerMenuButton.h"

#include "Badges/BadgeManager.h"
#include "DeferredCall.h"
#include "Home/News/NewsBadge.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"

namespace OlvexApp {

void BurgerMenuButton::OnCreated()
{
    DeferredCall::Delayed(this, 1.0, {this, &BurgerMenuButton::UpdateBadge});
    BadgeManager::HasFriendRequestPendingChanged.Add({this, &BurgerMenuButton::UpdateBadge});
    RedrawOnSync(this, &BurgerMenuButton::UpdateBadge);
}

void BurgerMenuButton::OnEnabled()
{
    if (Started()) UpdateBadge();
}

void BurgerMenuButton::OnDisabled()
{
    SetActive(m_Menu, false);
    UpdateBadge();
}

void BurgerMenuButton::Toggle()
{
    SetActive(m_Menu, !IsActiveSelf(m_Menu));
    UpdateBadge();
}

void BurgerMenuButton::UpdateBadge() { SetActive(m_Badge, !IsActiveSelf(m_Menu) && NeedBadge()); }

bool BurgerMenuButton::NeedBadge()
{
    return BadgeManager::HasFriendRequestPending() || NewsBadge::HasUnread();
}

}
