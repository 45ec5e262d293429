#pragma once

#include "EnumNames.h"

#include <limits>

namespace OlvexApp {

/// A value as people who read logs see it: "Gold", "True", "0.5", and "null" for a missing one.
template <class T>
QString ToText(const T& value)
{
    if constexpr (std::is_same_v<T, bool>)
        return value ? QStringLiteral("True") : QStringLiteral("False");
    else if constexpr (std::is_enum_v<T>)
        return EnumName(value);
    else if constexpr (std::is_floating_point_v<T>)
        return QString::number(value, 'g', std::numeric_limits<T>::digits10);
    else if constexpr (std::is_arithmetic_v<T>)
        return QString::number(value);
    else if constexpr (std::is_convertible_v<const T&, QString>)
        return QString(value).isNull() ? QStringLiteral("null") : QString(value);
    else if constexpr (requires { value.ToString(); })
        return value.ToString();
    else
        return value ? ToText(*value) : QStringLiteral("null");
}

}
