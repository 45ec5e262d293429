#include "Collection/Deck/DeckInfoPanel.h"

#include "Animator.h"
#include "Collection/Deck/DeckPage.h"
#include "Helpers/NumHelper.h"
#include "Layout/ScrollRectHelper.h"
#include "Layout/TransformHelper.h"
#include "Scene.h"
#include "SceneChange.h"
#include "SceneSearch.h"

namespace OlvexApp {

void DeckInfoPanel::Show(const DeckPreset& deck, const std::vector<int>& recentCards)
{
    auto cards = DigitalCard::Get(deck.Cards);
    // Empty slots, and cards that the catalogue lacks.
    std::erase(cards, nullptr);
    const auto goalKeeper = deck.GoalKeeper();

    m_DeckName = DeckPage::NameOf(deck);
    m_IsEmpty = cards.empty();
    m_HasGoalKeeper = goalKeeper != nullptr;
    m_PlayerCount = deck.PlayerCount();
    m_PlayerPlaces = DeckPreset::GetDeckSize() - 1;
    m_Statistics = DeckStatistics::Of(cards);

    // All cells are hidden and then used again. In a `SceneChange`, a cell that stays keeps its press.
    const SceneChange change;
    m_GoalKeeperStack->Clear();
    for (DigitalCardCollectionView* const stack : m_AttributeStacks) stack->Clear();
    const auto add = [&](DigitalCardCollectionView* stack, int card) {
        stack->Add(card)->SetRecentBadge(std::ranges::count(recentCards, card) > 0);
    };
    if (goalKeeper) add(m_GoalKeeperStack, goalKeeper->Id);
    for (const auto& card : cards) {
        if (card->IsGoalKeeper()) continue;
        const int attribute = NumHelper::BitScanForward(std::uint32_t(card->PersonalAttribute));
        // Attributes that this version of the game doesn't know share the last stack.
        add(m_AttributeStacks[std::min(attribute, int(m_AttributeStacks.size()) - 1)], card->Id);
    }
    SetActive(m_GoalKeeperStack, m_HasGoalKeeper);
    for (DigitalCardCollectionView* const stack : m_AttributeStacks) SetActive(stack, stack->Count() > 0);
    emit changed();
    // Updates the heights of the lists now, and not only after they were drawn once.
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
}

void DeckInfoPanel::ScrollToNewCard(int card)
{
    QList lists = m_AttributeStacks;
    lists += m_GoalKeeperStack;
    for (const DigitalCardCollectionView* const list : lists) {
        DigitalCardItem* const strip = list->Find([card](auto* cell) { return cell->CardID() == card; });
        if (!strip) continue;
        const QPointF place = ScrollRectHelper::CalculateNormalizedPosition(m_ScrollView, strip, 0.5, 0.5);
        ScrollRectHelper::AnimateScrollVertical(m_ScrollView, m_ScrollView->VerticalPosition(), place.y(),
                                                0.25);
        if (auto* const animator = FindComponent<Animator>(strip)) animator->Play(QStringLiteral("Arrive"));
    }
}

}
