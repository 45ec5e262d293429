#pragma once

#include "JsonOptions.h"

#include <QByteArray>
#include <QStringView>

#include <cstdint>
#include <string_view>
#include <vector>

namespace OlvexApp {

/// Writes one JSON document from front to back.
class JsonWriter
{
public:
    explicit JsonWriter(const JsonOptions& options) : m_Options(options) {}

    const JsonOptions& Options() const { return m_Options; }

    void WriteNull();
    void WriteBool(bool value);
    void WriteInteger(std::int64_t value);
    void WriteUnsigned(std::uint64_t value);
    void WriteFloat(float value);
    void WriteDouble(double value);
    /// A null text is written as null.
    void WriteText(const QString& text);
    /// A value that is already JSON.
    void WriteRaw(QByteArrayView json);

    void BeginArray() { Begin('['); }
    void EndArray() { End(']'); }
    void BeginObject() { Begin('{'); }
    void EndObject() { End('}'); }
    /// The next value belongs to this name.
    void WriteKey(const QString& key);
    /// The next value belongs to this member of a record: when it is null, the options may leave out both.
    void WriteMemberName(std::string_view name) { m_MemberName = name; }

    /// Call it before a record that a shared pointer holds, and `LeaveShared` after it. False if the record
    /// contains itself and is already being written.
    bool EnterShared(const void* record);
    void LeaveShared() { m_SharedPath.pop_back(); }

    QByteArray Take() { return std::move(m_Text); }

private:
    void Begin(char bracket);
    void End(char bracket);
    void BeforeValue();
    void BeforeItem();
    void BreakLine();
    void Quote(QByteArrayView utf8);

    const JsonOptions m_Options;
    QByteArray m_Text;
    std::string_view m_MemberName;
    std::vector<const void*> m_SharedPath;
    int m_Level = 0;
    bool m_IsEmpty = true;
    bool m_IsAfterKey = false;
};

}
