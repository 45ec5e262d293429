/*
 * Holds the two values and the flag that says whether both count, and announces them with one
 * shared signal.
 */
#include "Widgets/FractionUI.h"

namespace OlvexApp {

void FractionUI::SetNumerator(int value)
{
    m_Numerator = value;
    emit changed();
}

void FractionUI::SetDenominator(int value)
{
    m_Denominator = value;
    emit changed();
}

void FractionUI::SetValues(int numerator, int denominator)
{
    if (m_AlwaysSingleValue) return SetSingleValue(numerator);
    m_IsFraction = true;
    // Written directly, so that `changed` is emitted once, with all values in place.
    m_Denominator = denominator;
    SetNumerator(numerator);
}

void FractionUI::SetSingleValue(int value)
{
    m_IsFraction = false;
    SetNumerator(value);
}

}
