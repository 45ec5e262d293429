#pragma once

#include "Progression/Roads/LevelInfoPopup.h"

namespace OlvexApp {

class ArenaInfoPopup : public LevelInfoPopup
{
    Q_OBJECT
    QML_ELEMENT
    /// Players who have reached this arena never fall below it.
    Q_PROPERTY(bool seasonReset MEMBER m_SeasonReset NOTIFY filled)

public:
    static void Open(int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                     const OrderedMap<EResourceType, int>& battleReward, bool seasonReset);

private:
    bool m_SeasonReset = false;
};

}
