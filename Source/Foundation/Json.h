#pragma once

#include "JsonConversions.h"
#include "JsonException.h"
#include "JsonValue.h"
#include "RawJson.h"

namespace OlvexApp {

template <class T>
QByteArray ToJson(const T& value, const JsonOptions& options)
{
    JsonWriter writer(options);
    // The records inside may refer to this one.
    writer.EnterShared(&value);
    WriteJson(writer, value);
    return writer.Take();
}

/// Throws a JsonException, which names the member, for a text that is no JSON or no T.
template <class T>
T FromJson(QByteArrayView json, const JsonOptions& options)
{
    JsonReader reader(json, options);
    T value{};
    if constexpr (DescribedRecord<T>)
        JsonRecordOf<T>().Read(reader, &value);
    else
        ReadJson(reader, value);
    reader.End();
    return value;
}

template <class T>
T FromJson(const RawJson& json, const JsonOptions& options)
{
    return FromJson<T>(QByteArrayView(json.Text()), options);
}

template <class T>
T FromJson(const JsonValue& json, const JsonOptions& options)
{
    return FromJson<T>(QByteArrayView(ToJson(json, options)), options);
}

}
