/*
 * Keeps an object for each card, and filters and sorts by hiding and moving these objects. A new
 * cell is made from the template for its card and recorded in m_Added, which keeps the order of
 * adding while sorting rearranges m_Items. Choices from the buttons arrive in SetFilter and
 * SetSort, which then tell the buttons what to show.
 */
#include "Collection/Lists/DigitalCardCollectionView.h"

#include "Collection/Lists/CardOrder.h"
#include "Scene.h"
#include "SceneSearch.h"

namespace OlvexApp {

// Position 1 is the top. The small margin keeps the button hidden while the list is almost there.
static constexpr double TopPosition = 0.99;

void DigitalCardCollectionView::OnCreated()
{
    if (!m_Buttons) return;
    m_Buttons->OnFilterChosen.Add({this, &DigitalCardCollectionView::SetFilter});
    m_Buttons->OnSortChosen.Add({this, &DigitalCardCollectionView::SetSort});
    // Has to be asked before FollowScrolling hides the button, because a hidden one is returned as
    // null.
    BaseButton* const backToTop = m_Buttons->BackToTopButton();
    if (backToTop && ScrollRect()) FollowScrolling(backToTop);
}

void DigitalCardCollectionView::FollowScrolling(BaseButton* backToTop)
{
    OlvexApp::ScrollView* const view = ScrollRect();
    backToTop->OnClick.Add({this, [view](BaseButton*) { view->SetVerticalPosition(1); }});
    view->OnScroll.Add({this, [=] { SetActive(backToTop, view->VerticalPosition() < TopPosition); }});
    SetActive(backToTop, false);
}

ScrollView* DigitalCardCollectionView::ScrollRect() { return FindComponent<OlvexApp::ScrollView>(this); }

// The cards

QQmlComponent* DigitalCardCollectionView::TemplateOf(int card) const
{
    return card == DigitalCardItem::NoCard ? m_NullTemplate : m_ItemTemplate;
}

DigitalCardItem* DigitalCardCollectionView::Add(int card)
{
    return SetUp(CollectionView::Add(TemplateOf(card)), card);
}

DigitalCardItem* DigitalCardCollectionView::Insert(int card, int index)
{
    return SetUp(CollectionView::Insert(TemplateOf(card), index), card);
}

DigitalCardItem* DigitalCardCollectionView::SetUp(DigitalCardItem* cell, int card)
{
    // The pointer may still be recorded from a cell that has left the list. It must stand in
    // m_Added once, at its new place at the end, or sorting would list the cell twice.
    std::erase(m_Added, cell);
    m_Added.push_back(cell);
    cell->SetCard(card, true);
    if (BaseButton* const button = FindComponent<BaseButton>(cell)) {
        // Removing the old handlers first keeps a cell that comes here again from raising the
        // event twice for one click.
        button->RemoveAllOnClickHandlers();
        button->OnClick.Add({this, [this, cell](BaseButton*) { OnItemClicked.Raise(cell); }});
    }
    return cell;
}

DigitalCardItem* DigitalCardCollectionView::GetItem(int id) const
{
    const auto cell = std::ranges::find(m_Items, id, &DigitalCardItem::CardID);
    if (cell == m_Items.end())
        throw InvalidOperationException(QStringLiteral("The list has no card %1.").arg(id));
    return *cell;
}

// What is shown, and in which order

void DigitalCardCollectionView::SetFilter(const DigitalCardFilter& filter)
{
    m_Filter = filter;
    for (DigitalCardItem* const cell : m_Items) {
        const auto card = DigitalCard::Get(cell->CardID());
        // A cell whose id yields no card stays as visible as it was.
        if (card) SetActive(cell, !filter.ShouldBeFiltered(*card));
    }
    if (m_Buttons) m_Buttons->ShowFilter(filter);
}

void DigitalCardCollectionView::SetSort(DigitalCardSort sort)
{
    m_Sort = sort;
    if (CardOrder::IsKnown(sort)) {
        // Cells that have left the list must go before m_Added replaces m_Items, or they would
        // come back.
        std::erase_if(m_Added, [this](auto* cell) { return std::ranges::count(m_Items, cell) == 0; });
        // Each sort starts from the order of adding, so cards of equal attack stand in that order
        // even if a sort by rarity had swapped them before.
        m_Items = m_Added;
        CardOrder::Sort(m_Items, sort, std::mem_fn(&DigitalCardItem::CardID));
        // Brings the items themselves into the order of m_Items: the first stays, and each of the
        // others moves behind the one before it.
        for (std::size_t i = 1; i < m_Items.size(); ++i) m_Items[i]->stackAfter(m_Items[i - 1]);
    }
    if (m_Buttons) m_Buttons->ShowSort(sort);
}

}
