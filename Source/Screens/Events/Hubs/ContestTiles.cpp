/*
 * Matches the tiles on screen to the current list of contests by id: known tiles are reused, new
 * ones created, and those left over destroyed.
 */
#include "Events/Hubs/ContestTiles.h"

#include "Events/Contests/OlvexShowItemUI.h"
#include "Scene.h"

namespace OlvexApp {

void ContestTiles::UpdateView(std::vector<std::shared_ptr<OlvexShowEventDto>> events)
{
    std::erase_if(events, [this](const auto& event) { return int(event->EventType) != m_EventType; });
    std::ranges::sort(events, std::greater(), [](const auto& event) { return event->Id; });
    const auto isRunning = [](const auto& event) { return event->Status == EOlvexShowEventStatus::Running; };
    // Being stable, this keeps the newest first within both groups: 3 (running), 5 (ended) and 7
    // (running) become 7, 3, 5.
    std::ranges::stable_partition(events, isRunning);

    auto before = std::exchange(m_Tiles, {});
    const QQuickItem* last = nullptr;
    for (const auto& event : events) {
        OlvexShowItemUI*& tile = m_Tiles[event->Id];
        if (const auto known = before.extract(event->Id)) {
            tile = known.mapped();
        } else {
            tile = Instantiate<OlvexShowItemUI>(m_ItemFile, m_ItemsRoot);
            tile->setProperty("picture", m_Picture);
            // The color depends on the id alone, so it doesn't change when the order does. With
            // four colors, contest 10 gets index 2.
            tile->setProperty("colors", QVariant::fromValue(m_Colors[event->Id % m_Colors.size()]));
            tile->Init(event);
        }
        if (last) tile->stackAfter(last);
        last = tile;
    }
    for (const auto& [id, tile] : before) Destroy(tile);
}

}
