#pragma once

#include <QString>

#include <boost/describe/enumerators.hpp>

#include <algorithm>
#include <array>
#include <cstdint>
#include <optional>
#include <span>

namespace OlvexApp {

struct EnumMember
{
    const char* Name;
    std::int64_t Value;
};

/// The described members of an enumeration, in their order.
template <class E>
std::span<const EnumMember> EnumMembers()
{
    static constexpr auto members = []<template <class...> class List, class... Members>(List<Members...>) {
        return std::array<EnumMember, sizeof...(Members)>{
            {{Members::name, static_cast<std::int64_t>(Members::value)}...}};
    }(boost::describe::describe_enumerators<E>());
    return members;
}

QString EnumName(std::span<const EnumMember> members, std::int64_t value);
QString FlagNames(std::span<const EnumMember> members, std::int64_t value);
std::optional<std::int64_t> EnumValue(std::span<const EnumMember> members, QStringView name);

/// The member's name, or the number of a value that has none.
template <class E>
QString EnumName(E value)
{
    return EnumName(EnumMembers<E>(), static_cast<std::int64_t>(value));
}

/// The names of the set members in the order of their values, "Fast, Range", or "None".
template <class E>
QString FlagNames(E value)
{
    return FlagNames(EnumMembers<E>(), static_cast<std::int64_t>(value));
}

/// False for a number that no member has: one from the server may be unknown.
template <class E>
bool IsMember(E value)
{
    return std::ranges::find(EnumMembers<E>(), static_cast<std::int64_t>(value), &EnumMember::Value) !=
           EnumMembers<E>().end();
}

/// The member of this name, in any letter case.
template <class E>
std::optional<E> EnumValue(QStringView name)
{
    const auto value = EnumValue(EnumMembers<E>(), name);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

}
