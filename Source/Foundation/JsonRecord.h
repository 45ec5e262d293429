#pragma once

#include "JsonReader.h"
#include "JsonWriter.h"

#include <boost/describe/bases.hpp>
#include <boost/describe/members.hpp>

#include <array>
#include <bit>
#include <cstddef>
#include <span>
#include <string>
#include <vector>

namespace OlvexApp {

/// Gives a member another name in JSON than its own. A record lists such names:
///     static constexpr JsonName JsonNames[] = {{"ExternalUserId", "xid"}};
struct JsonName
{
    const char* Member;
    const char* Name;
};

/// The members of a described record and how each is read and written. One table for each record type keeps
/// the reading and writing itself out of the templates.
class JsonRecord
{
public:
    using ReadFunction = void (*)(JsonReader&, void* value);
    using WriteFunction = void (*)(JsonWriter&, const void* value);

    struct Member
    {
        const char* Name;
        std::ptrdiff_t Offset;
        ReadFunction Read;
        WriteFunction Write;
    };

    void AddBase(const JsonRecord& base, std::ptrdiff_t offset);
    void AddMembers(std::span<const Member> members, std::span<const JsonName> names);
    void CallWhenRead(void (*hook)(void* record)) { m_WhenRead = hook; }

    void Read(JsonReader& reader, void* record) const;
    /// Reads what is left of an object that was begun.
    void ReadMembers(JsonReader& reader, void* record) const;
    void Write(JsonWriter& writer, const void* record) const;
    void WriteMembers(JsonWriter& writer, const void* record) const;

private:
    struct NamedMember : Member
    {
        /// One for each JsonNaming.
        std::array<std::string, 4> JsonNames;
    };

    const Member* Find(std::string_view name, JsonNaming naming, std::size_t& expected) const;

    std::vector<NamedMember> m_Members;
    void (*m_WhenRead)(void* record) = nullptr;
};

template <class T>
concept DescribedRecord = boost::describe::has_describe_members<T>::value;

/// The table of a record type, made once. If the record has a member function `OnDeserialized()`, it is
/// called after the record was read.
template <DescribedRecord T>
const JsonRecord& JsonRecordOf();

template <DescribedRecord T>
void ReadJson(JsonReader& reader, T& record)
{
    // The server may send null for a record. Then the record keeps its default values.
    if (!reader.ReadNull()) JsonRecordOf<T>().Read(reader, &record);
}

template <DescribedRecord T>
void WriteJson(JsonWriter& writer, const T& record)
{
    JsonRecordOf<T>().Write(writer, &record);
}

namespace Detail {

// A pointer to a data member is its offset on every compiler that builds the client, and converting it to a
// pointer to a member of a derived record adds the offset of the base.
template <class Record, class Value>
std::ptrdiff_t OffsetOf(Value Record::*member)
{
    return std::bit_cast<std::ptrdiff_t>(member);
}

template <class Record, class Base>
std::ptrdiff_t OffsetOfBase()
{
    return OffsetOf<Record, char>(std::bit_cast<char Base::*>(std::ptrdiff_t(0)));
}

template <class Value>
void ReadMember(JsonReader& reader, void* value)
{
    ReadJson(reader, *static_cast<Value*>(value));
}

template <class Value>
void WriteMember(JsonWriter& writer, const void* value)
{
    WriteJson(writer, *static_cast<const Value*>(value));
}

template <class Record, class Value>
JsonRecord::Member DescribeMember(const char* name, Value Record::*member)
{
    return {name, OffsetOf(member), &ReadMember<Value>, &WriteMember<Value>};
}

template <class T, template <class...> class List, class... Members>
void AddMembers(JsonRecord& record, List<Members...>)
{
    const std::array<JsonRecord::Member, sizeof...(Members)> members{
        DescribeMember(Members::name, Members::pointer)...};
    if constexpr (requires { T::JsonNames; })
        record.AddMembers(members, T::JsonNames);
    else
        record.AddMembers(members, {});
}

template <class T, template <class...> class List, class... Bases>
void AddBases(JsonRecord& record, List<Bases...>)
{
    (record.AddBase(JsonRecordOf<typename Bases::type>(), OffsetOfBase<T, typename Bases::type>()), ...);
}

}

template <DescribedRecord T>
const JsonRecord& JsonRecordOf()
{
    using namespace boost::describe;
    static const JsonRecord table = [] {
        JsonRecord record;
        Detail::AddBases<T>(record, describe_bases<T, mod_public>());
        Detail::AddMembers<T>(record, describe_members<T, mod_public>());
        if constexpr (requires(T & read) { read.OnDeserialized(); })
            record.CallWhenRead([](void* read) { static_cast<T*>(read)->OnDeserialized(); });
        return record;
    }();
    return table;
}

}
