/*
 * Joins the picked cards into one list, where a goalkeeper id of 0 or less counts as not picked.
 */
#include "Events/DraftingDeckCards.h"

namespace OlvexApp {

std::vector<int> DraftingDeckCards::Collection() const
{
    std::vector<int> cards = OlvexShowCardIds;
    cards.insert(cards.end(), PremiumCardIds.begin(), PremiumCardIds.end());
    if (GoalKeeperCardId > 0) cards.push_back(GoalKeeperCardId);
    cards.insert(cards.end(), BucketCardIds.begin(), BucketCardIds.end());
    return cards;
}

}
