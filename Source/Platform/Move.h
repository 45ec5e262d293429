#pragma once

#include "PropertyPart.h"

#include <QEasingCurve>

namespace OlvexApp {

/// Changes a number property from `from` to `to`. `start` and `end` are times in the clip, in seconds. `Move
/// { target: panel; property: "opacity"; end: 0.3 }` fades the panel in. Before `start` the property is
/// `from`, after `end` it is `to`.
class Move : public PropertyPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double from MEMBER m_From NOTIFY fromChanged)
    Q_PROPERTY(double to MEMBER m_To NOTIFY toChanged)
    Q_PROPERTY(double start MEMBER m_Start NOTIFY startChanged)
    Q_PROPERTY(double end MEMBER m_End NOTIFY endChanged)
    Q_PROPERTY(QEasingCurve easing MEMBER m_Easing NOTIFY easingChanged)

public:
    double End() const override { return m_End; }

signals:
    // A template may calculate one from the other: `end: start + 0.3`.
    void fromChanged();
    void toChanged();
    void startChanged();
    void endChanged();
    void easingChanged();

private:
    QVariant ValueAt(double time, const AnimatedProperty& property) const override;

    double m_From = 0;
    double m_To = 1;
    double m_Start = 0;
    double m_End = 0;
    QEasingCurve m_Easing;
};

}
