/*
 * Keeps a table of a record type's members and reads and writes JSON objects by walking it. The
 * table is filled once, and the four spellings of each name are worked out then, so that reading
 * and writing only pick one by the naming option. A member is reached as the record's address plus
 * its offset, with no check of the type, so the pointer must be to the very type that the table
 * describes.
 */
#include "JsonRecord.h"

#include <QByteArray>

#include <algorithm>

namespace OlvexApp {

namespace {

bool IsCapital(char c) { return c >= 'A' && c <= 'Z'; }

char ToLower(char c) { return IsCapital(c) ? c - 'A' + 'a' : c; }

/// UserID gives userID, ID gives id and URLValue gives urlValue.
std::string CamelCase(std::string name)
{
    // Lowers the leading capitals but stops at one that begins the next word. In URLValue that is
    // V at index 3, since a small letter follows it. Index 0 is exempt from the stop, or UserID
    // would stay as it is.
    for (std::size_t i = 0; i < name.size() && IsCapital(name[i]); ++i) {
        const bool beginsNextWord = i > 0 && i + 1 < name.size() && !IsCapital(name[i + 1]);
        if (beginsNextWord) break;
        name[i] = ToLower(name[i]);
    }
    return name;
}

std::string FirstLetterLower(std::string name)
{
    // The name must not be empty, as front() of an empty string is undefined.
    name.front() = ToLower(name.front());
    return name;
}

/// UserID gives user_id and URLValue gives url_value.
std::string SnakeCase(const std::string& name)
{
    std::string snake;
    for (std::size_t i = 0; i < name.size(); ++i) {
        const bool endsCapitals = i + 1 < name.size() && !IsCapital(name[i + 1]);
        if (i > 0 && IsCapital(name[i]) && (!IsCapital(name[i - 1]) || endsCapitals)) snake += '_';
        snake += ToLower(name[i]);
    }
    return snake;
}

bool EqualsInAnyCase(std::string_view a, std::string_view b)
{
    return a.size() == b.size() && (a == b || std::ranges::equal(a, b, {}, ToLower, ToLower));
}

}

void JsonRecord::AddBase(const JsonRecord& base, std::ptrdiff_t offset)
{
    // Each member is copied, so the base's own table stays as it is. Its offset counts from the
    // start of the base: a member at 8 in a base at 16 lands at 24.
    for (NamedMember member : base.m_Members) {
        member.Offset += offset;
        m_Members.push_back(std::move(member));
    }
}

void JsonRecord::AddMembers(std::span<const Member> members, std::span<const JsonName> names)
{
    for (const Member& member : members) {
        const std::string name = member.Name;
        // A fixed name fills all four places, so the naming option can't change it. The places are
        // indexed by the value of JsonNaming and must keep its order.
        const auto fixed = std::ranges::find(names, name, &JsonName::Member);
        if (fixed != names.end())
            m_Members.push_back({member, {fixed->Name, fixed->Name, fixed->Name, fixed->Name}});
        else
            m_Members.push_back({member, {name, CamelCase(name), FirstLetterLower(name), SnakeCase(name)}});
    }
}

void JsonRecord::Read(JsonReader& reader, void* record) const
{
    reader.BeginObject();
    ReadMembers(reader, record);
}

void JsonRecord::ReadMembers(JsonReader& reader, void* record) const
{
    std::size_t expected = 0;
    while (reader.NextMember()) {
        // An unknown member still has to be skipped, or the reader would stand before its value
        // when the next name is due.
        if (const Member* member = Find(reader.MemberName(), reader.Options().Naming, expected))
            member->Read(reader, static_cast<char*>(record) + member->Offset);
        else
            reader.Skip();
    }
    // AddBase copies members but no hook, so only the hook set on this very table runs.
    if (m_WhenRead) m_WhenRead(record);
}

/// Members usually come in the order in which they are described, so the search begins behind the last one.
const JsonRecord::Member* JsonRecord::Find(std::string_view name, JsonNaming naming,
                                           std::size_t& expected) const
{
    // Goes round the table at most once. A name that isn't found leaves the position where it was,
    // so one unknown member doesn't spoil the guess for the next.
    for (std::size_t i = 0; i < m_Members.size(); ++i) {
        if (expected >= m_Members.size()) expected = 0;
        const NamedMember& member = m_Members[expected++];
        if (EqualsInAnyCase(member.JsonNames[static_cast<int>(naming)], name)) return &member;
    }
    return nullptr;
}

void JsonRecord::Write(JsonWriter& writer, const void* record) const
{
    writer.BeginObject();
    WriteMembers(writer, record);
    writer.EndObject();
}

void JsonRecord::WriteMembers(JsonWriter& writer, const void* record) const
{
    for (const NamedMember& member : m_Members) {
        // This only sets the name aside as a view of the table's string; the writer puts it out
        // together with the value.
        writer.WriteMemberName(member.JsonNames[static_cast<int>(writer.Options().Naming)]);
        member.Write(writer, static_cast<const char*>(record) + member.Offset);
    }
}

}
