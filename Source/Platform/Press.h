#pragma once

#include "PointerItem.h"

#include <memory>

namespace OlvexApp {

/// One finger on one item. It follows the finger by itself, whatever becomes of the item: a list goes on
/// scrolling when the row under the finger has left it.
class Press
{
public:
    /// The mouse among the fingers' numbers.
    static constexpr int Mouse = -1;

    static void Begin(PointerItem* item, int finger, QPointF position);
    /// A finger holds or drags something.
    static bool IsUnderWay() { return !All().empty(); }
    /// Whoever presses there now does so by habit, and means nothing that has come there since.
    static bool IsAccidentalSecondTap(const QQuickWindow* window, QPointF place);

    // What happens to an item in all its presses.

    /// Somebody else has taken the finger.
    static void Lose(const PointerItem* item);
    /// The item is out of the fingers' reach.
    static void Leave(const PointerItem* item);
    /// The object is about to show something else: fingers leave all that is in it, and find something new
    /// there.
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
    /// Until its release.
    PointerItem* m_Item;
    /// Who takes what is dragged, if the finger is lifted now.
    PointerItem* m_Below = nullptr;
    std::vector<const PointerItem*> m_Refusing;
    bool m_HasDragged = false;
    /// Until the finger drags something. The second of two quick taps may be none from the start.
    bool m_IsTap;
};

}
