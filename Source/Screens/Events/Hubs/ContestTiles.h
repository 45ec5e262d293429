#pragma once

#include "Component.h"
#include "Events/OlvexShowEvent.h"

#include <QQmlListProperty>
#include <QUrl>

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
    /// The template of an `OlvexShowItemUI` with the properties `picture` and `colors`.
    Q_PROPERTY(QUrl itemFile MEMBER m_ItemFile)
    Q_PROPERTY(QString picture MEMBER m_Picture)
    /// The contest's id selects one of these `PlateColors`.
    Q_PROPERTY(QQmlListProperty<QObject> colors READ Colors CONSTANT)
    /// The parent of the tiles.
    Q_PROPERTY(QQuickItem* itemsRoot MEMBER m_ItemsRoot)

public:
    /// Shows these contests. Those that were shown before keep their tiles, and the others get new ones.
    void UpdateView(std::vector<std::shared_ptr<OlvexShowEventDto>> events);

private:
    QQmlListProperty<QObject> Colors() { return {this, &m_Colors}; }

    int m_EventType = 0;
    QUrl m_ItemFile;
    QString m_Picture;
    QList<QObject*> m_Colors;
    QQuickItem* m_ItemsRoot = nullptr;
    /// By the contests' ids.
    std::map<int, OlvexShowItemUI*> m_Tiles;
};

}
