#include "Track.h"

#include "Log.h"

#include <QColor>

#include <algorithm>

namespace OlvexApp {

static QVariant Between(const QVariant& a, const QVariant& b, double progress, QMetaType type)
{
    if (type == QMetaType::fromType<QColor>()) {
        const QColor from = a.value<QColor>(), to = b.value<QColor>();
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

void Track::SetTarget(QObject* target)
{
    m_Target = target;
    m_Found = {};
}

void Track::SetProperty(const QString& property)
{
    m_Property = property;
    m_Found = {};
}

double Track::End() const { return m_Keys.isEmpty() ? 0 : m_Keys.last()->At; }

QVariant Track::ValueAt(double time, QMetaType type) const
{
    const auto next =
        std::find_if(m_Keys.begin(), m_Keys.end(), [time](const TrackKey* key) { return key->At > time; });
    if (next == m_Keys.begin()) return (*next)->Value;
    const TrackKey& last = **std::prev(next);
    if (next == m_Keys.end()) return last.Value;
    const double progress = (time - last.At) / ((*next)->At - last.At);
    return Between(last.Value, (*next)->Value, (*next)->Easing.valueForProgress(progress), type);
}

void Track::Advance(double from, double to)
{
    if (from == to || m_Keys.isEmpty() || !m_Target) return;
    if (!m_Found.isValid()) m_Found = QQmlProperty(m_Target, m_Property, qmlContext(this));
    if (!m_Found.write(ValueAt(to, m_Found.propertyMetaType()))) {
        Log::Warning(QStringLiteral("[Track] '%1' cannot be animated.").arg(m_Property));
    }
}

}
