#pragma once

#include "DateTime.h"

#include <QString>

namespace OlvexApp::DateTimeHelper {

constexpr TimeSpan ClampNegative(TimeSpan span) { return span > TimeSpan::zero() ? span : TimeSpan::zero(); }

/// Whole units since the start of 1970, rounded towards zero.
std::int64_t ToUnixTimeSeconds(DateTime instant);
std::int64_t ToUnixTimeMilliseconds(DateTime instant);
DateTime FromUnixTimeSeconds(std::int64_t seconds);
DateTime FromUnixTimeMilliseconds(std::int64_t milliseconds);

/// "1403-1-30": the day in the Persian calendar, without leading zeros.
QString ToPersian(DateTime instant);

/// Turns "1403/12/30" into "30/12/1403" and back.
QString ReverseRTLDateString(const QString& date);

}
