#pragma once

#include <QQmlProperty>
#include <QVariant>

// Qt keeps bindings to itself.
#include <private/qqmlanybinding_p.h>

#include <memory>
#include <vector>

namespace OlvexApp {

/// A property that an animator moves. Put back, it has what it had before: its value or its binding.
class AnimatedProperty
{
public:
    explicit AnimatedProperty(QQmlProperty property) : m_Property(std::move(property)) {}

    const QQmlProperty& Property() const { return m_Property; }

    /// Numbers and colours glide, everything else changes at the end of the way.
    QVariant Between(const QVariant& a, const QVariant& b, double progress) const;

    /// What the first layer shows. False when nothing of the kind can be written.
    bool Set(const QVariant& value);
    /// What another layer shows, mixed into what lies below it.
    bool Mix(const QVariant& value, double weight);
    void PutBack();

private:
    void Remember();

    QQmlProperty m_Property;
    bool m_IsMoved = false;
    QVariant m_Before;
    QQmlAnyBinding m_Binding;
    /// As the first layer has left it.
    QVariant m_Below;
};

/// All that one animator has moved.
class AnimatedProperties
{
public:
    AnimatedProperty* Find(const QQmlProperty& property);
    void PutBack();

private:
    std::vector<std::unique_ptr<AnimatedProperty>> m_Properties;
};

}
