/*
 * Writes a clip's value at a given time into one property, which it looks up once per target and
 * name.
 */
#include "PropertyPart.h"

#include "AnimatedProperties.h"
#include "Log.h"

namespace OlvexApp {

void PropertyPart::SetTarget(QObject* target)
{
    m_Target = target;
    m_Found = nullptr;
}

void PropertyPart::SetProperty(const QString& property)
{
    m_Property = property;
    m_Found = nullptr;
}

void PropertyPart::Advance(const ClipStep& step)
{
    if (!m_Target || step.IsResting) return;
    if (!m_Found) m_Found = step.Properties.Find({m_Target, m_Property, qmlContext(this)});
    const QVariant value = ValueAt(step.To, *m_Found);
    // Without a weight the value replaces the property's own. When either call fails, the part
    // only logs it.
    if (step.Weight ? m_Found->Mix(value, *step.Weight) : m_Found->Set(value)) return;
    Log::Warning(QStringLiteral("[Animator] '%1' cannot be animated.").arg(m_Property));
}

}
