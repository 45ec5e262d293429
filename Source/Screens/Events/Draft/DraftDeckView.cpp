#include "Events/Draft/DraftDeckView.h"

#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Scene.h"

namespace OlvexApp {

static constexpr int CellsInARow = 3;
static constexpr int Attributes = 5;

void DraftDeckView::OnCreated()
{
    m_DeckView->OnItemClicked.Add({this, &DraftDeckView::OnDeckViewItemClicked});
}

static void FillRow(std::vector<int>& cells)
{
    while (cells.size() % CellsInARow != 0) cells.push_back(DigitalCardItem::NoCard);
}

std::vector<int> DraftDeckView::CellsOf(const std::vector<int>& cards)
{
    std::vector<int> cells;
    std::vector<std::pair<EPersonalAttrib, std::vector<int>>> groups;
    for (const int id : cards) {
        const auto card = DigitalCard::Get(id);
        if (!card) continue;
        if (card->IsGoalKeeper()) {
            if (cells.empty()) cells.push_back(id);
            continue;
        }
        auto group = std::ranges::find(groups, card->PersonalAttribute,
                                       &std::pair<EPersonalAttrib, std::vector<int>>::first);
        if (group == groups.end()) group = groups.insert(groups.end(), {card->PersonalAttribute, {}});
        group->second.push_back(id);
    }
    FillRow(cells);
    std::ranges::stable_sort(groups, {}, [](const auto& group) { return group.second.size(); });
    for (const auto& [attribute, members] : groups) {
        cells.insert(cells.end(), members.begin(), members.end());
        FillRow(cells);
    }
    return cells;
}

void DraftDeckView::OpenDeckView(const DraftEventViewModel& model)
{
    const std::vector<int> cards = model.Deck           ? model.Deck->Cards
                                   : model.DraftingDeck ? model.DraftingDeck->Cards.Collection()
                                                        : std::vector<int>();
    if (cards.empty() || (IsActive() && cards == m_Cards)) return;
    m_Cards = cards;
    std::array<int, Attributes> counts{};
    m_DeckView->Clear();
    for (const int id : CellsOf(cards)) {
        m_DeckView->Add(id);
        if (id == DigitalCardItem::NoCard) continue;
        const auto attribute = unsigned(DigitalCard::Get(id)->PersonalAttribute);
        for (int bit = 0; bit < Attributes; ++bit) counts[std::size_t(bit)] += attribute >> bit & 1;
    }
    m_AttributeCounts = QVariantList(counts.begin(), counts.end());
    emit changed();
    SetActive(this, true);
}

void DraftDeckView::OnDeckViewItemClicked(DigitalCardItem* card)
{
    if (card->CardID() != DigitalCardItem::NoCard)
        DigitalCardInspectPopup::OpenSimple(card->CardID(), 0, card);
}

}
