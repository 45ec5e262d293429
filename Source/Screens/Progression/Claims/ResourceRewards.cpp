/*
 * Fills the views from the front, without gaps, and hides the rest.
 */
#include "Progression/Claims/ResourceRewards.h"

#include "Scene.h"

namespace OlvexApp {

void ResourceRewards::Show(const ResourceAmounts& amounts)
{
    int count = 0;
    for (const EResourceType type : Order) {
        const int* const amount = amounts.Find(type);
        // With 50 Gold, 0 TokenC and 3 Gem, view 0 shows Gold and view 1 Gem.
        if (amount && *amount > 0) m_Views[count++]->Init(type, *amount);
    }
    for (int i = 0; i < m_Views.size(); ++i) SetActive(m_Views[i], i < count);
    if (std::exchange(m_Count, count) != count) emit countChanged();
}

}
