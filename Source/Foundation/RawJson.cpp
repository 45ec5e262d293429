/*
 * Carries a JSON value as its text and keeps null as an empty text, so null has one form.
 */
#include "RawJson.h"

#include "JsonReader.h"
#include "JsonWriter.h"

namespace OlvexApp {

RawJson::RawJson(QByteArray text)
{
    if (text != "null") m_Text = std::move(text);
}

QByteArray RawJson::Text() const { return IsNull() ? QByteArrayLiteral("null") : m_Text; }

void ReadJson(JsonReader& reader, RawJson& value)
{
    const std::string_view text = reader.ReadRaw();
    value = RawJson(QByteArray(text.data(), text.size()));
}

void WriteJson(JsonWriter& writer, const RawJson& value)
{
    // Null goes through WriteNull, so that the options can leave out the member.
    if (value.IsNull())
        writer.WriteNull();
    else
        writer.WriteRaw(value.m_Text);
}

}
