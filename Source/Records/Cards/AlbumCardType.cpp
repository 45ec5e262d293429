/*
 * Derives the text id from the card's class, so that a `BoosterCard` gives
 * "album_card_type_booster".
 */
#include "Cards/AlbumCardType.h"

#include "Cards/OtherCards.h"
#include "Cards/RoleCards.h"

namespace OlvexApp {

template <class Kind>
static bool Is(const Card* card)
{
    return dynamic_cast<const Kind*>(card);
}

QString StringIds::Gallery::GetAlbumCardTypeId(const Card* card)
{
    // Stays for a null card, for which each cast gives null, and for classes not asked about
    // below, such as `MultiCard`.
    const char* kind = "player";
    if (Is<CoachCard>(card)) kind = "coach";
    if (Is<JournalCard>(card)) kind = "journal";
    if (Is<StaffCard>(card)) kind = "staff";
    if (Is<StadiumCard>(card)) kind = "stadium";
    if (Is<RefereeCard>(card)) kind = "referee";
    if (Is<BoosterCard>(card)) kind = "booster";
    return QStringLiteral("album_card_type_") + QLatin1String(kind);
}

}
