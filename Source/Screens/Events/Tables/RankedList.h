#pragma once

#include "Layout/MiscHelper.h"
#include "Lists/RecyclingCollectionView.h"

#include <memory>

namespace OlvexApp {

/// A list of players in the order of their ranks.
template <class TRow, class TEntry>
class RankedList : public RecyclingCollectionView<TRow>
{
public:
    using Entries = std::vector<std::shared_ptr<TEntry>>;

    /// With `isAnother`, the list starts at its top. Otherwise it keeps its position.
    void Init(Entries items, bool isAnother = true)
    {
        const auto isSame = [](const auto& one, const auto& other) {
            return one && other ? *one == *other : one == other;
        };
        if (!isAnother && !items.empty() && std::ranges::equal(items, m_Items, isSame)) return;
        m_Items = std::move(items);
        if (m_EmptyStateUI) SetActive(m_EmptyStateUI, m_Items.empty());
        // An empty list isn't reset: its old rows are hidden instead.
        this->Content()->setOpacity(m_Items.empty() ? 0 : 1);
        if (m_Items.empty()) return;
        this->ResetItems(int(m_Items.size()));
        if (isAnother) MiscHelper::SetNormalizedVerticalPosWithDelay(this, 1, 1);
    }

protected:
    const Entries& Items() const { return m_Items; }

    QQuickItem* m_EmptyStateUI = nullptr;

private:
    std::int64_t IdOf(int index) const override
    {
        const auto& entry = m_Items[std::size_t(index)];
        return entry ? entry->UserId : 0;
    }
    void UpdateViewsHolder(const RecyclingCollectionItemViewHolder<TRow>& holder) override
    {
        const auto index = std::size_t(holder.ItemIndex);
        if (index < m_Items.size() && m_Items[index]) holder.View->Init(*m_Items[index]);
    }

    Entries m_Items;
};

}
