#pragma once

#include <chrono>
#include <cstdint>

namespace OlvexApp {

/// A duration in ticks of 100 nanoseconds, the unit of every server record.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// Instants in UTC, counted from 0001-01-01. QDateTime keeps only milliseconds: it is for calendars and
/// display.
struct UtcClock
{
    using rep = TimeSpan::rep;
    using period = TimeSpan::period;
    using duration = TimeSpan;
    using time_point = std::chrono::time_point<UtcClock>;
    static constexpr bool is_steady = false;

    static constexpr TimeSpan UnixEpoch{621'355'968'000'000'000};

    static time_point now()
    {
        const auto sinceUnixEpoch = std::chrono::system_clock::now().time_since_epoch();
        return time_point(UnixEpoch + std::chrono::duration_cast<TimeSpan>(sinceUnixEpoch));
    }
};

using DateTime = UtcClock::time_point;

inline constexpr DateTime MaxDateTime{TimeSpan{3'155'378'975'999'999'999}};

constexpr DateTime DateTimeFromTicks(std::int64_t ticks) { return DateTime(TimeSpan(ticks)); }
constexpr std::int64_t TicksOf(DateTime instant) { return instant.time_since_epoch().count(); }

constexpr double TotalSeconds(TimeSpan span) { return std::chrono::duration<double>(span).count(); }
constexpr TimeSpan SecondsToTimeSpan(double seconds)
{
    return std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(seconds));
}

}
