/*
 * Forwards a finger's drag to one scroll view. TargetFor picks the view from the finger's
 * direction, and OnDragBegan remembers it for that finger. Later moves and the end go to the
 * remembered view, even if the finger has changed its direction meanwhile.
 */
#include "Motion/DragEventsPropagator.h"

#include "PointerHits.h"

#include <cmath>

namespace OlvexApp {

/// Null while the drag is exactly diagonal, and has no main direction.
ScrollView* DragEventsPropagator::TargetFor(const Finger& finger) const
{
    if (qFuzzyCompare(std::abs(finger.Way().x()), std::abs(finger.Way().y()))) return nullptr;
    QList<QQuickItem*> targets = m_Targets;
    if (targets.isEmpty()) {
        for (PointerItem* const behind : PointerHits(this, finger.PressPosition, this)) targets += behind;
    }
    for (QQuickItem* const target : targets) {
        auto* const view = qobject_cast<ScrollView*>(target);
        if (view && view->isVisible() && view->GoesAlong(finger)) return view;
    }
    return nullptr;
}

bool DragEventsPropagator::IsDrag(const Finger& finger) const
{
    const ScrollView* const target = TargetFor(finger);
    return target && target->IsDrag(finger);
}

bool DragEventsPropagator::OnDragBegan(const Finger& finger)
{
    ScrollView* const target = TargetFor(finger);
    // A refused drag leaves no entry behind, so that view gets neither moves nor an end from here.
    if (!target->OnDragBegan(finger)) return false;
    m_Dragged[&finger] = target;
    return true;
}

void DragEventsPropagator::OnDragged(const Finger& finger)
{
    if (ScrollView* const target = m_Dragged[&finger]) target->OnDragged(finger);
}

void DragEventsPropagator::OnDragEnded(const Finger& finger)
{
    const auto drag = m_Dragged.extract(&finger);
    // The entry is already out of the map here, whatever the view does in its handler. The pointer
    // is null if the view was destroyed during the drag.
    if (!drag.empty() && drag.mapped()) drag.mapped()->OnDragEnded(finger);
}

}
