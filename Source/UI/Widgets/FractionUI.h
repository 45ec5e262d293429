#pragma once

#include "Component.h"

namespace OlvexApp {

/// The values of a fraction, or of a single number. The template draws them.
class FractionUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int numerator READ Numerator WRITE SetNumerator NOTIFY changed)
    Q_PROPERTY(int denominator READ Denominator WRITE SetDenominator NOTIFY changed)
    Q_PROPERTY(bool alwaysSingleValue MEMBER m_AlwaysSingleValue)
    /// False for a single number, which has no slash and no denominator.
    Q_PROPERTY(bool isFraction READ IsFraction NOTIFY changed)

public:
    int Numerator() const { return m_Numerator; }
    void SetNumerator(int value);
    int Denominator() const { return m_Denominator; }
    void SetDenominator(int value);
    bool IsFraction() const { return m_IsFraction; }

    void SetValues(int numerator, int denominator);
    void SetSingleValue(int value);

signals:
    void changed();

private:
    bool m_AlwaysSingleValue = false;
    bool m_IsFraction = true;
    int m_Numerator = 0;
    int m_Denominator = 0;
};

}
