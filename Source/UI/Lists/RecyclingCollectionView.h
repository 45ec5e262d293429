#pragma once

#include "Lists/RecyclingView.h"
#include "SceneSearch.h"

namespace OlvexApp {

/// A visible item, and the view that shows it now.
template <class TView>
struct RecyclingCollectionItemViewHolder
{
    int ItemIndex;
    TView* View;
};

/// A list of any length. Templates need a class of their own for it, which fills the views:
///
///     class LeaderboardView : public RecyclingCollectionView<LeaderboardItemView>
///
/// Short lists are a `CollectionView`.
template <class TView>
class RecyclingCollectionView : public RecyclingView
{
public:
    using ViewHolder = RecyclingCollectionItemViewHolder<TView>;
    using RecyclingView::RecyclingView;

    /// In order.
    std::vector<ViewHolder> VisibleItems() const
    {
        std::vector<ViewHolder> holders;
        for (const Item& item : ItemsInSight())
            holders.push_back({item.Index, FindComponent<TView>(item.Object)});
        return holders;
    }

protected:
    virtual void UpdateViewsHolder(const ViewHolder& holder) = 0;

private:
    void Bind(int index, QQuickItem* object) final
    {
        UpdateViewsHolder({index, FindComponent<TView>(object)});
    }
};

/// The same with several `columns`.
template <class TView>
using RecyclingGridCollectionView = RecyclingCollectionView<TView>;
template <class TView>
using RecyclingCollectionCellItemViewHolder = RecyclingCollectionItemViewHolder<TView>;

}
