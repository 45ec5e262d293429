#pragma once

#include "OrderedMap.h"

#include <QByteArray>
#include <QString>

#include <concepts>
#include <variant>
#include <vector>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

/// Any JSON as a tree that can be changed. It keeps the order of members and the digits of numbers.
/// `FromJson` converts it to other types, `FromJson<JsonValue>(ToJson(…))` converts them to it.
class JsonValue
{
public:
    struct Number
    {
        QByteArray Text;
        friend bool operator==(const Number&, const Number&) = default;
    };
    using Array = std::vector<JsonValue>;
    using Object = OrderedMap<QString, JsonValue>;

    JsonValue() = default;
    explicit JsonValue(std::same_as<bool> auto value) : m_Value(value) {}
    explicit JsonValue(Number value) : m_Value(std::move(value)) {}
    explicit JsonValue(QString value);
    explicit JsonValue(Array value) : m_Value(std::move(value)) {}
    explicit JsonValue(Object value) : m_Value(std::move(value)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(m_Value); }
    /// The value when it is of this kind, or null: bool, Number, QString, Array or Object.
    template <class Kind>
    const Kind* As() const
    {
        return std::get_if<Kind>(&m_Value);
    }
    template <class Kind>
    Kind* As()
    {
        return std::get_if<Kind>(&m_Value);
    }

    friend bool operator==(const JsonValue&, const JsonValue&) = default;
    friend void ReadJson(JsonReader& reader, JsonValue& value);
    friend void WriteJson(JsonWriter& writer, const JsonValue& value);

private:
    std::variant<std::monostate, bool, Number, QString, Array, Object> m_Value;
};

}
