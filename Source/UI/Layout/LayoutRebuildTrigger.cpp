/*
 * Waits a number of frames, then lays out the target on the spot or has Qt polish it before the
 * next drawing.
 */
#include "Layout/LayoutRebuildTrigger.h"

#include "DeferredCall.h"
#include "Layout/TransformHelper.h"

namespace OlvexApp {

void LayoutRebuildTrigger::Rebuild()
{
    DeferredCall::SkipFrames(this, std::max(m_DelayFrames, 0), {this, &LayoutRebuildTrigger::RebuildNow});
}

void LayoutRebuildTrigger::RebuildNow()
{
    // Chosen only after the wait: if the target has been destroyed by then, the host takes its
    // place.
    QQuickItem* const target = m_TargetRect ? m_TargetRect.data() : Host();
    if (m_Immediate) {
        TransformHelper::ForceRebuildAllLayoutsImmediate(target);
    } else {
        target->polish();
    }
}

}
