#include "Motion/DragEventsPropagator.h"

#include "Layout/ScrollRectHelper.h"

#include <QGuiApplication>
#include <QStyleHints>

#include <private/qquickflickable_p.h>

#include <cmath>

namespace OlvexApp {

DragEventsPropagator::DragEventsPropagator(QQuickItem* parent) : Component(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
}

void DragEventsPropagator::mousePressEvent(QMouseEvent* event)
{
    m_PressPosition = event->scenePosition();
    m_IsDecided = false;
}

static void Send(QEvent::Type type, QPointF position, const QMouseEvent& cause, QQuickItem* receiver)
{
    const Qt::MouseButton button = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
    QMouseEvent event(type, receiver->mapFromScene(position), position, cause.globalPosition(), button,
                      Qt::LeftButton, cause.modifiers(), cause.pointingDevice());
    event.setTimestamp(cause.timestamp());
    QCoreApplication::sendEvent(receiver, &event);
}

void DragEventsPropagator::mouseMoveEvent(QMouseEvent* event)
{
    const QPointF way = event->scenePosition() - m_PressPosition;
    if (m_IsDecided || way.manhattanLength() < QGuiApplication::styleHints()->startDragDistance()) return;
    m_IsDecided = true;
    QQuickFlickable* const target = TargetFor(way);
    if (!target) return;
    // From now on the view gets everything itself.
    Send(QEvent::MouseButtonPress, m_PressPosition, *event, target);
    target->grabMouse();
    Send(QEvent::MouseMove, event->scenePosition(), *event, target);
}

/// A drag along neither direction belongs to nobody.
QQuickFlickable* DragEventsPropagator::TargetFor(QPointF way) const
{
    const double x = std::abs(way.x()), y = std::abs(way.y());
    if (qFuzzyCompare(x, y)) return nullptr;
    for (QQuickItem* const item : m_Targets) {
        auto* const view = qobject_cast<QQuickFlickable*>(item);
        if (!view || !view->isVisible()) continue;
        if (x > y ? ScrollRectHelper::CanScrollHorizontally(view)
                  : ScrollRectHelper::CanScrollVertically(view))
            return view;
    }
    return nullptr;
}

}
