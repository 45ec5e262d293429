/*
 * Opens the level details with a VIP name as their title. If the manager gives no popup, nothing
 * is filled and no analytics event is sent.
 */
#include "Progression/Vip/VipLevelInfoPopup.h"

#include "Analytics/Analytics.h"
#include "Manager/UIManager.h"
#include "Progression/Roads/LevelName.h"

namespace OlvexApp {

void VipLevelInfoPopup::Open(int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                             const OrderedMap<EResourceType, int>& battleReward)
{
    auto* const popup = UIManager::Instance()->OpenPopup<VipLevelInfoPopup>();
    if (!popup) return;
    popup->UpdateView(VipLevelName(levelNumber), levelNumber, idleReward, battleReward);
    Analytics::DesignEvent("Menu:Album:VIP Roads:Info");
}

}
