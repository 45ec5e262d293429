/*
 * Gives each card the number that Sort, in the header, compares, and negates for a descending
 * order.
 */
#include "Collection/Lists/CardOrder.h"

#include "Account/UserProfile.h"

namespace OlvexApp {

std::int64_t CardOrder::ValueOf(int cardId, EDigitalCardSortBy kind)
{
    if (kind == EDigitalCardSortBy::ObtainDate) {
        const DateTime date = UserProfile::Current()->GetLibraryObtainedDate(cardId, {});
        return date.time_since_epoch().count();
    }
    const auto card = DigitalCard::Get(cardId);
    // In a descending order -1 becomes 1 and a value of 5 becomes -5, so the unknown card comes
    // after it.
    if (!card) return -1;
    switch (kind) {
    case EDigitalCardSortBy::Rarity: return int(card->Rarity());
    case EDigitalCardSortBy::Energy: return card->Energy;
    case EDigitalCardSortBy::Attack: return card->Attack;
    case EDigitalCardSortBy::Defense: return card->Defense;
    // Handled above, and listed so that the switch names every value.
    case EDigitalCardSortBy::ObtainDate: break;
    }
    return -1;
}

}
