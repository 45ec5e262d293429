#pragma once

#include "ClipPart.h"

#include <QEasingCurve>
#include <QPointer>
#include <QQmlListProperty>
#include <QVariant>

namespace OlvexApp {

class AnimatedProperty;

/// A value at a time. The easing shapes the way from the key before to this one.
class TrackKey : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double at MEMBER At)
    Q_PROPERTY(QVariant value MEMBER Value)
    Q_PROPERTY(QEasingCurve easing MEMBER Easing)

public:
    using QObject::QObject;

    double At = 0;
    QVariant Value;
    QEasingCurve Easing;
};

/// Moves one property through its keys, which stand in the order of their times. Numbers and colours glide,
/// everything else changes at the keys.
class Track : public ClipPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject* target READ Target WRITE SetTarget)
    Q_PROPERTY(QString property READ Property WRITE SetProperty)
    Q_PROPERTY(QQmlListProperty<OlvexApp::TrackKey> keys READ Keys CONSTANT)
    Q_CLASSINFO("DefaultProperty", "keys")

public:
    using ClipPart::ClipPart;

    QObject* Target() const { return m_Target; }
    void SetTarget(QObject* target);
    QString Property() const { return m_Property; }
    void SetProperty(const QString& property);
    QQmlListProperty<TrackKey> Keys() { return {this, &m_Keys}; }

    double End() const override;
    void Advance(const ClipStep& step) override;

private:
    QVariant ValueAt(double time) const;

    QPointer<QObject> m_Target;
    QString m_Property;
    QList<TrackKey*> m_Keys;
    /// What both of them mean, looked up on first use.
    AnimatedProperty* m_Found = nullptr;
};

}
