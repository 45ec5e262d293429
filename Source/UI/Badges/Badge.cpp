/*
 * Takes the count from BadgeManager when enabled, and from each BadgeChangedEvent of its own scope
 * in between; a count of zero hides the visual.
 */
#include "Badges/Badge.h"

#include "EventHub.h"
#include "Scene.h"

namespace OlvexApp {

void Badge::OnCreated() { EventHub<BadgeChangedEvent>::Subscribe({this, &Badge::OnBadgeChanged}); }

/// Another player may have signed in meanwhile.
void Badge::OnEnabled() { Show(BadgeManager::Count(m_BadgeScope)); }

void Badge::OnBadgeChanged(const BadgeChangedEvent& event)
{
    if (event.Scope == m_BadgeScope) Show(event.Count);
}

void Badge::Show(int count)
{
    m_Count = count;
    SetActive(m_Visual, count != 0);
    emit changed();
}

}
