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
    connect(m_Menu, &QQuickItem::visibleChanged, this, &BurgerMenuButton::UpdateBadge);
}

void BurgerMenuButton::OnEnabled()
{
    if (Started()) UpdateBadge();
}

void BurgerMenuButton::Toggle()
{
    if (m_Menu->IsActive())
        m_Menu->Close();
    else
        SetActive(m_Menu, true);
}

void BurgerMenuButton::UpdateBadge() { SetActive(m_Badge, !IsActiveSelf(m_Menu) && NeedBadge()); }

bool BurgerMenuButton::NeedBadge()
{
    return BadgeManager::HasFriendRequestPending() || NewsBadge::HasUnread();
}

}
