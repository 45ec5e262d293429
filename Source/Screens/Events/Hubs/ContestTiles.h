#pragma once

#include "Component.h"
#include "Events/OlvexShowEvent.h"

#include <QQmlComponent>
#include <QQmlListProperty>

#include <map>

namespace OlvexApp {

class OlvexShowItemUI;

/// The tiles of all contests of one kind: first those that run, then the newest.
class ContestTiles : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// An `EOlvexShowEventType`.
    Q_PROPERTY(int eventType MEMBER m_EventType)
    /// Different looks of an `OlvexShowItemUI`. The contest's id selects one of them.
    Q_PROPERTY(QQmlListProperty<QQmlComponent> templates READ Templates CONSTANT)
    /// The parent of the tiles.
    Q_PROPERTY(QQuickItem* itemsRoot MEMBER m_ItemsRoot)

public:
    /// Shows these contests. Those that were shown before keep their tiles, and the others get new ones.
    void UpdateView(std::vector<std::shared_ptr<OlvexShowEventDto>> events);

private:
    QQmlListProperty<QQmlComponent> Templates() { return {this, &m_Templates}; }

    int m_EventType = 0;
    QList<QQmlComponent*> m_Templates;
    QQuickItem* m_ItemsRoot = nullptr;
    /// By the contests' ids.
    std::map<int, OlvexShowItemUI*> m_Tiles;
};

}
