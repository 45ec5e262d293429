/*
 * Checks typed codes, names and addresses by length first, then by their characters. The small
 * range and letter tests at the top serve the public checks below. The two e-mail checks are
 * independent: one matches a regular expression, the other splits the text at the "@" and tests
 * both halves.
 */
#include "ValidateHelper.h"

#include <QRegularExpression>

#include <algorithm>

namespace OlvexApp::ValidateHelper {

static bool IsBlank(QStringView text) { return text.trimmed().isEmpty(); }

template <class T>
static bool IsBetween(T value, T min, T max)
{
    return min <= value && value <= max;
}

static bool IsLatinCapital(QChar c) { return IsBetween(c, QChar(u'A'), QChar(u'Z')); }
static bool IsLatinLetter(QChar c) { return IsLatinCapital(c) || IsBetween(c, QChar(u'a'), QChar(u'z')); }
static bool IsLatinDigit(QChar c) { return IsBetween(c, QChar(u'0'), QChar(u'9')); }

bool VerifyCode(int code) { return IsBetween(code, 10000, 99999); }

bool VerifyCode(const QString& text, int& code)
{
    // "01234" is read as 1234, which lies below 10000, so no valid code begins with 0.
    code = text.toInt();
    return VerifyCode(code);
}

bool RedeemCode(const QString& text)
{
    // Lengths from 11 to 16 fail, and so do small letters: the caller must convert them first.
    return (text.size() == 10 || IsBetween<qsizetype>(text.size(), 17, 25)) &&
           std::ranges::all_of(text, [](QChar c) { return IsLatinCapital(c) || IsLatinDigit(c); });
}

bool Username(const QString& text)
{
    // Blanks count towards the length. Three spaces would pass the range, hence the separate test.
    return !IsBlank(text) && IsBetween<qsizetype>(text.size(), USERNAME_MIN, USERNAME_MAX) &&
           !text.contains(u'-');
}

// A name in quotes, or letters, digits and signs without two dots in a row; then a number address in brackets
// or a domain.
static const QString EmailPattern = QStringLiteral(R"pattern(
    \A (?(?=")  (".+?(?<!\\)"@)
              | (([0-9a-z]((\.(?!\.))|[-!\#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-z])@) )
       (?(?=\[) (\[(\d{1,3}\.){3}\d{1,3}\])
              | (([0-9a-z][-\w]*[0-9a-z]*\.)+[a-z0-9][\-a-z0-9]{0,22}[a-z0-9]) ) \z
)pattern");

bool EmailRgx(const QString& text)
{
    // With Unicode properties, `\w` and `\d` match letters and digits of other scripts, too.
    static const QRegularExpression EmailRegex(EmailPattern,
                                               QRegularExpression::ExtendedPatternSyntaxOption |
                                                   QRegularExpression::CaseInsensitiveOption |
                                                   QRegularExpression::UseUnicodePropertiesOption);
    // Only this copy is trimmed; the caller's text keeps its blanks.
    const QString address = text.trimmed();
    return IsBetween<qsizetype>(address.size(), EMAIL_MIN, EMAIL_MAX) && EmailRegex.match(address).hasMatch();
}

static bool IsMailboxName(QStringView name)
{
    static constexpr QStringView Signs = u".!#$%&'*+-/=?^_`{|}~";
    return name.size() >= 3 && !name.startsWith(u'.') && !name.endsWith(u'.') &&
           std::ranges::all_of(
               name, [](QChar c) { return IsLatinLetter(c) || IsLatinDigit(c) || Signs.contains(c); });
}

static bool IsDomain(QStringView domain)
{
    static constexpr QStringView Signs = u"-._";
    static constexpr QStringView EndSigns = u"-.";
    return domain.size() >= 3 && !EndSigns.contains(domain.front()) && !EndSigns.contains(domain.back()) &&
           domain.contains(u'.') && std::ranges::any_of(domain, IsLatinLetter) &&
           std::ranges::all_of(
               domain, [](QChar c) { return IsLatinLetter(c) || IsLatinDigit(c) || Signs.contains(c); });
}

bool Email(const QString& text)
{
    const qsizetype at = text.indexOf(u'@');
    return IsBetween<qsizetype>(text.size(), EMAIL_MIN, EMAIL_MAX) && !text.contains(QLatin1String("..")) &&
           at >= 0 && IsMailboxName(QStringView(text).first(at)) &&
           IsDomain(QStringView(text).sliced(at + 1));
}

}
