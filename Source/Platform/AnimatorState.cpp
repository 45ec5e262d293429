#include "AnimatorState.h"

#include <algorithm>

namespace OlvexApp {

double AnimatorState::Length() const
{
    if (m_Duration > 0) return m_Duration;
    double end = 0;
    for (const ClipPart* part : m_Parts) end = std::max(end, part->End());
    return end > 0 ? end : 1;
}

}
