/*
 * Creates a state's parts when they are first needed and takes its length from them.
 */
#include "AnimatorState.h"

#include <algorithm>
#include <utility>

namespace OlvexApp {

const QList<ClipPart*>& AnimatorState::PartList()
{
    if (!std::exchange(m_HasParts, true)) qmlExecuteDeferred(this);
    return m_Parts;
}

double AnimatorState::Length()
{
    // A given duration leaves the parts uncreated. Without one, parts that end at 0.3 and 0.5 give
    // 0.5.
    if (m_Duration > 0) return m_Duration;
    double end = 0;
    for (const ClipPart* part : PartList()) end = std::max(end, part->End());
    return end > 0 ? end : 1;
}

}
