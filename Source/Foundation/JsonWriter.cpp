/*
 * Builds the JSON text in one buffer and derives commas, names and line breaks from a few flags. A
 * value that is written passes BeforeValue, which puts out a waiting member name, uses up a key or
 * starts an array element. Begin and End must be called in pairs, since the level and the empty
 * flag carry over from one call to the next.
 */
#include "JsonWriter.h"

#include "JsonException.h"
#include "JsonReader.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

namespace OlvexApp {

namespace {

template <class Number>
void AppendNumber(QByteArray& text, Number number)
{
    // Long enough for any number here: a 64-bit integer takes up to 20 characters, and a double in
    // its shortest exact form up to 24.
    std::array<char, 32> digits;
    const auto [end, error] = std::to_chars(digits.begin(), digits.end(), number);
    text.append(digits.data(), end - digits.data());
}

void AppendEscaped(QByteArray& text, char c)
{
    switch (c) {
    case '"': text.append("\\\""); break;
    case '\\': text.append("\\\\"); break;
    case '\n': text.append("\\n"); break;
    case '\r': text.append("\\r"); break;
    case '\t': text.append("\\t"); break;
    default: text.append("\\u00").append(QByteArray(1, c).toHex());
    }
}

}

void JsonWriter::WriteNull()
{
    // The name is not in the text yet, so forgetting it leaves out the whole member. Array
    // elements and values after WriteKey have no such name and are written as null.
    if (!m_MemberName.empty() && m_Options.OmitNull)
        m_MemberName = {};
    else
        WriteRaw("null");
}

void JsonWriter::WriteBool(bool value) { WriteRaw(value ? "true" : "false"); }

void JsonWriter::WriteInteger(std::int64_t value)
{
    BeforeValue();
    AppendNumber(m_Text, value);
}

void JsonWriter::WriteUnsigned(std::uint64_t value)
{
    BeforeValue();
    AppendNumber(m_Text, value);
}

void JsonWriter::WriteFloat(float value)
{
    // NaN is refused too. The check comes before BeforeValue, so the text gets no name or comma
    // without a value.
    if (!std::isfinite(value)) throw JsonException(QStringLiteral("JSON has no infinite numbers."));
    BeforeValue();
    AppendNumber(m_Text, value);
}

void JsonWriter::WriteDouble(double value)
{
    if (!std::isfinite(value)) throw JsonException(QStringLiteral("JSON has no infinite numbers."));
    BeforeValue();
    AppendNumber(m_Text, value);
}

void JsonWriter::WriteText(const QString& text)
{
    if (text.isNull()) {
        WriteNull();
        return;
    }
    BeforeValue();
    Quote(text.toUtf8());
}

void JsonWriter::WriteRaw(QByteArrayView json)
{
    BeforeValue();
    m_Text.append(json);
}

void JsonWriter::WriteKey(const QString& key)
{
    // The key takes the comma and line break itself, and the flag keeps BeforeValue from adding
    // them again.
    BeforeItem();
    Quote(key.toUtf8());
    m_Text.append(m_Options.Indented ? ": " : ":");
    m_IsAfterKey = true;
}

void JsonWriter::Begin(char bracket)
{
    // Must come before the level and the empty flag change, because the comma and indentation
    // belong to the surrounding level.
    BeforeValue();
    // `JsonReader` can't read more levels.
    if (m_Level == JsonReader::MaxLevels)
        throw JsonException(QStringLiteral("The record has more than %1 levels.").arg(m_Level));
    ++m_Level;
    m_Text.append(bracket);
    m_IsEmpty = true;
}

void JsonWriter::End(char bracket)
{
    // The level drops first, so the closing bracket is indented like the line that opened it. An
    // empty pair stays together as [] or {}.
    --m_Level;
    if (!m_IsEmpty) BreakLine();
    m_Text.append(bracket);
    // The surrounding level now holds at least this item.
    m_IsEmpty = false;
}

void JsonWriter::BeforeValue()
{
    if (!m_MemberName.empty()) {
        BeforeItem();
        m_Text.append('"').append(m_MemberName.data(), m_MemberName.size());
        m_Text.append(m_Options.Indented ? "\": " : "\":");
        m_MemberName = {};
    } else if (m_IsAfterKey) {
        m_IsAfterKey = false;
    } else if (m_Level > 0) {
        BeforeItem();
    }
}

void JsonWriter::BeforeItem()
{
    if (!m_IsEmpty) m_Text.append(',');
    m_IsEmpty = false;
    BreakLine();
}

void JsonWriter::BreakLine()
{
    if (m_Options.Indented) m_Text.append('\n').append(2 * m_Level, ' ');
}

void JsonWriter::Quote(QByteArrayView utf8)
{
    m_Text.append('"');
    // Appends the stretch before each special character in one go. The cast matters where char is
    // signed: the bytes of UTF-8 letters would be negative and pass for control characters.
    while (true) {
        const auto special = std::ranges::find_if(
            utf8, [](char c) { return c == '"' || c == '\\' || static_cast<unsigned char>(c) < ' '; });
        m_Text.append(utf8.first(special - utf8.begin()));
        if (special == utf8.end()) break;
        AppendEscaped(m_Text, *special);
        utf8 = utf8.sliced(special - utf8.begin() + 1);
    }
    m_Text.append('"');
}

bool JsonWriter::EnterShared(const void* record)
{
    // The path holds just the records being written now, so one record may appear twice side by
    // side, but not within itself. After false nothing was added, so LeaveShared must not follow.
    if (std::ranges::find(m_SharedPath, record) != m_SharedPath.end()) return false;
    m_SharedPath.push_back(record);
    return true;
}

}
