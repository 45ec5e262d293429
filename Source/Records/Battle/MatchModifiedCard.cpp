/*
 * Builds a match card from the catalogue, and answers questions about places by arithmetic on the
 * numbers of `EMatchSlot`, so the slot functions depend on the order of that enum.
 */
#include "Battle/MatchModifiedCard.h"

#include "Cards/DigitalCard.h"
#include "Exceptions.h"

#include <cstdlib>

namespace OlvexApp {

MatchModifiedCard MatchModifiedCard::FromId(int id)
{
    const auto card = DigitalCard::Get(id);
    if (!card) throw InvalidOperationException(QStringLiteral("The catalogue has no card %1.").arg(id));
    return {.Id = id, .Attack = card->Attack, .Defense = card->Defense};
}

bool MatchSlotUtil::IsSupportRow(EMatchSlot slot)
{
    return slot > EMatchSlot::TopRight && slot != EMatchSlot::GoalKeeper;
}

bool MatchSlotUtil::IsNeighbor(EMatchSlot slot, EMatchSlot other, bool includeDiagonal)
{
    if (slot == other || slot == EMatchSlot::GoalKeeper || other == EMatchSlot::GoalKeeper) return false;
    // Three slots make a row, so the remainder is the column and the quotient the row: `TopMid`
    // (1) and `BotLeft` (3) are one column and one row apart, which makes them neighbours only
    // with diagonals.
    const int columns = std::abs(int(slot) % 3 - int(other) % 3);
    const bool isSameRow = int(slot) / 3 == int(other) / 3;
    return columns == 0 || (columns == 1 && (isSameRow || includeDiagonal));
}

}
