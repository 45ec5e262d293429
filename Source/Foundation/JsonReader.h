#pragma once

#include "JsonException.h"
#include "JsonOptions.h"

#include <QByteArrayView>
#include <QString>

#include <cstdint>
#include <memory>
#include <string_view>

namespace OlvexApp {

/// Reads one JSON document from front to back. It stands before a value, and one operation consumes it. What
/// does not fit throws a JsonException that names the member.
class JsonReader
{
public:
    static constexpr int MaxLevels = 64;

    JsonReader(QByteArrayView json, const JsonOptions& options);
    ~JsonReader();

    const JsonOptions& Options() const { return m_Options; }

    /// The first character of the value, which tells its kind.
    char Peek() const { return m_Token.front(); }
    /// True when the value is null, which is then consumed.
    bool ReadNull();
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
    std::string_view MemberName() const;

    /// Throws unless the whole text was read.
    void End();

    [[noreturn]] void Fail(const QString& problem) const;

private:
    struct Source;

    template <class Number>
    Number Parse(const char* expected) const;
    template <class Result>
    auto Checked(Result result) const;
    void TakeToken();
    void BeginLevel();

    const JsonOptions m_Options;
    std::unique_ptr<Source> m_Source;
    std::string_view m_Token;
};

}
