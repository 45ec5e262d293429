#pragma once

#include "Component.h"

namespace OlvexApp {

class PointerItem;

/// A finger on the screen, or the mouse while its left button is held. All positions are in scene
/// coordinates, since an item's own coordinates turn with it.
struct Finger
{
    QPointF Position;
    QPointF PressPosition;
    /// The last movement. Zero if the finger has rested before it is lifted.
    QPointF Movement = {};
    PointerItem* Dragged = nullptr;

    QPointF PositionIn(const QQuickItem* item) const { return item->mapFromScene(Position); }
    QPointF Way() const { return Position - PressPosition; }
};

/// Base of all items that react to fingers, to each one separately. It may be rotated, scaled and shown in
/// perspective. It keeps every press from the items behind it, so a plain `PointerItem` can block a whole
/// screen.
///
/// Every press ends in one `OnReleased` and every drag in one `OnDragEnded`, also when the system cancels the
/// touch, a list takes the finger to scroll, or the item is hidden.
class PointerItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool passesOn MEMBER PassesOn)

public:
    explicit PointerItem(QQuickItem* parent = nullptr);
    ~PointerItem() override;

    /// The items behind this one are touched as well, as if this one weren't there.
    bool PassesOn = false;

    /// True if a finger could touch the item now, or at least a part of it.
    bool IsWithinReach() const;
    bool contains(const QPointF& place) const override;

    /// Ends a drag as if the finger had been lifted where nothing takes it. The finger can't drag anything
    /// else until it has been lifted.
    void GiveUpDrag();

protected:
    // The hooks run in the order of their declaration.

    virtual void OnPressed(const Finger&) {}
    virtual void OnMoved(const Finger&) {}

    /// Whether the finger has gone far enough for a drag of this item.
    virtual bool IsDrag(const Finger& finger) const;
    /// Called at most once per press. If it returns false, the item `Below` may have the drag.
    virtual bool OnDragBegan(const Finger&) { return false; }
    virtual void OnDragged(const Finger&) {}

    virtual void OnReleased(const Finger&) {}
    /// The finger was lifted over the item, and nothing was dragged. False if the item doesn't react.
    virtual bool OnTapped(const Finger&) { return false; }
    /// Called after the `OnDropped` of the item below.
    virtual void OnDragEnded(const Finger&) {}

    // Hooks of an item over which another one is dragged.

    /// False refuses the dragged item: then the item `Below` is asked. If all refuse, all are asked again at
    /// the next movement.
    virtual bool OnDragEntered(const Finger&) { return false; }
    virtual void OnDropped(const Finger&) {}
    virtual void OnDragLeft(const Finger&) {}

    /// The item that is asked next if this one refuses a drag or a drop: by default, the closest
    /// `PointerItem` among its parents. A card that lies on a place with the same parent returns the place.
    virtual PointerItem* Below() const;

    /// Called while the mouse is over the item, and once with false when it has left. Fingers don't hover.
    virtual void OnHovered(bool isHovered);
    /// The form of the mouse's pointer over the item.
    virtual Qt::CursorShape Cursor() const { return Qt::ArrowCursor; }

    void OnDisabled() override;

    void componentComplete() override;
    void hoverEnterEvent(QHoverEvent* event) override;
    void hoverMoveEvent(QHoverEvent* event) override;
    void hoverLeaveEvent(QHoverEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;

    /// False for an item that isn't dragged to another one, such as a list that scrolls: then none is looked
    /// for.
    bool m_CanBeDropped = true;

private:
    friend class Press;
};

}
