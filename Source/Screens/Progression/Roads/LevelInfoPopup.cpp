#include "Progression/Roads/LevelInfoPopup.h"

#include "Progression/Roads/LevelName.h"

namespace OlvexApp {

void LevelInfoPopup::UpdateView(const QString& name, int levelNumber,
                                const RoadLevelRewardBoostInfo::Rates& idleReward,
                                const OrderedMap<EResourceType, int>& battleReward)
{
    m_Name = name;
    m_LevelName = LevelName(levelNumber);
    m_IdleRewardInfo->ShowAll(idleReward);
    m_BattleRewardInfo->ShowAll(battleReward);
    emit filled();
}

}
