#pragma once

#include "PropertyPart.h"

#include <QEasingCurve>
#include <QQmlListProperty>

namespace OlvexApp {

/// The value that the property has at a time, in seconds. The easing applies between the previous key and
/// this one.
class TrackKey : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double at MEMBER At)
    Q_PROPERTY(QVariant value MEMBER Value)
    Q_PROPERTY(QEasingCurve easing MEMBER Easing)

public:
    double At = 0;
    QVariant Value;
    QEasingCurve Easing;
};

/// Animates one property along its keys, which must be sorted by their times. Numbers and colours are
/// interpolated, everything else changes at the keys. For a number that only goes from one value to another,
/// use `Move`.
class Track : public PropertyPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::TrackKey> keys READ Keys CONSTANT)
    Q_CLASSINFO("DefaultProperty", "keys")

public:
    QQmlListProperty<TrackKey> Keys() { return {this, &m_Keys}; }

    double End() const override;
    void Advance(const ClipStep& step) override;

private:
    QVariant ValueAt(double time, const AnimatedProperty& property) const override;

    QList<TrackKey*> m_Keys;
};

}
