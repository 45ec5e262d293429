#include "Progression/Roads/ArenaInfoPopup.h"

#include "Manager/UIManager.h"
#include "Progression/Roads/LevelName.h"

namespace OlvexApp {

void ArenaInfoPopup::Open(int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                          const OrderedMap<EResourceType, int>& battleReward, bool seasonReset)
{
    auto* const popup = UIManager::Instance()->OpenPopup<ArenaInfoPopup>();
    if (!popup) return;
    popup->m_SeasonReset = seasonReset;
    popup->UpdateView(ArenaName(levelNumber), levelNumber, idleReward, battleReward);
}

}
