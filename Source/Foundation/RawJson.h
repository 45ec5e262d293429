#pragma once

#include <QByteArray>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

/// A JSON value that is passed on unread, or read later with `FromJson`. A missing value is JSON null.
class RawJson
{
public:
    RawJson() = default;
    /// The text must be one whole JSON value, as `ToJson` writes it.
    explicit RawJson(QByteArray text);

    bool IsNull() const { return m_Text.isEmpty(); }
    QByteArray Text() const;

    friend bool operator==(const RawJson&, const RawJson&) = default;
    friend void ReadJson(JsonReader& reader, RawJson& value);
    friend void WriteJson(JsonWriter& writer, const RawJson& value);

private:
    QByteArray m_Text;
};

}
