#include "Iso8601.h"

#include <QRegularExpression>

namespace OlvexApp {

using namespace std::chrono;

QString ToIso8601(DateTime instant)
{
    const sys_time<TimeSpan> time(instant.time_since_epoch() - UtcClock::UnixEpoch);
    const auto day = floor<days>(time);
    const year_month_day date(day);
    const hh_mm_ss clock(time - day);
    QString text = QString::asprintf("%04d-%02u-%02uT%02d:%02d:%02d", int(date.year()),
                                     unsigned(date.month()), unsigned(date.day()), int(clock.hours().count()),
                                     int(clock.minutes().count()), int(clock.seconds().count()));
    if (const auto fraction = clock.subseconds().count()) {
        text += QString::asprintf(".%07d", int(fraction));
        while (text.endsWith(u'0')) text.chop(1);
    }
    return text + u'Z';
}

std::optional<DateTime> FromIso8601(QStringView text)
{
    static const QRegularExpression form(QStringLiteral(
        R"(\A(\d{4})-(\d\d)-(\d\d)T(\d\d):(\d\d):(\d\d)(?:\.(\d{1,7}))?(?:Z|([+-]\d\d):(\d\d))?\z)"));
    const QRegularExpressionMatch match = form.match(text);
    const auto number = [&match](int group) { return match.capturedView(group).toInt(); };

    const year_month_day date(year(number(1)), month(number(2)), day(number(3)));
    if (!match.hasMatch() || !date.ok() || number(4) > 23 || number(5) > 59 || number(6) > 59)
        return std::nullopt;
    const TimeSpan fraction(match.captured(7).leftJustified(7, u'0').toInt());
    const int offsetSign = match.capturedView(8).startsWith(u'-') ? -1 : 1;
    const auto offset = hours(number(8)) + minutes(offsetSign * number(9));

    const auto time =
        sys_days(date) + hours(number(4)) + minutes(number(5)) + seconds(number(6)) + fraction - offset;
    const DateTime instant(time.time_since_epoch() + UtcClock::UnixEpoch);
    if (instant < DateTime() || instant > MaxDateTime) return std::nullopt;
    return instant;
}

}
