#pragma once

#include "DateTime.h"
#include "Exceptions.h"
#include "OrderedMap.h"
#include "Texts/Localization.h"

#include <QRegularExpression>

#include <concepts>
#include <utility>
#include <vector>

/// Turns localisation ids into the texts that a player reads.
namespace OlvexApp::StringHelper {

/// Placeholders of a template with their values, in the order in which they are filled: {"{NUM}", "3"}.
using Placeholders = std::vector<std::pair<QString, QString>>;

/// Returns the text with this id. If there is none, returns the fallback, or the id itself if the fallback is
/// empty.
QString Translate(const QString& id, const QString& fallback = {}, ELanguage language = ELanguage::Persian);

/// The Persian text with this id and with its placeholders filled. A value may contain placeholders that are
/// filled after it.
QString TranslateTemplate(const QString& id, const Placeholders& placeholders);

/// "1 day and 5 hours": the largest unit that is not 0 and the next smaller ones, `parts` units at most.
QString TranslateTimeSpanWithNames(TimeSpan span, int parts = 2);

/// "05:03:09", after the number of days if there are any. Days count as one of the parts.
QString TranslateTimeSpanWithDaysAndTime(TimeSpan span, int parts = 4, bool shortDayLabel = false);

/// Whole hours of an amount given in minutes.
QString GetInstantRewardAmountText(int amount);

bool IsNullOrEmpty(const QString& text, bool trim = true);

/// The text with this id, with the placeholders of a map filled. Up to six are filled one after the other,
/// more in a single pass, in which placeholders inside the values stay as they are.
template <std::same_as<QString> Text>
QString TranslateTemplate(const QString& id, const OrderedMap<Text, Text>& values)
{
    if (values.size() <= 6 || IsNullOrEmpty(id))
        return TranslateTemplate(id, Placeholders(values.begin(), values.end()));
    QStringList names;
    for (const auto& [name, value] : values) names += name;
    if (names.contains(QString())) throw ArgumentException(QStringLiteral("A placeholder needs a name."));

    const QString text = Translate(id);
    QString filled;
    qsizetype end = 0;
    for (const QRegularExpressionMatch& match : QRegularExpression(names.join(u'|')).globalMatch(text)) {
        const QString* const value = values.Find(match.captured());
        filled += text.sliced(end, match.capturedStart() - end) + (value ? *value : match.captured());
        end = match.capturedEnd();
    }
    return filled + text.sliced(end);
}

/// A line and what ended it: "\r\n", "\r", "\n" or, at the end of the text, nothing.
struct TextLine
{
    QStringView Line;
    QStringView Separator;
};

/// The lines are views of the text, which must outlive them.
std::vector<TextLine> SplitLines(QStringView text);

/// A character of the text at random; the zero character when there is none.
QChar GetRandomChar(const QString& text);

QString RemoveConsecutiveCharacters(const QString& text, QChar character);

/// The bare name of a file, without folders and extension.
QString SimplifyFilePath(const QString& path);

}
