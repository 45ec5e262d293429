/*
 * Fires in the step that passes its time: with 0.4, the step from 0.3 to 0.4 fires, the next
 * doesn't.
 */
#include "ClipEvent.h"

namespace OlvexApp {

void ClipEvent::Advance(const ClipStep& step)
{
    if (step.From < m_At && m_At <= step.To) emit reached();
}

}
