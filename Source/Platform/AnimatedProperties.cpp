/*
 * Writes animated values to QML properties and can undo that later. The first write after a
 * `Restore` saves the property's value and takes its binding away. `Set` then stores the base
 * value in `m_Below`, and `Mix` blends a layer's value with it, so `Set` has to come before `Mix`
 * in a frame.
 */
#include "AnimatedProperties.h"

#include "Scene.h"

#include <QColor>

#include <algorithm>

namespace OlvexApp {

QVariant AnimatedProperty::Interpolate(const QVariant& a, const QVariant& b, double progress) const
{
    const QMetaType type = m_Property.propertyMetaType();
    if (type == QMetaType::fromType<QColor>()) {
        const QColor from = a.value<QColor>(), to = b.value<QColor>();
        // The clamp keeps each channel valid if `progress` leaves the range from 0 to 1. Numbers
        // aren't clamped: from 0 to 10, a progress of 1.2 gives 12.
        const auto mix = [progress](float x, float y) {
            return std::clamp(x + float(progress) * (y - x), 0.0f, 1.0f);
        };
        return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()),
                                mix(from.blueF(), to.blueF()), mix(from.alphaF(), to.alphaF()));
    }
    const bool isNumber = type == QMetaType::fromType<double>() || type == QMetaType::fromType<float>() ||
                          type == QMetaType::fromType<int>();
    if (isNumber) return a.toDouble() + progress * (b.toDouble() - a.toDouble());
    return progress < 1 ? a : b;
}

bool AnimatedProperty::Set(const QVariant& value)
{
    Remember();
    m_Below = value;
    return m_Property.write(value);
}

bool AnimatedProperty::Mix(const QVariant& value, double weight)
{
    Remember();
    // Each layer blends with `m_Below`, not with what another layer wrote, so of two layers on one
    // property the last one counts.
    return m_Property.write(Interpolate(m_Below, value, weight));
}

void AnimatedProperty::Remember()
{
    if (std::exchange(m_IsMoved, true)) return;
    const auto* const item = qobject_cast<QQuickItem*>(m_Property.object());
    // `visible` reads false under a hidden parent. Writing that back would hide the item itself,
    // so it isn't simply read.
    const bool isVisibility = item && m_Property.name() == QStringLiteral("visible");
    m_Before = isVisibility ? IsActiveSelf(item) : m_Property.read();
    m_Below = m_Before;
    // A binding left in place could overwrite the animated value.
    m_Binding = QQmlAnyBinding::takeFrom(m_Property);
}

void AnimatedProperty::Restore()
{
    // The target may have been destroyed in the meantime.
    if (!std::exchange(m_IsMoved, false) || !m_Property.object()) return;
    if (m_Binding) {
        std::exchange(m_Binding, {}).installOn(m_Property);
    } else {
        m_Property.write(m_Before);
    }
}

AnimatedProperty* AnimatedProperties::Find(const QQmlProperty& property)
{
    const auto known = std::find_if(m_Properties.begin(), m_Properties.end(),
                                    [&](const auto& moved) { return moved->Property() == property; });
    if (known != m_Properties.end()) return known->get();
    // Callers keep plain pointers; the `unique_ptr` keeps them valid when the vector grows.
    return m_Properties.emplace_back(std::make_unique<AnimatedProperty>(property)).get();
}

void AnimatedProperties::Restore()
{
    for (const auto& property : m_Properties) property->Restore();
}

}
