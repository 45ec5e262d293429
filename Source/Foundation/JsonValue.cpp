/*
 * Reads any JSON value into a tree and writes such a tree back, calling itself for what is nested
 * in objects and arrays. The next character decides the kind on reading, the kind held decides the
 * output on writing.
 */
#include "JsonValue.h"

#include "JsonConversions.h"

namespace OlvexApp {

JsonValue::JsonValue(QString value)
{
    // A null text becomes JSON null, while an empty one stays a text.
    if (!value.isNull()) m_Value = std::move(value);
}

void ReadJson(JsonReader& reader, JsonValue& value)
{
    switch (reader.Peek()) {
    // The empty object is put in place first and then filled there, so nothing has to be moved
    // afterwards.
    case '{': ReadJson(reader, value.m_Value.emplace<JsonValue::Object>()); break;
    case '[': ReadJson(reader, value.m_Value.emplace<JsonValue::Array>()); break;
    case '"': value.m_Value = reader.ReadText(); break;
    case 't':
    case 'f': value.m_Value = reader.ReadBool(); break;
    default:
        if (reader.ReadNull()) {
            value = JsonValue();
        } else {
            const std::string_view number = reader.ReadNumber();
            // The digits are copied out of the reader as text, so 1.50 stays 1.50.
            value = JsonValue(JsonValue::Number{QByteArray(number.data(), number.size())});
        }
    }
}

void WriteJson(JsonWriter& writer, const JsonValue& value)
{
    if (const auto* object = value.As<JsonValue::Object>())
        WriteJson(writer, *object);
    else if (const auto* array = value.As<JsonValue::Array>())
        WriteJson(writer, *array);
    else if (const auto* text = value.As<QString>())
        writer.WriteText(*text);
    else if (const auto* number = value.As<JsonValue::Number>())
        writer.WriteRaw(number->Text);
    else if (const auto* flag = value.As<bool>())
        writer.WriteBool(*flag);
    else
        writer.WriteNull();
}

}
