/*
 * Writes and reads the small JSON object that says which card or pack a reward gives. Both
 * directions take the member's name from `ItemNameOf()`, so they can't drift apart.
 */
#include "Economy/RewardDTO.h"

#include "JsonHelper.h"
#include "Log.h"

namespace OlvexApp {

using Payload = OrderedMap<QString, QString>;

/// The name of the JSON member that holds the item's id. Null for a reward without an item.
static QString ItemNameOf(ERewardType type)
{
    switch (type) {
    case ERewardType::SingleCard: return QStringLiteral("cardId");
    case ERewardType::CardPack: return QStringLiteral("cardSetId");
    case ERewardType::NotSet:
    case ERewardType::Gem:
    case ERewardType::Gold:
    case ERewardType::TokenA:
    case ERewardType::TokenB:
    case ERewardType::TokenC:
    case ERewardType::Instant:
    case ERewardType::OlvexShowWeeklyScore:
    case ERewardType::OlvexShowSeasonalScore:
    case ERewardType::WorldCupWeeklyScore:
    case ERewardType::WorldCupSeasonalScore: break;
    }
    return {};
}

RawJson PayloadOf(ERewardType type, int item)
{
    Payload payload;
    // For a reward without an item, such as `Gold`, `item` is ignored and the object stays empty.
    if (const QString name = ItemNameOf(type); !name.isNull()) payload[name] = QString::number(item);
    return RawJson(JsonHelper::SerializeUTF8(payload));
}

std::optional<int> ItemIn(const RawJson& payload, ERewardType type)
{
    const QString name = ItemNameOf(type);
    if (name.isNull()) return std::nullopt;
    try {
        // Unreadable JSON, a missing member and a text that is no number all end at the error
        // below.
        const auto members = JsonHelper::Deserialize<Payload>(payload);
        const QString* const text = members.Find(name);
        bool isNumber = false;
        const int item = text ? text->toInt(&isNumber) : 0;
        // The flag decides, not the value, so "0" is a valid item while "x1" is refused.
        if (isNumber) return item;
    } catch (const JsonException&) {
    }
    Log::Error(
        QStringLiteral("A reward's payload has no \"%1\": %2").arg(name, QString::fromUtf8(payload.Text())));
    return std::nullopt;
}

}
