#include "JsonReader.h"

#include <QStringList>

#include <simdjson.h>

#include <charconv>
#include <cstring>

namespace OlvexApp {

using namespace simdjson;

namespace {

bool TakeAny(std::string_view& text, std::string_view characters)
{
    if (text.empty() || characters.find(text.front()) == std::string_view::npos) return false;
    text.remove_prefix(1);
    return true;
}

bool TakeDigits(std::string_view& text)
{
    const std::size_t count = std::min(text.find_first_not_of("0123456789"), text.size());
    text.remove_prefix(count);
    return count > 0;
}

bool IsNumber(std::string_view text)
{
    TakeAny(text, "-");
    if (!TakeAny(text, "0") && !TakeDigits(text)) return false;
    if (TakeAny(text, ".") && !TakeDigits(text)) return false;
    if (TakeAny(text, "eE")) {
        TakeAny(text, "+-");
        if (!TakeDigits(text)) return false;
    }
    return text.empty();
}

std::string_view TrimEnd(std::string_view text)
{
    while (!text.empty() && std::strchr(" \t\r\n", text.back())) text.remove_suffix(1);
    return text;
}

/// The document as the only element of an array: simdjson treats a bare value at the root unlike all others.
padded_string InBrackets(QByteArrayView json)
{
    padded_string text(json.size() + 2);
    text.data()[0] = '[';
    std::memcpy(text.data() + 1, json.data(), json.size());
    text.data()[json.size() + 1] = ']';
    return text;
}

}

struct JsonReader::Source
{
    /// An array or object that is being read.
    struct Level
    {
        ondemand::array_iterator Element{};
        ondemand::object_iterator Member{};
        std::string_view MemberName{};
        bool IsStarted = false;
    };

    explicit Source(QByteArrayView json) : Text(InBrackets(json)) {}

    padded_string Text;
    ondemand::parser Parser;
    ondemand::document Document;
    ondemand::value Value;
    /// The first is the array that the brackets make.
    std::array<Level, 1 + MaxLevels> Levels;
    int CurrentLevel = 0;
};

template <class Result>
auto JsonReader::Checked(Result result) const
{
    if (result.error()) Fail(QString::fromLatin1(error_message(result.error())));
    return std::move(result).value_unsafe();
}

JsonReader::JsonReader(QByteArrayView json, const JsonOptions& options)
    : m_Options(options),
      m_Source(std::make_unique<Source>(json))
{
    m_Source->Document = Checked(m_Source->Parser.iterate(m_Source->Text));
    m_Source->Levels[0].Element = Checked(Checked(m_Source->Document.get_array()).begin());
    if (!NextElement()) Fail(QStringLiteral("the text is empty"));
}

JsonReader::~JsonReader() = default;

void JsonReader::End()
{
    if (NextElement() || !m_Source->Document.current_location().error())
        Fail(QStringLiteral("there is more behind the value"));
}

bool JsonReader::ReadNull() { return m_Token == "null"; }

bool JsonReader::ReadBool()
{
    if (m_Token == "true") return true;
    if (m_Token != "false") Fail(QStringLiteral("true or false was expected"));
    return false;
}

template <class Number>
Number JsonReader::Parse(const char* expected) const
{
    Number number{};
    const char* const end = m_Token.data() + m_Token.size();
    const auto [parsed, error] = std::from_chars(m_Token.data(), end, number);
    if (parsed != end || error != std::errc() || !IsNumber(m_Token))
        Fail(QStringLiteral("%1 was expected").arg(QLatin1String(expected)));
    return number;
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

std::string_view JsonReader::ReadNumber()
{
    if (!IsNumber(m_Token)) Fail(QStringLiteral("a number was expected"));
    return m_Token;
}

QString JsonReader::ReadText()
{
    if (ReadNull()) return QString();
    if (Peek() != '"') Fail(QStringLiteral("a text was expected"));
    std::string_view text = m_Token.substr(1, m_Token.size() - 2);
    if (std::memchr(text.data(), '\\', text.size()))
        text = Checked(m_Source->Value.get_string());
    else
        Checked(m_Source->Value.get_raw_json_string());
    return QString::fromUtf8(text.data(), text.size());
}

std::string_view JsonReader::ReadRaw()
{
    const std::string_view first = m_Token;
    const bool isScalar = Peek() != '[' && Peek() != '{';
    Skip();
    if (isScalar) return first;
    const char* const behind = Checked(m_Source->Document.current_location());
    return TrimEnd({first.data(), static_cast<std::size_t>(behind - first.data())});
}

void JsonReader::Skip()
{
    switch (Peek()) {
    case '[':
        for (BeginArray(); NextElement();) Skip();
        break;
    case '{':
        for (BeginObject(); NextMember();) Skip();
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
    const auto begin = Checked(Checked(m_Source->Value.get_array()).begin());
    BeginLevel();
    m_Source->Levels[m_Source->CurrentLevel] = {.Element = begin};
}

bool JsonReader::NextElement()
{
    Source::Level& level = m_Source->Levels[m_Source->CurrentLevel];
    if (level.IsStarted) ++level.Element;
    level.IsStarted = true;
    if (level.Element == ondemand::array_iterator()) {
        --m_Source->CurrentLevel;
        return false;
    }
    m_Source->Value = Checked(*level.Element);
    TakeToken();
    return true;
}

void JsonReader::BeginObject()
{
    if (Peek() != '{') Fail(QStringLiteral("an object was expected"));
    const auto begin = Checked(Checked(m_Source->Value.get_object()).begin());
    BeginLevel();
    m_Source->Levels[m_Source->CurrentLevel] = {.Member = begin};
}

bool JsonReader::NextMember()
{
    Source::Level& level = m_Source->Levels[m_Source->CurrentLevel];
    if (level.IsStarted) ++level.Member;
    level.IsStarted = true;
    if (level.Member == ondemand::object_iterator()) {
        --m_Source->CurrentLevel;
        return false;
    }
    ondemand::field field = Checked(*level.Member);
    const char* const name = field.key().raw();
    const char* end = name;
    while (*end != '"' && *end != '\\') ++end;
    level.MemberName = *end == '"' ? std::string_view(name, end - name) : Checked(field.unescaped_key());
    m_Source->Value = field.value();
    TakeToken();
    return true;
}

std::string_view JsonReader::MemberName() const
{
    return m_Source->Levels[m_Source->CurrentLevel].MemberName;
}

void JsonReader::TakeToken() { m_Token = TrimEnd(m_Source->Value.raw_json_token()); }

void JsonReader::BeginLevel()
{
    if (m_Source->CurrentLevel == MaxLevels) Fail(QStringLiteral("more than %1 levels").arg(MaxLevels));
    ++m_Source->CurrentLevel;
}

void JsonReader::Fail(const QString& problem) const
{
    QStringList path;
    for (int level = 1; level <= m_Source->CurrentLevel; ++level) {
        const std::string_view name = m_Source->Levels[level].MemberName;
        if (!name.empty()) path << QString::fromUtf8(name.data(), name.size());
    }
    if (path.isEmpty()) throw JsonException(QStringLiteral("JSON: %1.").arg(problem));
    throw JsonException(QStringLiteral("JSON member \"%1\": %2.").arg(path.join('.'), problem));
}

}
