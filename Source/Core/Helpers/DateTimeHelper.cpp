/*
 * Converts instants to and from Unix time and turns dates into Persian text. One pair of templates
 * serves both seconds and milliseconds, and the public functions only pick the unit.
 */
#include "Helpers/DateTimeHelper.h"

#include "Exceptions.h"

#include <QCalendar>
#include <QDateTime>
#include <QStringList>

#include <algorithm>

namespace OlvexApp::DateTimeHelper {

template <class Unit>
static std::int64_t ToUnixTime(DateTime instant)
{
    // Half a second before 1970 gives 0 in seconds but -500 in milliseconds.
    return std::chrono::duration_cast<Unit>(instant.time_since_epoch() - UtcClock::UnixEpoch).count();
}

template <class Unit>
static DateTime FromUnixTime(std::int64_t count)
{
    const auto first = std::chrono::duration_cast<Unit>(-UtcClock::UnixEpoch).count();
    const auto last = ToUnixTime<Unit>(MaxDateTime);
    // Both bounds are themselves accepted. The check comes first because a huge count could
    // overflow in the sum below.
    if (count < first || count > last)
        throw ArgumentOutOfRangeException(QStringLiteral("No date has the Unix time %1.").arg(count));
    return DateTime(UtcClock::UnixEpoch + Unit(count));
}

std::int64_t ToUnixTimeSeconds(DateTime instant) { return ToUnixTime<std::chrono::seconds>(instant); }
std::int64_t ToUnixTimeMilliseconds(DateTime instant)
{
    return ToUnixTime<std::chrono::milliseconds>(instant);
}

DateTime FromUnixTimeSeconds(std::int64_t seconds) { return FromUnixTime<std::chrono::seconds>(seconds); }
DateTime FromUnixTimeMilliseconds(std::int64_t milliseconds)
{
    return FromUnixTime<std::chrono::milliseconds>(milliseconds);
}

QString ToPersian(DateTime instant)
{
    // Drops the time of day. No time zone is applied, so the day is that of the instant as stored.
    const auto days = std::chrono::floor<std::chrono::days>(instant.time_since_epoch());
    // Day 0 is 1 January of year 1; 31 days later is 1 February.
    const QDate date = QDate(1, 1, 1).addDays(days.count());
    const auto parts = QCalendar(QCalendar::System::Jalali).partsFromDate(date);
    return QStringLiteral("%1-%2-%3").arg(parts.year).arg(parts.month).arg(parts.day);
}

QString ReverseRTLDateString(const QString& date)
{
    QStringList parts = date.split(u'/');
    std::ranges::reverse(parts);
    return parts.join(u'/');
}

}
