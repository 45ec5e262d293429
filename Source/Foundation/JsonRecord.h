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

    JsonRecord(std::span<const Member> members, std::span<const JsonName> names);

    /// The members of a base come first.
    void AddBase(const JsonRecord& base, std::ptrdiff_t offset);
    void OnDeserialized(void (*hook)(void* record)) { m_OnDeserialized = hook; }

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

    const NamedMember* Find(std::string_view name, JsonNaming naming, std::size_t& expected) const;

    std::vector<NamedMember> m_Members;
    void (*m_OnDeserialized)(void* record) = nullptr;
};

template <class T>
concept DescribedRecord = boost::describe::has_describe_members<T>::value;

namespace Detail {

// A pointer to a data member is its offset on every compiler that builds the client, and converting it to a
// pointer to a member of a derived record adds the offset of the base.
template <class Value, class Record>
std::ptrdiff_t OffsetOf(Value Record::*member)
{
    return std::bit_cast<std::ptrdiff_t>(member);
}

template <class Record, class Base>
std::ptrdiff_t OffsetOfBase()
{
    return OffsetOf<char, Record>(std::bit_cast<char Base::*>(std::ptrdiff_t(0)));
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

template <template <class...> class List, class... Members>
JsonRecord DescribeRecord(List<Members...>, std::span<const JsonName> names)
{
    const std::array<JsonRecord::Member, sizeof...(Members)> members{
        DescribeMember(Members::name, Members::pointer)...};
    return JsonRecord(members, names);
}

}

template <DescribedRecord T>
const JsonRecord& JsonRecordOf();

namespace Detail {

template <class T, template <class...> class List, class... Bases>
void AddBases(JsonRecord& record, List<Bases...>)
{
    (record.AddBase(JsonRecordOf<typename Bases::type>(), OffsetOfBase<T, typename Bases::type>()), ...);
}

template <class T>
std::span<const JsonName> NamesOf()
{
    if constexpr (requires { T::JsonNames; }) return T::JsonNames;
    return {};
}

}

/// A record with an operation `OnDeserialized()` has it called when it was read.
template <DescribedRecord T>
const JsonRecord& JsonRecordOf()
{
    using namespace boost::describe;
    static const JsonRecord record = [] {
        JsonRecord described =
            Detail::DescribeRecord(describe_members<T, mod_public>(), Detail::NamesOf<T>());
        Detail::AddBases<T>(described, describe_bases<T, mod_public>());
        if constexpr (requires(T & read) { read.OnDeserialized(); })
            described.OnDeserialized([](void* read) { static_cast<T*>(read)->OnDeserialized(); });
        return described;
    }();
    return record;
}

template <DescribedRecord T>
void ReadJson(JsonReader& reader, T& record)
{
    // A record held as a value stands for a reference that the server may leave out.
    if (!reader.ReadNull()) JsonRecordOf<T>().Read(reader, &record);
}

template <DescribedRecord T>
void WriteJson(JsonWriter& writer, const T& record)
{
    JsonRecordOf<T>().Write(writer, &record);
}

}
