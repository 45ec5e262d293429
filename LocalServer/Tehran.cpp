/*
 * Converts instants into Tehran's weeks, dates and times by a fixed shift of three and a half
 * hours. `WeekAt` and `StartOfWeek` count from the same Saturday, so the start of a week gives
 * back that week's number.
 */
#include "Tehran.h"

#include <QCalendar>
#include <QDateTime>
#include <QLocale>

using namespace OlvexApp;

namespace LocalServer::Tehran {

using Weeks = std::chrono::duration<int, std::chrono::weeks::period>;

/// `DateTime` counts from a Monday.
static constexpr TimeSpan FirstSaturday = std::chrono::days(5) - Ahead;

int WeekAt(DateTime instant)
{
    return std::chrono::floor<Weeks>(instant.time_since_epoch() - FirstSaturday).count();
}

DateTime StartOfWeek(int week) { return DateTime(FirstSaturday + Weeks(week)); }

// The result is marked as UTC but shows Tehran's clock: 20:30 UTC becomes 00:00 on the next day.
// Only its date and time of day are meaningful.
static QDateTime At(DateTime instant)
{
    const auto sinceUnixEpoch = instant.time_since_epoch() - UtcClock::UnixEpoch + Ahead;
    return QDateTime::fromMSecsSinceEpoch(
        std::chrono::floor<std::chrono::milliseconds>(sinceUnixEpoch).count(), Qt::UTC);
}

static const QLocale Persian(QLocale::Persian);

QString DateOf(DateTime instant)
{
    return Persian.toString(At(instant).date(), u"d MMMM yyyy", QCalendar(QCalendar::System::Jalali));
}

QString TimeOf(DateTime instant) { return Persian.toString(At(instant).time(), u"HH:mm"); }

}
