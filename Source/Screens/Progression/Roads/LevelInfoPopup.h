#pragma once

#include "Manager/Popup.h"
#include "Progression/Roads/RoadLevelRewardBoostInfo.h"

namespace OlvexApp {

/// All that an arena or a VIP level pays.
class LevelInfoPopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY filled)
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY filled)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* idleRewardInfo MEMBER m_IdleRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* battleRewardInfo MEMBER m_BattleRewardInfo)

public:
signals:
    void filled();

protected:
    void UpdateView(const QString& name, int levelNumber, const RoadLevelRewardBoostInfo::Rates& idleReward,
                    const OrderedMap<EResourceType, int>& battleReward);

private:
    QString m_Name;
    QString m_LevelName;
    RoadLevelRewardBoostInfo* m_IdleRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_BattleRewardInfo = nullptr;
};

}
