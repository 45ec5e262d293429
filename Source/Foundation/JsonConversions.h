#pragma once

#include "DateTime.h"
#include "EnumNames.h"
#include "JsonFamily.h"

#include <QUuid>

#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

/// How each type of a record's members is read and written. A type of another header joins in with its own
/// `ReadJson` and `WriteJson`.
namespace OlvexApp {

void ReadJson(JsonReader& reader, bool& value);
void ReadJson(JsonReader& reader, float& value);
void ReadJson(JsonReader& reader, double& value);
void ReadJson(JsonReader& reader, QString& value);
void ReadJson(JsonReader& reader, QUuid& value);
void ReadJson(JsonReader& reader, DateTime& value);
void ReadJson(JsonReader& reader, TimeSpan& value);

void WriteJson(JsonWriter& writer, bool value);
void WriteJson(JsonWriter& writer, float value);
void WriteJson(JsonWriter& writer, double value);
void WriteJson(JsonWriter& writer, const QString& value);
/// Without this, a literal would be written as a bool.
void WriteJson(JsonWriter& writer, const char* value);
void WriteJson(JsonWriter& writer, const QUuid& value);
void WriteJson(JsonWriter& writer, DateTime value);
void WriteJson(JsonWriter& writer, TimeSpan value);

template <std::integral T>
void ReadJson(JsonReader& reader, T& value)
{
    if constexpr (std::unsigned_integral<T> && sizeof(T) == sizeof(std::uint64_t))
        value = reader.ReadUnsigned();
    else
        value =
            static_cast<T>(reader.ReadInteger(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

template <std::integral T>
void WriteJson(JsonWriter& writer, T value)
{
    if constexpr (std::unsigned_integral<T>)
        writer.WriteUnsigned(value);
    else
        writer.WriteInteger(value);
}

/// Reads the name of a member. If the value isn't a text, returns nothing and leaves the value to be read.
std::optional<std::int64_t> ReadEnumName(JsonReader& reader, std::span<const EnumMember> members);

/// Reads a number, or the member's name, as people write it in settings.
template <class E>
requires std::is_enum_v<E>
void ReadJson(JsonReader& reader, E& value)
{
    if constexpr (boost::describe::has_describe_enumerators<E>::value) {
        if (const auto member = ReadEnumName(reader, EnumMembers<E>())) {
            value = static_cast<E>(*member);
            return;
        }
    }
    std::underlying_type_t<E> number;
    ReadJson(reader, number);
    value = static_cast<E>(number);
}

template <class E>
requires std::is_enum_v<E>
void WriteJson(JsonWriter& writer, E value)
{
    WriteJson(writer, static_cast<std::underlying_type_t<E>>(value));
}

template <class T>
void ReadJson(JsonReader& reader, std::optional<T>& value)
{
    if (reader.ReadNull())
        value.reset();
    else
        ReadJson(reader, value.emplace());
}

template <class T>
void WriteJson(JsonWriter& writer, const std::optional<T>& value)
{
    if (value)
        WriteJson(writer, *value);
    else
        writer.WriteNull();
}

/// Lists and maps of records must not contain null: all code expects a record at each place.
template <class T>
void ReadJsonItem(JsonReader& reader, T& item)
{
    if constexpr (DescribedRecord<T> || requires { item.get(); })
        if (reader.Peek() == 'n') reader.Fail(QStringLiteral("a record is missing"));
    ReadJson(reader, item);
}

template <class List>
concept JsonList = std::same_as<List, std::vector<typename List::value_type>> ||
    std::same_as<List, QList<typename List::value_type>>;

template <JsonList List>
void ReadJson(JsonReader& reader, List& list)
{
    list.clear();
    if (reader.ReadNull()) return;
    for (reader.BeginArray(); reader.NextElement();) ReadJsonItem(reader, list.emplace_back());
}

template <JsonList List>
void WriteJson(JsonWriter& writer, const List& list)
{
    writer.BeginArray();
    for (const auto& element : list) WriteJson(writer, element);
    writer.EndArray();
}

template <class T>
void ReadJson(JsonReader& reader, std::shared_ptr<T>& shared)
{
    using Record = std::remove_const_t<T>;
    if (reader.ReadNull()) {
        shared = nullptr;
    } else if constexpr (JsonFamilyBase<Record>) {
        reader.BeginObject();
        const JsonKind<Record>& kind = ReadJsonKind<Record>(reader);
        const std::shared_ptr<Record> record = kind.Create();
        kind.Record().ReadMembers(reader, dynamic_cast<void*>(record.get()));
        shared = record;
    } else {
        const auto record = std::make_shared<Record>();
        ReadJson(reader, *record);
        shared = record;
    }
}

template <class T>
void WriteJson(JsonWriter& writer, const std::shared_ptr<T>& shared)
{
    using Record = std::remove_const_t<T>;
    if (!shared || !writer.EnterShared(shared.get())) {
        writer.WriteNull();
        return;
    }
    if constexpr (JsonFamilyBase<Record>) {
        const JsonKind<Record>& kind = JsonKindOf<Record>(*shared);
        writer.BeginObject();
        writer.WriteMemberName(JsonFamily<Record>::Discriminator);
        writer.WriteText(QLatin1String(kind.Name));
        kind.Record().WriteMembers(writer, dynamic_cast<const void*>(shared.get()));
        writer.EndObject();
    } else {
        WriteJson(writer, *shared);
    }
    writer.LeaveShared();
}

/// Writes all members of the derived record, but not the name of its kind.
template <JsonFamilyBase Base>
void WriteJson(JsonWriter& writer, const Base& record)
{
    JsonKindOf(record).Record().Write(writer, dynamic_cast<const void*>(&record));
}

template <class Map>
concept JsonMap = requires(Map map, typename Map::key_type key)
{
    map[key];
    map.begin()->second;
};

// Keys of a map are written as they are, with every `JsonNaming`: texts, whole numbers or the names of an
// enumeration.
QString ReadTextKey(const JsonReader& reader);
std::int64_t ReadNumberKey(const JsonReader& reader);
/// Finds the member by its name or its number.
std::optional<std::int64_t> ReadEnumKey(const JsonReader& reader, std::span<const EnumMember> members);

/// Returns nothing for a member of an enumeration that only newer versions have.
template <class Key>
std::optional<Key> ReadJsonKey(const JsonReader& reader)
{
    if constexpr (std::is_enum_v<Key>) {
        const auto member = ReadEnumKey(reader, EnumMembers<Key>());
        return member ? std::optional(static_cast<Key>(*member)) : std::nullopt;
    } else if constexpr (std::integral<Key>) {
        const std::int64_t number = ReadNumberKey(reader);
        if (!std::in_range<Key>(number)) reader.Fail(QStringLiteral("the number is out of range"));
        return static_cast<Key>(number);
    } else {
        return ReadTextKey(reader);
    }
}

inline QString JsonKey(const QString& key) { return key; }
template <std::integral Key>
QString JsonKey(Key key)
{
    return QString::number(key);
}
template <class Key>
requires std::is_enum_v<Key> QString JsonKey(Key key) { return EnumName(key); }

template <JsonMap Map>
void ReadJson(JsonReader& reader, Map& map)
{
    map.clear();
    if (reader.ReadNull()) return;
    for (reader.BeginObject(); reader.NextMember();) {
        if (const auto key = ReadJsonKey<typename Map::key_type>(reader))
            ReadJsonItem(reader, map[*key]);
        else
            reader.Skip();
    }
}

template <JsonMap Map>
void WriteJson(JsonWriter& writer, const Map& map)
{
    writer.BeginObject();
    for (const auto& [key, value] : map) {
        writer.WriteKey(JsonKey(key));
        WriteJson(writer, value);
    }
    writer.EndObject();
}

/// Without these two functions, such a record would cause hundreds of lines of errors, none of which names
/// the reason.
template <class T>
concept UndescribedRecord = std::is_aggregate_v<T> && !DescribedRecord<T> && !JsonMap<T> && !JsonList<T>;

template <UndescribedRecord T>
void ReadJson(JsonReader&, T&)
{
    static_assert(DescribedRecord<T>, "Describe this record with BOOST_DESCRIBE_STRUCT.");
}

template <UndescribedRecord T>
void WriteJson(JsonWriter&, const T&)
{
    static_assert(DescribedRecord<T>, "Describe this record with BOOST_DESCRIBE_STRUCT.");
}

}
