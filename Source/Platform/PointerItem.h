#pragma once

#include "Component.h"

namespace OlvexApp {

class PointerItem;

/// A finger on the screen, or the mouse while its left button is held. Places and ways are the scene's, since
/// an item's own turn with it.
struct Finger
{
    QPointF Position;
    QPointF PressPosition;
    /// The latest. None when the finger has come to rest before it is lifted.
    QPointF Movement = {};
    PointerItem* Dragged = nullptr;

    QPointF PositionIn(const QQuickItem* item) const { return item->mapFromScene(Position); }
    QPointF Way() const { return Position - PressPosition; }
};

/// Base of all that fingers touch, each of them on its own. It may be turned, scaled and seen in perspective.
/// It keeps every press from what lies behind it; one alone covers a screen.
///
/// Every press ends in one release and every drag in one end, also when the system takes the finger away, a
/// list scrolls off with it, or the item is hidden.
class PointerItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool passesOn MEMBER PassesOn)

public:
    explicit PointerItem(QQuickItem* parent = nullptr);
    ~PointerItem() override;

    /// What lies behind it is touched as well, as if this one weren't there.
    bool PassesOn = false;

    /// A finger on the screen could touch it now, if only in some of its parts.
    bool IsWithinReach() const;
    bool contains(const QPointF& place) const override;

    /// Ends a drag as if the finger had been lifted where nothing takes it. This press begins no other.
    void GiveUpDrag();

protected:
    // The hooks run in the order in which they stand here.

    virtual void OnPressed(const Finger&) {}
    virtual void OnMoved(const Finger&) {}

    /// Whether the finger has gone far enough for a drag of this item.
    virtual bool IsDrag(const Finger& finger) const;
    /// Asked once in a press. False refuses the drag, and what the item lies in may have it.
    virtual bool OnDragBegan(const Finger&) { return false; }
    virtual void OnDragged(const Finger&) {}

    virtual void OnReleased(const Finger&) {}
    /// Lifted over the item, and nothing was dragged. False when nothing reacts to it.
    virtual bool OnTapped(const Finger&) { return false; }
    /// After what lies below has heard of the drop.
    virtual void OnDragEnded(const Finger&) {}

    // For what others are dragged over.

    /// False takes nothing: what the item lies in is asked, and all of them again when the finger moves on.
    virtual bool OnDragEntered(const Finger&) { return false; }
    virtual void OnDropped(const Finger&) {}
    virtual void OnDragLeft(const Finger&) {}

    /// Who is asked about a drag or a drop that this item refuses: what it lies in. A card that lies on a
    /// place of the same parent names the place.
    virtual PointerItem* Below() const;

    void OnDisabled() override;

    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;

    /// False for what moves only in its own place. Nobody below is looked for then.
    bool m_CanBeDropped = true;

private:
    friend class Press;
};

}
