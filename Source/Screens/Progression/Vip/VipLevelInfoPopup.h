/*
 * Gives the shared level popup a static entry point that takes VIP numbers and rewards.
 */
#pragma once

#include "Progression/Roads/LevelInfoPopup.h"

namespace OlvexApp {

class VipLevelInfoPopup : public LevelInfoPopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static void Open(int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                     const OrderedMap<EResourceType, int>& battleReward);
};

}
