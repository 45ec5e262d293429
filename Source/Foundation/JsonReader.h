#pragma once

#include "JsonException.h"
#include "JsonOptions.h"

#include <QByteArray>
#include <QString>

#include <array>
#include <cstdint>
#include <string_view>

namespace OlvexApp {

/// Reads one JSON document from front to back, in place: straight into records, without a tree. Each `Read…`
/// function, `Skip`, and each loop over an array or object consumes one value. If the value has another type
/// or isn't valid JSON, they throw a JsonException that names the member.
class JsonReader
{
public:
    static constexpr int MaxLevels = 64;

    /// The text must outlive the reader.
    JsonReader(QByteArrayView json, const JsonOptions& options);

    const JsonOptions& Options() const { return m_Options; }

    /// The first character of the value, which tells its kind.
    char Peek() const { return m_Next < m_End ? *m_Next : '\0'; }
    /// True when the value is null, which is then consumed.
    bool ReadNull() { return Peek() == 'n' && Take("null"); }
    bool ReadBool();
    std::int64_t ReadInteger(std::int64_t min, std::int64_t max);
    std::uint64_t ReadUnsigned();
    float ReadFloat();
    double ReadDouble();
    /// Any number, exactly as it is written.
    std::string_view ReadNumber();
    /// A text, or a null QString for null.
    QString ReadText();
    /// Any value, exactly as it is written.
    std::string_view ReadRaw();
    void Skip();

    /// `for (reader.BeginArray(); reader.NextElement();)`: every element must be consumed.
    void BeginArray();
    bool NextElement();

    /// `for (reader.BeginObject(); reader.NextMember();)`: every member's value must be consumed.
    void BeginObject();
    bool NextMember();
    /// Valid until the member's value is consumed.
    std::string_view MemberName() const { return m_MemberName; }

    /// Throws when something follows the value.
    void End();

    [[noreturn]] void Fail(const QString& problem) const;

private:
    void SkipSpace()
    {
        while (Peek() == ' ' || Peek() == '\n' || Peek() == '\r' || Peek() == '\t') ++m_Next;
    }
    bool Take(char character)
    {
        if (Peek() != character) return false;
        ++m_Next;
        return true;
    }
    bool Take(std::string_view word);
    bool TakeDigits();
    std::string_view TakeQuoted();
    QString Unescape(std::string_view quoted) const;
    template <class Number>
    Number Parse(const char* expected);
    void BeginLevel();
    bool NextItem(char closingBracket);

    const JsonOptions m_Options;
    const char* m_Next;
    const char* const m_End;
    bool m_IsBeforeFirstItem = false;
    int m_Level = 0;
    /// The members that lead to the value, one for each level.
    std::array<std::string_view, MaxLevels + 1> m_Path;
    std::string_view m_MemberName;
    QByteArray m_UnescapedName;
};

}
