#pragma once

#include "PointerItem.h"

#include <memory>

namespace OlvexApp {

/// One finger on one item. It follows the finger by itself, whatever becomes of the item: a list goes on
/// scrolling when the row under the finger has left it.
class Press
{
public:
    /// The finger number of the mouse.
    static constexpr int Mouse = -1;

    static void Begin(PointerItem* item, int finger, QPointF position);
    /// A finger holds or drags something.
    static bool IsUnderWay() { return !All().empty(); }
    /// The player hasn't seen yet what the window draws next: no tap that begins before the next frame is
    /// meant for it.
    static void IgnoreBlindTaps();
    /// True for such a tap. Also if the player has just tapped there, and the tapped item is now gone or
    /// covered: the second tap isn't meant for what is there instead.
    static bool IsAccidentalTap(const QQuickWindow* window, QPointF place);

    // These end or change all presses of an item at once.

    /// Another item has taken the finger: the presses end.
    static void Cancel(const PointerItem* item);
    /// The item was hidden or destroyed: its presses and drags end.
    static void Leave(const PointerItem* item);
    /// Call it before an object shows something else. All presses and drags in it end, and neither an
    /// accidental second tap nor the keyboard's focus reaches the new content.
    static void Forget(const QQuickItem* object);
    static void GiveUpDrag(const PointerItem* item);

private:
    class Watch;

    static std::vector<std::shared_ptr<Press>>& All();
    template <class Condition, class Action>
    static void ForEach(Condition condition, Action action);
    template <class Condition>
    static void LeaveAll(Condition isLeft);

    Press(PointerItem* item, int finger, QPointF position);

    void Move(QPointF position);
    void Lift(QPointF position);
    void End();

    void LookForDrag();
    void Drag(PointerItem* item);
    void LookBelow();
    void Release();
    void EndDrag();
    void LeaveBelow();
    template <class Result>
    Result Call(PointerItem* item, Result (PointerItem::*hook)(const Finger&));

    const int m_Number;
    Finger m_Finger;
    double m_LastMove = 0;
    /// Null after its release.
    PointerItem* m_Item;
    /// The item that gets the dragged one if the finger is lifted now.
    PointerItem* m_Below = nullptr;
    std::vector<const PointerItem*> m_Refusing;
    bool m_HasDragged = false;
    /// Whether lifting the finger counts as a tap. False after a drag, and for an accidental tap.
    bool m_IsTap;
};

}
