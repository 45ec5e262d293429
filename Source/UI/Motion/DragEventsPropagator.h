#pragma once

#include "Component.h"

class QQuickFlickable;

namespace OlvexApp {

/// Covers something that must not scroll by itself, and hands each drag that begins on it to the first of
/// several scroll views that goes in the drag's direction:
///
///     DragEventsPropagator { anchors.fill: card; targets: [list, pager] }
///
/// Scroll views that contain one another need no such help.
class DragEventsPropagator : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> targets MEMBER m_Targets)

public:
    explicit DragEventsPropagator(QQuickItem* parent = nullptr);

protected:
    void mousePressEvent(QMouseEvent* event) override;
    // Whoever doesn't accept it loses the finger.
    void mouseDoubleClickEvent(QMouseEvent* event) override { event->accept(); }
    void mouseMoveEvent(QMouseEvent* event) override;

private:
    QQuickFlickable* TargetFor(QPointF way) const;

    QList<QQuickItem*> m_Targets;
    QPointF m_PressPosition;
    bool m_IsDecided = false;
};

}
