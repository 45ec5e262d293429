/*
 * Interpolates a number between two values along an easing curve.
 */
#include "Move.h"

namespace OlvexApp {

QVariant Move::ValueAt(double time, const AnimatedProperty&) const
{
    // Checked first, so that equal times jump to `to` and never divide by zero.
    if (time >= m_End) return m_To;
    if (time <= m_Start) return m_From;
    return m_From + m_Easing.valueForProgress((time - m_Start) / (m_End - m_Start)) * (m_To - m_From);
}

}
