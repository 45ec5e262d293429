/*
 * Gives a property its value between two keys, eased by the later one, and holds the first and
 * last values outside them.
 */
#include "Track.h"

#include "AnimatedProperties.h"

#include <algorithm>

namespace OlvexApp {

double Track::End() const { return m_Keys.isEmpty() ? 0 : m_Keys.last()->At; }

void Track::Advance(const ClipStep& step)
{
    // `ValueAt` needs at least one key.
    if (!m_Keys.isEmpty()) PropertyPart::Advance(step);
}

QVariant Track::ValueAt(double time, const AnimatedProperty& property) const
{
    const auto next =
        std::find_if(m_Keys.begin(), m_Keys.end(), [time](const TrackKey* key) { return key->At > time; });
    if (next == m_Keys.begin()) return (*next)->Value;
    const TrackKey& last = **std::prev(next);
    if (next == m_Keys.end()) return last.Value;
    // The divisor is positive, as `last.At <= time < next.At` for sorted keys. Keys at 1 and 3
    // give 0.75 at time 2.5.
    const double progress = (time - last.At) / ((*next)->At - last.At);
    return property.Interpolate(last.Value, (*next)->Value, (*next)->Easing.valueForProgress(progress));
}

}
