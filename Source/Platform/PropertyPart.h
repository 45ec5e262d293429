#pragma once

#include "ClipPart.h"

#include <QPointer>
#include <QVariant>

namespace OlvexApp {

class AnimatedProperty;

/// A part of a clip that animates one property of one object.
class PropertyPart : public ClipPart
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QObject* target READ Target WRITE SetTarget)
    Q_PROPERTY(QString property READ Property WRITE SetProperty)

public:
    QObject* Target() const { return m_Target; }
    void SetTarget(QObject* target);
    QString Property() const { return m_Property; }
    void SetProperty(const QString& property);

    void Advance(const ClipStep& step) override;

private:
    virtual QVariant ValueAt(double time, const AnimatedProperty& property) const = 0;

    QPointer<QObject> m_Target;
    QString m_Property;
    /// The property that `target` and `property` name, looked up on first use.
    AnimatedProperty* m_Found = nullptr;
};

}
