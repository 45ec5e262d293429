/*
 * Builds the strings that players read, and holds small helpers for text. Templates are looked up
 * through `Localization`, then their placeholders are replaced one after the other. The functions
 * for time first split a span into `Units`, choose which units to show, and pass them to
 * `TranslateTemplate` as an id and its values. The helpers at the end need no translations.
 */
#include "Texts/StringHelper.h"

#include "Exceptions.h"
#include "Random.h"
#include "Texts/StringIds.h"

#include <algorithm>
#include <array>

namespace OlvexApp::StringHelper {

QString Translate(const QString& id, const QString& fallback, ELanguage language)
{
    // The language defaults to Persian, not to `Localization::Language()`, so `SetLanguage` has no
    // effect on callers that leave it out.
    return Localization::Instance()->GetText(id, fallback, language);
}

QString TranslateTemplate(const QString& id, const Placeholders& placeholders)
{
    if (id.isNull()) return {};
    QString text = Translate(id);
    // A blank id also ends here, because `IsNullOrEmpty` trims by default. Its text is returned
    // with no placeholder filled or checked.
    if (IsNullOrEmpty(id)) return text;
    for (const auto& [name, value] : placeholders) {
        // Replacing an empty name would insert the value between all the characters.
        if (name.isEmpty()) throw ArgumentException(QStringLiteral("A placeholder needs a name."));
        text.replace(name, value);
    }
    return text;
}

namespace {

/// A span taken apart into its units, largest first.
struct Units
{
    // Each cast drops the remainder: 90061 seconds become 1 day, 1 hour, 1 minute and 1 second.
    // Days have no upper limit.
    explicit Units(TimeSpan span)
        : Days(duration_cast<std::chrono::days>(span).count()),
          Hours(duration_cast<std::chrono::hours>(span).count() % 24),
          Minutes(duration_cast<std::chrono::minutes>(span).count() % 60),
          Seconds(duration_cast<std::chrono::seconds>(span).count() % 60)
    {}

    std::int64_t Days;
    std::int64_t Hours;
    std::int64_t Minutes;
    std::int64_t Seconds;
};

}

QString TranslateTimeSpanWithNames(TimeSpan span, int parts)
{
    using namespace StringIds::GeneralTime;
    const Units units(span);
    const std::array<std::pair<QString, std::int64_t>, 4> named{
        {{Day, units.Days}, {Hour, units.Hours}, {Minute, units.Minutes}, {Second, units.Seconds}}};

    auto first = std::ranges::find_if(named, [](const auto& unit) { return unit.second > 0; });
    // A span below one second has no unit above 0, so it is shown as 0 seconds.
    if (first == named.end()) --first;
    const auto last = first + std::clamp<std::ptrdiff_t>(parts, 0, named.end() - first);

    // The id grows with the units: 26 hours in two parts give "general_duration_dh" with {D} = 1
    // and {H} = 2. A unit of 0 after the first is kept, so 24 hours give the same id with {H} = 0.
    QString id = BaseKey;
    Placeholders values;
    for (auto unit = first; unit != last; ++unit) {
        id += unit->first;
        values.emplace_back(u'{' + unit->first.toUpper() + u'}', QString::number(unit->second));
    }
    return TranslateTemplate(id, values);
}

QString TranslateTimeSpanWithDaysAndTime(TimeSpan span, int parts, bool shortDayLabel)
{
    const Units units(span);
    const std::array<std::int64_t, 3> clock{units.Hours, units.Minutes, units.Seconds};
    const int count = units.Days > 0 ? parts - 1 : parts;

    // Leading zeros are skipped only while enough units remain to fill `count`. With two parts,
    // 5:03 minutes give "05:03" and 7 seconds "00:07"; with three or more, nothing is skipped.
    int first = 0;
    while (first < 3 && clock[first] < 1 && count < 3 - first) ++first;

    QStringList shown;
    for (int i = first; i < std::min(first + count, 3); ++i)
        shown += QStringLiteral("%1").arg(clock[i], 2, 10, QChar(u'0'));
    const QString time = shown.join(u':');

    if (units.Days < 1) return time;
    using namespace StringIds::GeneralTime;
    return TranslateTemplate(
        shortDayLabel ? DaysAndTimeShort : DaysAndTime,
        {{QStringLiteral("{DAY}"), QString::number(units.Days)}, {QStringLiteral("{TIME}"), time}});
}

QString GetInstantRewardAmountText(int amount)
{
    using namespace StringIds::GeneralTime;
    return TranslateTemplate(BaseKey + Hour, {{QStringLiteral("{H}"), QString::number(amount / 60)}});
}

bool IsNullOrEmpty(const QString& text, bool trim)
{
    return trim ? QStringView(text).trimmed().isEmpty() : text.isEmpty();
}

std::vector<TextLine> SplitLines(QStringView text)
{
    std::vector<TextLine> lines;
    while (!text.isEmpty()) {
        const auto end = std::ranges::find_if(text, [](QChar c) { return c == u'\r' || c == u'\n'; });
        const qsizetype length = end - text.begin();
        const QStringView rest = text.sliced(length);
        // "\r\n" is taken as one separator. A break at the very end adds no empty line: "a\n"
        // gives one line, "\n\n" two empty ones.
        const QStringView separator =
            rest.first(rest.startsWith(u"\r\n") ? 2 : std::min<qsizetype>(1, rest.size()));
        lines.push_back({text.first(length), separator});
        text = rest.sliced(separator.size());
    }
    return lines;
}

QChar GetRandomChar(const QString& text)
{
    return text.isEmpty() ? QChar() : text[SharedRandom().bounded(int(text.size()))];
}

QString RemoveConsecutiveCharacters(const QString& text, QChar character)
{
    const auto repeats = [character](QChar a, QChar b) { return a == character && b == character; };
    if (std::ranges::adjacent_find(text, repeats) == text.end()) return text;

    QString single = text;
    // Only runs of `character` shrink: with '-', "aa--b" becomes "aa-b".
    single.erase(std::unique(single.begin(), single.end(), repeats), single.end());
    return single;
}

QString SimplifyFilePath(const QString& path)
{
    if (IsNullOrEmpty(path)) return path;
    // Without a slash, `lastIndexOf` gives -1 and the whole string is kept. Only the last
    // extension goes: "a/b.tar.gz" becomes "b.tar".
    QString name = path.sliced(path.lastIndexOf(u'/') + 1);
    name = name.sliced(name.lastIndexOf(u'\\') + 1);
    const qsizetype dot = name.lastIndexOf(u'.');
    return dot < 0 ? name : name.first(dot);
}

}
