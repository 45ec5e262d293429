#include "ClipEvent.h"

namespace OlvexApp {

void ClipEvent::Advance(double from, double to)
{
    if (from < m_At && m_At <= to) emit reached();
}

}
