/*
 * Looks up names and values in a table of enumeration members by linear search, so the first of
 * several members with an equal value gives the name.
 */
#include "EnumNames.h"

#include <QStringList>

#include <algorithm>

namespace OlvexApp {

QString EnumName(std::span<const EnumMember> members, std::int64_t value)
{
    const auto member = std::ranges::find(members, value, &EnumMember::Value);
    return member == members.end() ? QString::number(value) : QString::fromLatin1(member->Name);
}

QString FlagNames(std::span<const EnumMember> members, std::int64_t value)
{
    QStringList names;
    std::int64_t rest = value;
    // Clears each set bit from `rest`, and ends when none is left: 5 takes bit 1, skips 2 and ends
    // after 4.
    for (std::int64_t flag = 1; rest; flag <<= 1) {
        if (!(rest & flag)) continue;
        rest &= ~flag;
        const auto member = std::ranges::find(members, flag, &EnumMember::Value);
        // One bit without a name turns the whole result into the number, so no bit is silently
        // lost.
        if (member == members.end()) return QString::number(value);
        names << QString::fromLatin1(member->Name);
    }
    return names.isEmpty() ? QStringLiteral("None") : names.join(QStringLiteral(", "));
}

std::optional<std::int64_t> EnumValue(std::span<const EnumMember> members, QStringView name)
{
    for (const EnumMember& member : members)
        if (name.compare(QLatin1String(member.Name), Qt::CaseInsensitive) == 0) return member.Value;
    return std::nullopt;
}

}
