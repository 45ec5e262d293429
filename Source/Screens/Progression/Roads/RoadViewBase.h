#pragma once

#include "Progression/Roads/RoadView.h"

namespace OlvexApp {

/// A road with all its levels and rewards. Templates need a class of their own for it:
///
///     class TrophyRoadView : public RoadViewBase<TrophyLevelDTO>
template <class TLevelDTO>
class RoadViewBase : public RoadView
{
public:
    using Road = std::shared_ptr<RoadDTO<TLevelDTO>>;

    /// Null before the first `UpdateView`.
    const Road& Data() const { return m_Data; }

    /// Newer data of the same road doesn't move the rows that the player sees.
    void UpdateView(Road data)
    {
        const bool hasNewLevel = NoticeNewLevel();
        if (data == m_Data) {
            if (hasNewLevel) RebindItems();
            return;
        }
        m_Data = std::move(data);
        RoadItems items;
        for (int i = 0; i < int(m_Data->Levels.size()); ++i) {
            const auto level = std::make_shared<RoadLevelViewModel<TLevelDTO>>();
            level->Number = GetLevelNumberFromIndex(i);
            level->LevelData = m_Data->Levels[std::size_t(i)];
            level->UserLevel = m_Data->UserLevel;
            level->Rewards = RewardsOf(*m_Data, *level->LevelData);
            items.push_back(level);
            items.insert(items.end(), level->Rewards.begin(), level->Rewards.end());
        }
        Show(m_Data, InitializeRoadItems(std::move(items)));
    }

protected:
    virtual int GetLevelNumberFromIndex(int index) const { return index + 1; }
    /// Chooses what the list shows from all levels and rewards.
    virtual RoadItems InitializeRoadItems(RoadItems items) const { return items; }

private:
    Road m_Data;
};

}
