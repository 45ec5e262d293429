/*
 * Declares the view that shows a VIP level's name and its club, battle and daily rewards. The
 * template supplies the three reward displays, and the level data comes through Bind.
 */
#pragma once

#include "Progression/Roads/RoadLevelRewardBoostInfo.h"
#include "Progression/Roads/RoadLevelViewBase.h"

namespace OlvexApp {

/// A VIP level at its place on the road.
class VipRoadLevelView : public RoadLevelViewBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name READ Name NOTIFY bound)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* clubRewardInfo MEMBER m_ClubRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* battleRewardInfo MEMBER m_BattleRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* dailyRewardInfo MEMBER m_DailyRewardInfo)

public:
    // Does nothing while no level has been bound.
    Q_INVOKABLE void ShowInfo() const;
    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override;
    // The level must not be null, since its rewards are read at once.
    void UpdateView(int number, std::shared_ptr<VipLevelDTO> level, int userLevel);

private:
    QString Name() const { return VipLevelName(Number()); }

    RoadLevelRewardBoostInfo* m_ClubRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_BattleRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_DailyRewardInfo = nullptr;
    // Shared with the road's data, and empty until the first UpdateView.
    std::shared_ptr<VipLevelDTO> m_Data;
};

}
