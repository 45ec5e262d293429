#include "JsonConversions.h"

#include "Iso8601.h"

namespace OlvexApp {

void ReadJson(JsonReader& reader, bool& value) { value = reader.ReadBool(); }

void ReadJson(JsonReader& reader, float& value) { value = reader.ReadFloat(); }

void ReadJson(JsonReader& reader, double& value) { value = reader.ReadDouble(); }

void ReadJson(JsonReader& reader, QString& value) { value = reader.ReadText(); }

void ReadJson(JsonReader& reader, QUuid& value)
{
    const QString text = reader.ReadText();
    value = QUuid::fromString(text);
    if (value.toString(QUuid::WithoutBraces).compare(text, Qt::CaseInsensitive) != 0)
        reader.Fail(QStringLiteral("a GUID was expected"));
}

void ReadJson(JsonReader& reader, DateTime& value)
{
    // Some dates are ticks even where `Iso8601` is set.
    if (reader.Options().Dates == JsonDates::Iso8601 && reader.Peek() == '"') {
        const auto instant = FromIso8601(reader.ReadText());
        if (!instant) reader.Fail(QStringLiteral("a date was expected"));
        value = *instant;
    } else {
        value = DateTimeFromTicks(reader.ReadInteger(0, TicksOf(MaxDateTime)));
    }
}

void ReadJson(JsonReader& reader, TimeSpan& value)
{
    std::int64_t ticks = 0;
    ReadJson(reader, ticks);
    value = TimeSpan(ticks);
}

std::optional<std::int64_t> ReadEnumName(JsonReader& reader, std::span<const EnumMember> members)
{
    if (reader.Peek() != '"') return std::nullopt;
    const auto member = EnumValue(members, reader.ReadText());
    if (!member) reader.Fail(QStringLiteral("the text names no member"));
    return member;
}

void WriteJson(JsonWriter& writer, bool value) { writer.WriteBool(value); }

void WriteJson(JsonWriter& writer, float value) { writer.WriteFloat(value); }

void WriteJson(JsonWriter& writer, double value) { writer.WriteDouble(value); }

void WriteJson(JsonWriter& writer, const QString& value) { writer.WriteText(value); }

void WriteJson(JsonWriter& writer, const char* value) { writer.WriteText(value); }

void WriteJson(JsonWriter& writer, const QUuid& value)
{
    writer.WriteText(value.toString(QUuid::WithoutBraces));
}

void WriteJson(JsonWriter& writer, DateTime value)
{
    if (writer.Options().Dates == JsonDates::Iso8601)
        writer.WriteText(ToIso8601(value));
    else
        writer.WriteInteger(TicksOf(value));
}

void WriteJson(JsonWriter& writer, TimeSpan value) { writer.WriteInteger(value.count()); }

QString ReadTextKey(const JsonReader& reader)
{
    const std::string_view name = reader.MemberName();
    return QString::fromUtf8(name.data(), name.size());
}

std::int64_t ReadNumberKey(const JsonReader& reader)
{
    bool isNumber;
    const std::int64_t number = ReadTextKey(reader).toLongLong(&isNumber);
    if (!isNumber) reader.Fail(QStringLiteral("the name is no key of this map"));
    return number;
}

std::optional<std::int64_t> ReadEnumKey(const JsonReader& reader, std::span<const EnumMember> members)
{
    const QString name = ReadTextKey(reader);
    if (const auto member = EnumValue(members, name)) return member;
    for (const EnumMember& member : members)
        if (name == QString::number(member.Value)) return member.Value;
    return std::nullopt;
}

}
