#pragma once

#include <QQmlProperty>
#include <QVariant>

// Qt has no public API that removes a binding and restores it later.
#include <private/qqmlanybinding_p.h>

#include <memory>
#include <vector>

namespace OlvexApp {

/// A property that an animator changes. `Restore` restores its former value or binding.
class AnimatedProperty
{
public:
    explicit AnimatedProperty(QQmlProperty property) : m_Property(std::move(property)) {}

    const QQmlProperty& Property() const { return m_Property; }

    /// Interpolates numbers and colours. For all other types, the result is `a` until `progress` reaches 1.
    QVariant Interpolate(const QVariant& a, const QVariant& b, double progress) const;

    /// Writes the value of the current state. False if the property can't take it.
    bool Set(const QVariant& value);
    /// Writes the value of an `AnimatorLayer`, blended by `weight` with the value that the property has
    /// without layers.
    bool Mix(const QVariant& value, double weight);
    void Restore();

private:
    void Remember();

    QQmlProperty m_Property;
    bool m_IsMoved = false;
    QVariant m_Before;
    QQmlAnyBinding m_Binding;
    /// The value without any `AnimatorLayer`.
    QVariant m_Below;
};

/// All properties that one animator has changed.
class AnimatedProperties
{
public:
    AnimatedProperty* Find(const QQmlProperty& property);
    void Restore();

private:
    std::vector<std::unique_ptr<AnimatedProperty>> m_Properties;
};

}
