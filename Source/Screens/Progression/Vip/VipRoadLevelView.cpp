/*
 * Fills one VIP level on the road from its view model and opens its details on request. Bind
 * unpacks the model, and UpdateView keeps the level data that ShowInfo reads later.
 */
#include "Progression/Vip/VipRoadLevelView.h"

#include "Progression/Vip/VipLevelInfoPopup.h"

namespace OlvexApp {

void VipRoadLevelView::ShowInfo() const
{
    if (m_Data) VipLevelInfoPopup::Open(Number(), m_Data->ClubFund, m_Data->Battle);
}

void VipRoadLevelView::Bind(const std::shared_ptr<IRoadItemViewModel>& item)
{
    // The cast isn't checked, so the road must hand this view VIP level models.
    const auto& level = static_cast<const VipRoadLevelViewModel&>(*item);
    UpdateView(level.Number, level.LevelData, level.UserLevel);
}

void VipRoadLevelView::UpdateView(int number, std::shared_ptr<VipLevelDTO> level, int userLevel)
{
    m_Data = std::move(level);
    m_BattleRewardInfo->ShowSummary(m_Data->Battle);
    m_DailyRewardInfo->ShowSummary(m_Data->DailyReward);
    m_ClubRewardInfo->ShowSummary(m_Data->ClubFund);
    // The last argument is the player's distance from this level: at user level 5, level 3 gets 2,
    // level 5 gets 0 and level 7 gets -2.
    ShowLevel(number, m_Data->StartScore, userLevel - m_Data->No);
}

}
