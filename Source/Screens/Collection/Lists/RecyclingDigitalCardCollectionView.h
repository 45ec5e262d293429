#pragma once

#include "Cards/DigitalCardItem.h"
#include "Collection/Lists/CardListButtons.h"
#include "Lists/RecyclingCollectionView.h"

namespace OlvexApp {

/// A list for any number of cards. Each card has a view model, but only the visible ones have a cell.
class RecyclingDigitalCardCollectionView : public RecyclingGridCollectionView<DigitalCardItem>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CardListButtons* buttons MEMBER m_Buttons)
    /// The filter admits none of its cards.
    Q_PROPERTY(bool findsNothing READ FindsNothing NOTIFY activeItemsChanged)

public:
    using Card = std::shared_ptr<DigitalCardItemViewModel>;

    Event<DigitalCardItemViewModel&> OnItemClicked;
    void ClearItemClickListeners() { OnItemClicked.Clear(); }

    // These keep the filter and the order, except `Insert`: it shows the card at that index in any case.

    /// Replaces all cards, and keeps the scroll position.
    void Fill(const std::vector<int>& cards);
    void Add(const std::vector<int>& cards);
    void Add(int card) { Add(std::vector{card}); }
    void Insert(int card, int index);
    void Clear();

    /// In the order of the list, including the cards that the filter hides.
    const std::vector<Card>& Items() const { return m_Items; }
    const Card& operator[](int index) const { return m_Items.at(std::size_t(index)); }
    int Count() const { return int(m_Items.size()); }
    /// Throws when the list lacks the card.
    const Card& GetItem(int id) const;
    /// The first that matches, or none.
    template <class Match>
    Card Find(Match match) const
    {
        const auto card = std::ranges::find_if(m_Items, [&](const Card& one) { return match(*one); });
        return card == m_Items.end() ? nullptr : *card;
    }
    /// The cell that shows the card now, or none.
    DigitalCardItem* CellOf(const DigitalCardItemViewModel& card) const;

    const DigitalCardFilter& Filter() const { return m_Filter; }
    void SetFilter(const DigitalCardFilter& filter);
    DigitalCardSort Sort() const { return m_Sort; }
    void SetSort(DigitalCardSort sort);
    /// The filter, sort and back-to-top buttons.
    std::array<BaseButton*, 3> FilterSortBttButtons() const { return m_Buttons->All(); }

    void DisableDrag(bool disable) { SetVertical(!disable); }

signals:
    void activeItemsChanged();

protected:
    void OnCreated() override;
    /// The index is enough: `DigitalCardItem` itself drops a press when it changes to another card.
    std::int64_t IdOf(int index) const override { return index; }
    void UpdateViewsHolder(const ViewHolder& holder) override;

private:
    bool FindsNothing() const { return m_ActiveItems.empty() && !m_Items.empty(); }
    Card MakeCard(int id);
    void ApplyFilter();
    void ApplySort();
    void UpdateActiveItems();

    CardListButtons* m_Buttons = nullptr;
    DigitalCardFilter m_Filter = DigitalCardFilter::Default;
    DigitalCardSort m_Sort;
    std::vector<Card> m_Items;
    /// The same in the order in which they were added.
    std::vector<Card> m_Added;
    /// Those that the filter admits: what the grid shows.
    std::vector<Card> m_ActiveItems;
};

}
