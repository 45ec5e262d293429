#include "PointerItem.h"

#include "PointerHits.h"
#include "Press.h"
#include "PrimaryPointer.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

namespace OlvexApp {

PointerItem::PointerItem(QQuickItem* parent) : Component(parent)
{
    setAcceptTouchEvents(true);
    setAcceptedMouseButtons(Qt::AllButtons);
}

void PointerItem::componentComplete()
{
    Component::componentComplete();
    setAcceptHoverEvents(!PassesOn);
}

PointerItem::~PointerItem() { Press::Leave(this); }

void PointerItem::OnDisabled() { Press::Leave(this); }

bool PointerItem::IsWithinReach() const
{
    if (!window()) return false;
    const QRectF screen({}, window()->size());
    for (const double x : {0.5, 0.1, 0.9}) {
        for (const double y : {0.5, 0.1, 0.9}) {
            const QPointF place = mapToScene({x * width(), y * height()});
            if (screen.contains(place) && IsHit(this, place)) return true;
        }
    }
    return false;
}

/// Mapping a position into a scaled item rounds it. An item that covers the screen must not miss a finger on
/// the outermost pixels.
bool PointerItem::contains(const QPointF& place) const
{
    constexpr double rounding = 0.001;
    return boundingRect().adjusted(-rounding, -rounding, rounding, rounding).contains(place);
}

void PointerItem::GiveUpDrag() { Press::GiveUpDrag(this); }

bool PointerItem::IsDrag(const Finger& finger) const
{
    const QPointF way = finger.Way();
    return std::max(std::abs(way.x()), std::abs(way.y())) >=
           QGuiApplication::styleHints()->startDragDistance();
}

PointerItem* PointerItem::Below() const
{
    for (QQuickItem* parent = parentItem(); parent; parent = parent->parentItem()) {
        if (auto* const item = qobject_cast<PointerItem*>(parent)) return item;
    }
    return nullptr;
}

/// An item that is scaled to 0 is invisible, but Qt still finds it, in the corner of the scene.
static bool HasArea(const QQuickItem* item) { return item->itemTransform(nullptr, nullptr).isInvertible(); }

void PointerItem::touchEvent(QTouchEvent* event)
{
    if (!HasArea(this)) return event->ignore();
    OnHovered(false);
    // The points of a cancelled touch may still read as pressed.
    const bool isTouched = event->type() != QEvent::TouchCancel;
    for (const QEventPoint& point : event->points()) {
        if (isTouched && point.state() == QEventPoint::Pressed)
            Press::Begin(this, point.id(), point.scenePosition());
    }
    event->setAccepted(!PassesOn);
}

void PointerItem::mousePressEvent(QMouseEvent* event)
{
    if (!HasArea(this)) return event->ignore();
    if (event->button() == Qt::LeftButton) Press::Begin(this, Press::Mouse, event->scenePosition());
    event->setAccepted(!PassesOn);
}

// Comes after the second of two quick presses. An item that doesn't accept it loses the mouse.
void PointerItem::mouseDoubleClickEvent(QMouseEvent* event)
{
    event->setAccepted(!PassesOn && HasArea(this));
}

// Qt's own lists take a finger in order to scroll. Qt also calls this for an item that is hidden or disabled,
// which is no reason to end the press here.
void PointerItem::mouseUngrabEvent() { touchUngrabEvent(); }

void PointerItem::touchUngrabEvent()
{
    if (isVisible() && isEnabled()) Press::Cancel(this);
}

/// Without a cursor of its own, the item would show that of a button behind it.
void PointerItem::OnHovered(bool isHovered)
{
    if (isHovered)
        setCursor(Cursor());
    else
        unsetCursor();
}

// Qt also sends these events for the place where a finger was last.
void PointerItem::hoverEnterEvent(QHoverEvent*) { OnHovered(PrimaryPointer::IsMouse()); }
void PointerItem::hoverMoveEvent(QHoverEvent*) { OnHovered(PrimaryPointer::IsMouse()); }
void PointerItem::hoverLeaveEvent(QHoverEvent*) { OnHovered(false); }

// An item without a `Below` takes the event, so the wheel doesn't scroll the items behind it. All others
// leave it to the items that Qt finds behind them. Qt doesn't find a `Below` that ends before this place.
void PointerItem::wheelEvent(QWheelEvent* event)
{
    PointerItem* const below = PassesOn ? nullptr : Below();
    const bool isBeside = below && !below->contains(below->mapFromScene(event->scenePosition()));
    isBeside ? below->wheelEvent(event) : event->setAccepted(!PassesOn && !below);
}

}
