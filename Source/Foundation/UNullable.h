/*
 * Keeps a flag beside a value that exists even when the flag is false, so `T` needs a default
 * constructor.
 */
#pragma once

#include "Exceptions.h"

#include <optional>

namespace OlvexApp {

/// An optional value in two plain fields. Nothing uses it yet.
template <class T>
class UNullable
{
public:
    UNullable() = default;
    UNullable(T value) : m_HasValue(true), m_Value(std::move(value)) {}
    // An empty optional leaves `T()` in the field, which `Value` refuses to return.
    UNullable(std::optional<T> value) : m_HasValue(value), m_Value(std::move(value).value_or(T())) {}

    bool HasValue() const { return m_HasValue; }
    const T& Value() const
    {
        if (!m_HasValue)
            throw InvalidOperationException(QStringLiteral("Nullable object must have a value."));
        return m_Value;
    }
    T GetValueOrDefault(T fallback = {}) const { return m_HasValue ? m_Value : fallback; }

    // Throws when there is no value, while the conversion to `std::optional` gives `std::nullopt`.
    operator T() const { return Value(); }
    operator std::optional<T>() const { return m_HasValue ? std::optional(m_Value) : std::nullopt; }

private:
    bool m_HasValue = false;
    T m_Value{};
};

}
