/*
 * Lays out a road whose first item is at the bottom, although the base class counts its rows from
 * the top. Overrides that get a row look its item up through the reversed index, and the scrolling
 * methods turn an item index into a row before they call the base class. If no height changes, an
 * update only fills the rows anew. Otherwise the list is reset and then moved so that what was in
 * sight stays put.
 */
#include "Progression/Roads/RecyclingRoadItemCollectionView.h"

namespace OlvexApp {

bool RecyclingRoadItemCollectionView::IsReward(const IRoadItemViewModel& item)
{
    return dynamic_cast<const RewardViewModel*>(&item) != nullptr;
}

bool RecyclingRoadItemCollectionView::IsSmall(const IRoadItemViewModel& item) const
{
    const auto* const reward = dynamic_cast<const RewardViewModel*>(&item);
    return m_SmallRewardTemplate && reward && reward->IsSmall();
}

double RecyclingRoadItemCollectionView::HeightOf(const IRoadItemViewModel& item) const
{
    return !IsReward(item) ? m_LevelHeight : IsSmall(item) ? m_SmallRewardHeight : m_RewardHeight;
}

QQmlComponent* RecyclingRoadItemCollectionView::TemplateOf(int row) const
{
    const IRoadItemViewModel& item = *ItemIn(row);
    return !IsReward(item) ? m_LevelTemplate : IsSmall(item) ? m_SmallRewardTemplate : m_RewardTemplate;
}

double RecyclingRoadItemCollectionView::SizeOf(int row) const { return HeightOf(*ItemIn(row)); }

std::int64_t RecyclingRoadItemCollectionView::IdOf(int row) const
{
    const auto* const reward = dynamic_cast<const RewardViewModel*>(ItemIn(row).get());
    return reward ? reward->Data->Id : ItemIn(row)->Score();
}

void RecyclingRoadItemCollectionView::UpdateViewsHolder(const ViewHolder& holder)
{
    holder.View->Bind(ItemIn(holder.ItemIndex));
}

double RecyclingRoadItemCollectionView::GetItemToContentEndInset(int itemIndex, double pivot) const
{
    return RecyclingView::GetItemToContentEndInset(GetReversedIndex(itemIndex), pivot);
}

void RecyclingRoadItemCollectionView::SmoothScrollTo(int itemIndex, double seconds,
                                                     double normalizedOffsetFromViewportStart,
                                                     double normalizedPositionOfItemPivotToUse)
{
    RecyclingView::SmoothScrollTo(GetReversedIndex(itemIndex), seconds, normalizedOffsetFromViewportStart,
                                  normalizedPositionOfItemPivotToUse);
}

int RecyclingRoadItemCollectionView::HighestInSight() const
{
    // The front entry is the topmost row, and so the item with the highest index.
    return ItemsInSight().empty() ? -1 : GetReversedIndex(ItemsInSight().front().Index);
}

/// Whether these items are as many and as high as the current ones.
bool RecyclingRoadItemCollectionView::FitsInto(const RoadItems& items) const
{
    const auto height = [this](const auto& item) { return HeightOf(*item); };
    return std::ranges::equal(items, m_Items, {}, height, height);
}

void RecyclingRoadItemCollectionView::UpdateViewModels(RoadItems items)
{
    if (FitsInto(items)) {
        m_Items = std::move(items);
        return RebindItems();
    }
    // Has to be noted before `m_Items` changes, since `ItemIn` looks rows up in the current items.
    // The place is the row's top edge, measured from the view.
    std::vector<std::pair<std::shared_ptr<IRoadItemViewModel>, double>> seen;
    for (const Item& item : ItemsInSight())
        seen.emplace_back(ItemIn(item.Index), item.Object->y() + Content()->y());
    m_Items = std::move(items);
    ResetItems(int(m_Items.size()), true);
    // The first of these items that still exists decides the position.
    for (const auto& [old, place] : seen) {
        const auto isIt = [&old = old](const auto& item) { return item->IsSame(*old); };
        const auto found = std::ranges::find_if(m_Items, isIt);
        if (found == m_Items.end()) continue;
        // The inset is the height of the item's top above the content's lower end. With a content
        // height of 1000, an inset of 300 and a place of 50, y becomes -650, which puts the top at
        // 700 - 650 = 50 again.
        const double inset = GetItemToContentEndInset(int(found - m_Items.begin()));
        return Content()->setY(place - Content()->height() + inset);
    }
}

}
