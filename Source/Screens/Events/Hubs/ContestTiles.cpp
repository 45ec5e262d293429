#include "Events/Hubs/ContestTiles.h"

#include "Account/UserProfile.h"
#include "Events/Contests/OlvexShowItemUI.h"
#include "Scene.h"

namespace OlvexApp {

void ContestTiles::UpdateView()
{
    std::vector<OlvexShowEventViewModel::EventRecord> events;
    if (const auto model = UserProfile::Current()->Economy->OlvexShowEventViewModel) events = model->Events;
    std::erase_if(events, [this](const auto& event) { return int(event->EventType) != m_EventType; });
    const auto id = [](const auto& event) { return event->Id; };
    std::ranges::sort(events, std::greater(), id);
    std::vector<int> ids;
    std::ranges::transform(events, std::back_inserter(ids), id);
    if (std::exchange(m_Shown, ids) == ids) return;

    for (QQuickItem* const tile : m_ItemsRoot->childItems()) Destroy(tile);
    const auto isRunning = [](const auto& event) { return event->Status == EOlvexShowEventStatus::Running; };
    std::ranges::stable_partition(events, isRunning);
    for (const auto& event : events)
        Instantiate<OlvexShowItemUI>(m_Templates[event->Id % m_Templates.size()], m_ItemsRoot)->Init(event);
}

}
