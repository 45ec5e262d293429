/*
 * Clamps the value on writing and derives the fill and the percentage from it on each read.
 */
#include "Widgets/ProgressBarImageFill.h"

#include <algorithm>

namespace OlvexApp {

void ProgressBarImageFill::SetValue(float value)
{
    m_Value = std::clamp(value, 0.0f, 1.0f);
    emit changed();
}

float ProgressBarImageFill::FillAmount() const
{
    return m_EmptyFillValue + m_Value * (m_FullFillValue - m_EmptyFillValue);
}

// Decimals are cut off, not rounded: 0.999 gives 99%.
QString ProgressBarImageFill::Text() const { return QStringLiteral("%1%").arg(int(m_Value * 100)); }

}
