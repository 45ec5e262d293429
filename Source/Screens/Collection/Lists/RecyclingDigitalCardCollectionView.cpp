/*
 * Keeps a view model for each card and binds cells to them by index. m_Added has the models in the
 * order of adding, m_Items has them in the order of the list, and m_ActiveItems has those that
 * aren't hidden. Changes are made to the first two and to the hidden flags, and then
 * UpdateActiveItems has to run, which rebuilds the third and resets the cells.
 */
#include "Collection/Lists/RecyclingDigitalCardCollectionView.h"

#include "Collection/Lists/CardOrder.h"
#include "Scene.h"

namespace OlvexApp {

void RecyclingDigitalCardCollectionView::OnCreated()
{
    if (!m_Buttons) return;
    m_Buttons->OnFilterChosen.Add({this, &RecyclingDigitalCardCollectionView::SetFilter});
    m_Buttons->OnSortChosen.Add({this, &RecyclingDigitalCardCollectionView::SetSort});
    // Has to be asked while the button is still active. Once it is hidden below, the result would
    // be null.
    BaseButton* const backToTop = m_Buttons->BackToTopButton();
    if (!backToTop) return;
    constexpr double Seconds = 0.35, TopMargin = 0.1, TopPosition = 0.99;
    backToTop->OnClick.Add({this, [this](BaseButton*) { SmoothScrollTo(0, Seconds, TopMargin); }});
    OnScroll.Add({this, [=, this] { SetActive(backToTop, VerticalPosition() < TopPosition); }});
    SetActive(backToTop, false);
}

void RecyclingDigitalCardCollectionView::UpdateViewsHolder(const ViewHolder& holder)
{
    // The index counts only the cards that aren't hidden. If the first of three cards is hidden,
    // index 0 is the second card, which m_Items would get wrong.
    holder.View->Bind(m_ActiveItems[std::size_t(holder.ItemIndex)], true);
}

// The cards

RecyclingDigitalCardCollectionView::Card RecyclingDigitalCardCollectionView::MakeCard(int id)
{
    const auto tell = [this](DigitalCardItemViewModel& card) { OnItemClicked.Raise(card); };
    // The model is recorded here, and the caller puts it into m_Items. Both lists share it, so its
    // hidden flag survives when m_Items is rebuilt from m_Added.
    return m_Added.emplace_back(
        std::make_shared<DigitalCardItemViewModel>(id, DigitalCardItemViewModel::Event::Handler(this, tell)));
}

void RecyclingDigitalCardCollectionView::Fill(const std::vector<int>& cards)
{
    // Emptied directly, because Clear would reset the cells once more before Add does.
    m_Items.clear();
    m_Added.clear();
    Add(cards);
}

void RecyclingDigitalCardCollectionView::Add(const std::vector<int>& cards)
{
    for (const int id : cards) m_Items.push_back(MakeCard(id));
    // The flags have to be set before UpdateActiveItems reads them.
    if (m_Filter != DigitalCardFilter::Default) ApplyFilter();
    ApplySort();
    UpdateActiveItems();
}

void RecyclingDigitalCardCollectionView::Insert(int card, int index)
{
    // The index counts hidden cards too, and must lie between 0 and the size of m_Items. The place
    // lasts until the next Add or SetSort with a known order, which starts from m_Added, where
    // this card is the last.
    m_Items.insert(m_Items.begin() + index, MakeCard(card));
    UpdateActiveItems();
}

void RecyclingDigitalCardCollectionView::Clear()
{
    if (m_Items.empty()) return;
    m_Items.clear();
    m_Added.clear();
    UpdateActiveItems();
}

const RecyclingDigitalCardCollectionView::Card& RecyclingDigitalCardCollectionView::GetItem(int id) const
{
    const auto card = std::ranges::find(m_Items, id, [](const Card& one) { return one->CardID; });
    if (card == m_Items.end())
        throw InvalidOperationException(QStringLiteral("The list has no card %1.").arg(id));
    return *card;
}

DigitalCardItem* RecyclingDigitalCardCollectionView::CellOf(const DigitalCardItemViewModel& card) const
{
    // Models are compared by address, so two entries with the same card id are told apart. A card
    // that has no cell at the moment gives null.
    for (const auto& [index, cell] : VisibleItems()) {
        if (cell->ViewModel().get() == &card) return cell;
    }
    return nullptr;
}

void RecyclingDigitalCardCollectionView::UpdateActiveItems()
{
    m_ActiveItems.clear();
    std::ranges::copy_if(m_Items, std::back_inserter(m_ActiveItems),
                         [](const Card& card) { return !card->Is(DigitalCardItemViewModel::Hidden); });
    // Comes after the list is filled, because UpdateViewsHolder looks up the cells' cards in it by
    // index, without a check.
    ResetItems(int(m_ActiveItems.size()));
    emit activeItemsChanged();
}

// What is shown, and in which order

void RecyclingDigitalCardCollectionView::SetFilter(const DigitalCardFilter& filter)
{
    // Choosing the same filter again leaves the list at its scroll position instead of jumping to
    // the top.
    if (filter == m_Filter) return;
    m_Filter = filter;
    ApplyFilter();
    UpdateActiveItems();
    SetVerticalPosition(1);
    if (m_Buttons) m_Buttons->ShowFilter(filter);
}

void RecyclingDigitalCardCollectionView::ApplyFilter()
{
    for (const Card& item : m_Items) {
        const auto card = DigitalCard::Get(item->CardID);
        // The flag is set in both directions, so a card that the last filter hid can show up
        // again. An id without a card keeps its flag.
        if (card) item->Set(DigitalCardItemViewModel::Hidden, m_Filter.ShouldBeFiltered(*card));
    }
}

void RecyclingDigitalCardCollectionView::SetSort(DigitalCardSort sort)
{
    m_Sort = sort;
    ApplySort();
    UpdateActiveItems();
    SetVerticalPosition(1);
    if (m_Buttons) m_Buttons->ShowSort(sort);
}

void RecyclingDigitalCardCollectionView::ApplySort()
{
    // With an unknown order m_Items stays as it is, and cards just added remain at its end.
    if (!CardOrder::IsKnown(m_Sort)) return;
    // Starting from the order of adding makes ties independent of earlier sorts. If A was added
    // before B and both have 3 energy, A comes first in either direction.
    m_Items = m_Added;
    CardOrder::Sort(m_Items, m_Sort, [](const Card& card) { return card->CardID; });
}

}
