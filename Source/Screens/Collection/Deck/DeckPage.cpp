#include "Collection/Deck/DeckPage.h"

#include "EnumNames.h"
#include "Layout/TransformHelper.h"
#include "SceneChange.h"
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
    std::ranges::stable_sort(cards, {}, rank);
    return cards;
}

void DeckPage::Show(const DeckPreset& deck, const std::vector<int>& recentCards)
{
    m_DeckName = NameOf(deck);
    m_IsIncomplete = !deck.IsFull();
    m_AttributeCounts = QList<int>(int(EnumMembers<EPersonalAttrib>().size()) - 1);
    // All cells are hidden and then used again. In a `SceneChange`, a cell that stays keeps its press.
    const SceneChange change;
    m_CollectionView->Clear();
    // The first empty place is the goalkeeper's until there is one.
    bool isGoalKeeperMissing = !deck.GoalKeeper();
    for (const int id : GetReorderedArray(deck)) {
        DigitalCardItem* const cell = m_CollectionView->Add(id);
        cell->SetRecentBadge(std::ranges::count(recentCards, id) > 0);
        if (id == DeckPreset::EmptySlot)
            cell->setProperty("slot", std::exchange(isGoalKeeperMissing, false) ? 0 : 1);
        const auto card = DigitalCard::Get(id);
        for (int i = 0; card && i < m_AttributeCounts.size(); ++i)
            m_AttributeCounts[i] += int(card->PersonalAttribute) >> i & 1;
    }
    emit changed();
    // All are in their places before anybody sees or touches them.
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
}

}
