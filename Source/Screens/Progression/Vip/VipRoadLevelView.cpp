#include "Progression/Vip/VipRoadLevelView.h"

#include "Progression/Roads/LevelName.h"
#include "Progression/Vip/VipLevelInfoPopup.h"

namespace OlvexApp {

void VipRoadLevelView::OnCreated()
{
    const auto tell = [this](BaseButton*) {
        if (m_Data) VipLevelInfoPopup::Open(m_Number, m_Data->ClubFund, m_Data->Battle);
    };
    m_InfoButton->OnClick.Add({this, tell});
}

void VipRoadLevelView::Bind(const std::shared_ptr<IRoadItemViewModel>& item)
{
    const auto& level = static_cast<const VipRoadLevelViewModel&>(*item);
    UpdateView(level.Number, level.LevelData, level.UserLevel);
}

void VipRoadLevelView::UpdateView(int number, std::shared_ptr<VipLevelDTO> level, int userLevel)
{
    m_Number = number;
    m_Name = StringHelper::TranslateTemplate(StringIds::Vip::VipLevelName,
                                             {{StringIds::Params::Number, QString::number(number)}});
    m_LevelName = LevelName(number);
    m_Data = std::move(level);
    m_UserLevel = userLevel;
    m_BattleRewardInfo->ShowSummary(m_Data->Battle);
    m_DailyRewardInfo->ShowSummary(m_Data->DailyReward);
    m_ClubRewardInfo->ShowSummary(m_Data->ClubFund);
    emit bound();
}

}
