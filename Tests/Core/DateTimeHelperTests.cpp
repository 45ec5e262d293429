/*
 * Checks conversions between Unix time, ticks and Persian dates, and the clamping of durations,
 * mostly at the edges of their ranges.
 */
#include "Exceptions.h"
#include "Helpers/DateTimeHelper.h"

#include <gmock/gmock.h>

namespace OlvexApp {

using namespace std::chrono_literals;

TEST(DateTimeHelper, ConvertsUnixTimeBothWays)
{
    const DateTime halfBefore1970(UtcClock::UnixEpoch - 1500ms);
    // Rounds towards zero: 1.5 seconds before 1970 is -1 and not -2.
    EXPECT_EQ(DateTimeHelper::ToUnixTimeSeconds(halfBefore1970), -1);
    EXPECT_EQ(DateTimeHelper::ToUnixTimeMilliseconds(halfBefore1970), -1500);
    EXPECT_EQ(DateTimeHelper::FromUnixTimeMilliseconds(-1500), halfBefore1970);
    // Ticks are 100 ns long and count from the year 1: 62,135,596,800 seconds up to 1970 plus
    // these 1,742,428,800, times ten million.
    EXPECT_EQ(TicksOf(DateTimeHelper::FromUnixTimeSeconds(1'742'428'800)), 638'780'256'000'000'000);
    EXPECT_THROW(DateTimeHelper::FromUnixTimeSeconds(1'000'000'000'000'000), ArgumentOutOfRangeException);
}

TEST(DateTimeHelper, KnowsThePersianCalendar)
{
    const DateTime lastDayOfLeapYear = DateTimeHelper::FromUnixTimeSeconds(1'742'428'800);
    // The moment is a midnight in UTC, so the day lasts until one millisecond before the next.
    // Months and days aren't padded.
    EXPECT_EQ(DateTimeHelper::ToPersian(lastDayOfLeapYear + 24h - 1ms), "1403-12-30");
    EXPECT_EQ(DateTimeHelper::ToPersian(lastDayOfLeapYear + 24h), "1404-1-1");
    EXPECT_EQ(DateTimeHelper::ReverseRTLDateString("1404/1/20"), "20/1/1404");
}

TEST(DateTimeHelper, ADurationNeverFallsBelowZero)
{
    EXPECT_EQ(DateTimeHelper::ClampNegative(-5s), 0s);
    EXPECT_EQ(DateTimeHelper::ClampNegative(TimeSpan(1)), TimeSpan(1));
}

}
