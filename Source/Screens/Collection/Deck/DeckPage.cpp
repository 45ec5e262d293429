/*
 * Shows all places of a deck as cells and counts the attributes of its cards. `PlaceNextCard`
 * settles one difference between cells and deck in each call, so the work can be spread over
 * frames. `Show` repeats it until nothing differs, and then refreshes the badges, slots and counts
 * from the finished cells.
 */
#include "Collection/Deck/DeckPage.h"

#include "EnumNames.h"
#include "Layout/TransformHelper.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

QString DeckPage::NameOf(const DeckPreset& deck)
{
    return StringHelper::TranslateTemplate(QStringLiteral("lbl_deck_x"),
                                           {{"{0}", QString::number(deck.DeckId + 1)}});
}

std::vector<int> DeckPage::GetReorderedArray(const DeckPreset& deck)
{
    std::vector<int> cards = deck.Cards;
    const auto rank = [goalKeeper = deck.GoalKeeper()](int card) {
        if (card == DeckPreset::EmptySlot) return 2;
        return goalKeeper && card == goalKeeper->Id ? 0 : 1;
    };
    // The sort is stable, so players keep their order within the deck. With goalkeeper 7, the
    // cards 5, empty, 7, 9 become 7, 5, 9, empty.
    std::ranges::stable_sort(cards, {}, rank);
    return cards;
}

bool DeckPage::PlaceNextCard(const DeckPreset& deck)
{
    const std::vector<int> cards = GetReorderedArray(deck);
    const std::vector<DigitalCardItem*>& cells = m_CollectionView->Items();
    // Finds the first cell that shows another card than it should, or the end of the shorter list.
    const auto [cell, card] = std::ranges::mismatch(cells, cards, {}, &DigitalCardItem::CardID);
    if (cell == cells.end() && card == cards.end()) return false;
    if (cell == cells.end()) {
        m_CollectionView->Add(*card);
        return true;
    }
    // An empty place has another template.
    const bool fits =
        card != cards.end() && *card != DeckPreset::EmptySlot && (*cell)->CardID() != DigitalCardItem::NoCard;
    // Cells are removed from the end until the wrong one is gone. If the cells are 7, 5, empty,
    // empty and the cards 7, 5, 9, empty, two calls remove both empty cells and two more add 9 and
    // an empty one.
    if (fits)
        (*cell)->SetCard(*card, true);
    else
        m_CollectionView->Remove(cells.back());
    return true;
}

void DeckPage::Show(const DeckPreset& deck, const std::vector<int>& recentCards)
{
    m_DeckName = NameOf(deck);
    m_IsIncomplete = !deck.IsFull();
    m_AttributeCounts = QList<int>(int(EnumMembers<EPersonalAttrib>().size()) - 1);
    while (PlaceNextCard(deck)) {
    }
    // The first empty place is the goalkeeper's until there is one.
    bool isGoalKeeperMissing = !deck.GoalKeeper();
    for (DigitalCardItem* const cell : m_CollectionView->Items()) {
        const int id = cell->CardID();
        // The catalogue may have changed.
        cell->SetCard(id, true);
        cell->SetRecentBadge(std::ranges::count(recentCards, id) > 0);
        if (id == DeckPreset::EmptySlot)
            cell->setProperty("slot", std::exchange(isGoalKeeperMissing, false) ? 0 : 1);
        const auto card = DigitalCard::Get(id);
        // Bit `i` of the attribute belongs to counter `i`, so the value 4 raises the counter at
        // index 2. Without a card the loop doesn't run.
        for (int i = 0; card && i < m_AttributeCounts.size(); ++i)
            m_AttributeCounts[i] += int(card->PersonalAttribute) >> i & 1;
    }
    emit changed();
    // All are in their places before anybody sees or touches them.
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
}

}
