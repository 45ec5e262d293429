#pragma once

#include "DateTime.h"

#include <QString>

namespace OlvexApp::DateTimeHelper {

constexpr TimeSpan ClampNegative(TimeSpan span) { return span > TimeSpan::zero() ? span : TimeSpan::zero(); }

/// Whole units since 1970, rounded towards that year.
std::int64_t ToUnixTimeSeconds(DateTime instant);
std::int64_t ToUnixTimeMilliseconds(DateTime instant);
DateTime FromUnixTimeSeconds(std::int64_t seconds);
DateTime FromUnixTimeMilliseconds(std::int64_t milliseconds);

/// "1403-12-30": the day in the Persian calendar.
QString ToPersian(DateTime instant);

/// Turns "1403/12/30" into "30/12/1403" and back.
QString ReverseRTLDateString(const QString& date);

}
