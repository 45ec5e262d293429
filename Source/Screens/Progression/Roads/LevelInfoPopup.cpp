#include "Progression/Roads/LevelInfoPopup.h"

#include "Progression/Roads/LevelName.h"

namespace OlvexApp {

void LevelInfoPopup::UpdateView(int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                                const OrderedMap<EResourceType, int>& battleReward)
{
    m_LevelName = LevelName(levelNumber);
    m_IdleRewardInfo->ShowAll(idleReward);
    m_BattleRewardInfo->ShowAll(battleReward);
    emit filled();
}

}
