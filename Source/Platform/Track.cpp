#include "Track.h"

#include "AnimatedProperties.h"
#include "Log.h"

#include <algorithm>

namespace OlvexApp {

void Track::SetTarget(QObject* target)
{
    m_Target = target;
    m_Found = nullptr;
}

void Track::SetProperty(const QString& property)
{
    m_Property = property;
    m_Found = nullptr;
}

double Track::End() const { return m_Keys.isEmpty() ? 0 : m_Keys.last()->At; }

QVariant Track::ValueAt(double time) const
{
    const auto next =
        std::find_if(m_Keys.begin(), m_Keys.end(), [time](const TrackKey* key) { return key->At > time; });
    if (next == m_Keys.begin()) return (*next)->Value;
    const TrackKey& last = **std::prev(next);
    if (next == m_Keys.end()) return last.Value;
    const double progress = (time - last.At) / ((*next)->At - last.At);
    return m_Found->Between(last.Value, (*next)->Value, (*next)->Easing.valueForProgress(progress));
}

void Track::Advance(const ClipStep& step)
{
    if (m_Keys.isEmpty() || !m_Target) return;
    if (!m_Found) m_Found = step.Properties.Find({m_Target, m_Property, qmlContext(this)});
    const QVariant value = ValueAt(step.To);
    if (step.Weight ? m_Found->Mix(value, *step.Weight) : m_Found->Set(value)) return;
    Log::Warning(QStringLiteral("[Track] '%1' cannot be animated.").arg(m_Property));
}

}
