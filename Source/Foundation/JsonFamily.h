#pragma once

#include "JsonRecord.h"
#include "TypeName.h"

#include <memory>
#include <typeinfo>

namespace OlvexApp {

/// Records of different types that are sent as their common base class. The first member of the JSON object
/// tells the type. Specialise this template below the definitions of the records:
///     template <>
///     struct OlvexApp::JsonFamily<IShape>
///     {
///         static constexpr const char* Discriminator = "$shape";
///         static constexpr JsonKind<IShape> Kinds[] = {JsonKind<IShape>::Of<Circle>("circle"), …};
///     };
template <class Base>
struct JsonFamily;

template <class T>
concept JsonFamilyBase = DescribedRecord<T> && requires
{
    JsonFamily<T>::Discriminator;
};

template <class Base>
struct JsonKind
{
    const char* Name;
    const std::type_info& Type;
    const JsonRecord& (*Record)();
    std::shared_ptr<Base> (*Create)();

    template <class T>
    static constexpr JsonKind Of(const char* name)
    {
        return {name, typeid(T), &JsonRecordOf<T>,
                [] { return std::shared_ptr<Base>(std::make_shared<T>()); }};
    }
};

template <JsonFamilyBase Base>
const JsonKind<Base>& JsonKindOf(const Base& record)
{
    for (const JsonKind<Base>& kind : JsonFamily<Base>::Kinds)
        if (kind.Type == typeid(record)) return kind;
    throw JsonException(QStringLiteral("%1 has no name in JSON.").arg(TypeName(typeid(record))));
}

/// Reads the object's first member and finds the type that it names.
template <JsonFamilyBase Base>
const JsonKind<Base>& ReadJsonKind(JsonReader& reader)
{
    if (!reader.NextMember() || reader.MemberName() != JsonFamily<Base>::Discriminator)
        reader.Fail(
            QStringLiteral("\"%1\" must come first").arg(QLatin1String(JsonFamily<Base>::Discriminator)));
    const QString name = reader.ReadText();
    for (const JsonKind<Base>& kind : JsonFamily<Base>::Kinds)
        if (name == QLatin1String(kind.Name)) return kind;
    reader.Fail(QStringLiteral("there is no \"%1\"").arg(name));
}

}
