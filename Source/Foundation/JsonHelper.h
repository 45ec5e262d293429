#pragma once

#include "Json.h"

/// The forms of JSON that the client uses for its server and its files.
namespace OlvexApp::JsonHelper {

inline constexpr JsonOptions DefaultOptions{.Naming = JsonNaming::CamelCase};
inline constexpr JsonOptions DefaultOptionsIndented{.Naming = JsonNaming::CamelCase, .Indented = true};
inline constexpr JsonOptions DefaultOptionsSnakeCase{.Naming = JsonNaming::SnakeCase, .Indented = true};
inline constexpr JsonOptions DefaultOptionsWhenWritingNull{.Naming = JsonNaming::CamelCase, .OmitNull = true};

template <class T>
QByteArray SerializeUTF8(const T& value, const JsonOptions& options = DefaultOptions)
{
    return ToJson(value, options);
}

template <class T>
QString Serialize(const T& value, const JsonOptions& options = DefaultOptions)
{
    return QString::fromUtf8(ToJson(value, options));
}

template <class T>
T DeserializeUTF8(QByteArrayView json, const JsonOptions& options = DefaultOptions)
{
    return FromJson<T>(json, options);
}

template <class T>
T Deserialize(const QString& json, const JsonOptions& options = DefaultOptions)
{
    return FromJson<T>(QByteArrayView(json.toUtf8()), options);
}

template <class T>
T Deserialize(const RawJson& json, const JsonOptions& options = DefaultOptions)
{
    return FromJson<T>(json, options);
}

/// Converts a record into one of another type, by the members that both have.
template <class TIn, class TOut>
TOut CloneConvert(const TIn& value)
{
    return DeserializeUTF8<TOut>(SerializeUTF8(value));
}

/// A deep copy of all that is described.
template <class T>
T Clone(const T& value)
{
    return CloneConvert<T, T>(value);
}

/// Lays out a JSON text for reading.
QString Prettify(const QString& json, const QString& indent);

/// The lines in which two values differ, side by side, in red by `<color=red>` tags.
QString DiffJsonObjects(const JsonValue& a, const JsonValue& b);

}
