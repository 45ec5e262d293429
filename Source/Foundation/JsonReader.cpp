#include "JsonReader.h"

#include <QStringList>

#include <charconv>
#include <utility>

namespace OlvexApp {

JsonReader::JsonReader(QByteArrayView json, const JsonOptions& options)
    : m_Options(options),
      m_Next(json.data()),
      m_End(json.data() + json.size())
{
    if (!json.isValidUtf8()) Fail(QStringLiteral("the text is not UTF-8"));
    SkipSpace();
}

void JsonReader::End()
{
    SkipSpace();
    if (m_Next != m_End) Fail(QStringLiteral("something follows the value"));
}

bool JsonReader::ReadBool()
{
    if (Take("true")) return true;
    if (!Take("false")) Fail(QStringLiteral("true or false was expected"));
    return false;
}

std::int64_t JsonReader::ReadInteger(std::int64_t min, std::int64_t max)
{
    const auto number = Parse<std::int64_t>("a whole number");
    if (number < min || number > max) Fail(QStringLiteral("the number is out of range"));
    return number;
}

std::uint64_t JsonReader::ReadUnsigned() { return Parse<std::uint64_t>("a whole number from 0"); }

float JsonReader::ReadFloat() { return Parse<float>("a number"); }

double JsonReader::ReadDouble() { return Parse<double>("a number"); }

/// Whether a number that is out of range is nearly 0, rather than enormous.
static bool IsTooSmall(std::string_view number)
{
    const std::size_t exponent = number.find_first_of("eE");
    if (exponent != std::string_view::npos) return number[exponent + 1] == '-';
    return number.find_first_of("123456789") > number.find('.');
}

template <class Number>
Number JsonReader::Parse(const char* expected)
{
    const std::string_view text = ReadNumber();
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc::result_out_of_range && IsTooSmall(text)) return 0;
    if (error != std::errc() || end != text.data() + text.size())
        Fail(QStringLiteral("%1 was expected").arg(QLatin1String(expected)));
    return number;
}

std::string_view JsonReader::ReadNumber()
{
    const char* const begin = m_Next;
    Take('-');
    bool isNumber = Take('0') || TakeDigits();
    if (Take('.')) isNumber &= TakeDigits();
    if (Take('e') || Take('E')) {
        if (!Take('+')) Take('-');
        isNumber &= TakeDigits();
    }
    if (!isNumber) Fail(QStringLiteral("a number was expected"));
    return {begin, static_cast<std::size_t>(m_Next - begin)};
}

QString JsonReader::ReadText()
{
    if (ReadNull()) return QString();
    if (Peek() != '"') Fail(QStringLiteral("a text was expected"));
    return Unescape(TakeQuoted());
}

QString JsonReader::Unescape(std::string_view quoted) const
{
    std::size_t escape = quoted.find('\\');
    QString text = QString::fromUtf8(quoted.data(), std::min(escape, quoted.size()));
    while (escape != std::string_view::npos) {
        const char kind = quoted[escape + 1];
        quoted.remove_prefix(escape + 2);
        if (kind == 'u') {
            const std::string_view digits = quoted.substr(0, 4);
            std::uint16_t unit = 0;
            if (std::from_chars(digits.begin(), digits.end(), unit, 16).ptr != quoted.data() + 4)
                Fail(QStringLiteral("\\u needs four digits"));
            text += QChar(unit);
            quoted.remove_prefix(4);
        } else {
            static constexpr std::string_view Kinds = "\"\\/bfnrt";
            static constexpr std::string_view Characters = "\"\\/\b\f\n\r\t";
            const std::size_t index = Kinds.find(kind);
            if (index == std::string_view::npos)
                Fail(QStringLiteral("\\%1 means nothing").arg(QLatin1Char(kind)));
            text += QLatin1Char(Characters[index]);
        }
        escape = quoted.find('\\');
        text += QString::fromUtf8(quoted.data(), std::min(escape, quoted.size()));
    }
    return text;
}

std::string_view JsonReader::ReadRaw()
{
    const char* const begin = m_Next;
    Skip();
    return {begin, static_cast<std::size_t>(m_Next - begin)};
}

void JsonReader::Skip()
{
    switch (Peek()) {
    case '{':
        for (BeginObject(); NextMember();) Skip();
        break;
    case '[':
        for (BeginArray(); NextElement();) Skip();
        break;
    case '"': ReadText(); break;
    case 't':
    case 'f': ReadBool(); break;
    default:
        if (!ReadNull()) ReadNumber();
    }
}

void JsonReader::BeginArray()
{
    if (Peek() != '[') Fail(QStringLiteral("a list was expected"));
    BeginLevel();
}

bool JsonReader::NextElement() { return NextItem(']'); }

void JsonReader::BeginObject()
{
    if (Peek() != '{') Fail(QStringLiteral("an object was expected"));
    BeginLevel();
}

bool JsonReader::NextMember()
{
    if (!NextItem('}')) return false;
    if (Peek() != '"') Fail(QStringLiteral("the name of a member was expected"));
    m_MemberName = m_Path[m_Level] = TakeQuoted();
    if (m_MemberName.find('\\') != std::string_view::npos) {
        m_UnescapedName = Unescape(m_MemberName).toUtf8();
        m_MemberName = {m_UnescapedName.data(), static_cast<std::size_t>(m_UnescapedName.size())};
    }
    SkipSpace();
    if (!Take(':')) Fail(QStringLiteral("a colon was expected"));
    SkipSpace();
    return true;
}

void JsonReader::BeginLevel()
{
    if (m_Level == MaxLevels) Fail(QStringLiteral("there are more than %1 levels").arg(MaxLevels));
    m_Path[++m_Level] = {};
    ++m_Next;
    m_IsBeforeFirstItem = true;
}

/// Skips the comma before the next item, or the bracket after the last one.
bool JsonReader::NextItem(char closingBracket)
{
    const bool isFirst = std::exchange(m_IsBeforeFirstItem, false);
    SkipSpace();
    if (Take(closingBracket)) {
        --m_Level;
        return false;
    }
    if (!isFirst) {
        if (!Take(',')) Fail(QStringLiteral("a comma was expected"));
        SkipSpace();
    }
    return true;
}

bool JsonReader::Take(std::string_view word)
{
    if (!std::string_view(m_Next, m_End - m_Next).starts_with(word)) return false;
    m_Next += word.size();
    return true;
}

bool JsonReader::TakeDigits()
{
    const char* const begin = m_Next;
    while (Peek() >= '0' && Peek() <= '9') ++m_Next;
    return m_Next > begin;
}

/// Returns the text between two quotation marks, with its escapes.
std::string_view JsonReader::TakeQuoted()
{
    const char* const begin = ++m_Next;
    while (Peek() != '"') {
        Take('\\');
        if (static_cast<unsigned char>(Peek()) < ' ') Fail(QStringLiteral("a text breaks off"));
        ++m_Next;
    }
    return {begin, static_cast<std::size_t>(m_Next++ - begin)};
}

void JsonReader::Fail(const QString& problem) const
{
    QStringList path;
    for (int level = 1; level <= m_Level; ++level) {
        const std::string_view name = m_Path[level];
        if (!name.empty()) path << QString::fromUtf8(name.data(), name.size());
    }
    if (path.isEmpty()) throw JsonException(QStringLiteral("JSON: %1.").arg(problem));
    throw JsonException(QStringLiteral("JSON member \"%1\": %2.").arg(path.join(u'.'), problem));
}

}
