#include "Progression/Profile/LevelRoadView.h"

#include "Analytics/Analytics.h"
#include "CollectionHelper.h"
#include "Progression/Profile/LevelRoadLevelView.h"
#include "Scene.h"

namespace OlvexApp {

void LevelRoadView::OnCreated()
{
    RoadViewBase::OnCreated();
    OnScroll.Add({this, &LevelRoadView::UpdateNextFeatureButton});
    connect(this, &RoadView::updated, this, &LevelRoadView::UpdateNextFeatureButton);
}

/// The road may have changed while the view was hidden.
void LevelRoadView::OnEnabled()
{
    RoadViewBase::OnEnabled();
    UpdateNextFeatureButton();
}

RecyclingRoadItemCollectionView::RoadItems LevelRoadView::InitializeRoadItems(RoadItems items) const
{
    std::erase_if(items, [](const auto& item) { return IsReward(*item); });
    return items;
}

double LevelRoadView::HeightOf(const IRoadItemViewModel& item) const
{
    const auto& level = static_cast<const UserLevelRoadLevelViewModel&>(item);
    constexpr int inRow = LevelRoadLevelView::PacksInRow();
    const int rowsOfPacks = (int(level.LevelData->CardSets.size()) + inRow - 1) / inRow;
    return RoadViewBase::HeightOf(item) + double(level.Rewards.size()) * m_LevelRewardHeight +
           rowsOfPacks * m_LevelPacksHeight;
}

int LevelRoadView::GetFirstClaimableRewardItemIndex() const
{
    const auto isClaimable = [](const auto& reward) {
        return reward->Data->Status == ERewardStatus::Claimable;
    };
    return CollectionHelper::FindIndex(Items(), [=](const auto& item) {
        return std::ranges::any_of(static_cast<const UserLevelRoadLevelViewModel&>(*item).Rewards,
                                   isClaimable);
    });
}

void LevelRoadView::UpdateNextFeatureButton()
{
    const int highest = HighestInSight();
    if (highest < 0) return SetActive(m_NextFeatureButton, false);
    m_NextFeatureItemIndex = CollectionHelper::FindIndex(Items(), highest, [](const auto& item) {
        const UserLevelDTO& level = *static_cast<const UserLevelRoadLevelViewModel&>(*item).LevelData;
        return level.Resource != EResourceType::NotSet || !level.CardSets.empty();
    });
    SetActive(m_NextFeatureButton, m_NextFeatureItemIndex >= 0);
}

void LevelRoadView::JumpToNextFeature()
{
    if (m_NextFeatureItemIndex < 0) return;
    ScrollToItem(m_NextFeatureItemIndex, 0.7, 1);
    Analytics::DesignEvent("Menu:Profile:Level Road:New Packs");
}

}
