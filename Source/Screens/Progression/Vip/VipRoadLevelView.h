#pragma once

#include "Progression/Roads/RoadLevelRewardBoostInfo.h"
#include "Progression/Roads/RoadProgressItemBase.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// A VIP level at its place on the road.
class VipRoadLevelView : public RoadProgressItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int number MEMBER m_Number NOTIFY bound)
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY bound)
    /// Of what the boxes tell.
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY bound)
    Q_PROPERTY(int score READ Score NOTIFY bound)
    /// The player's own level, or one that is still ahead.
    Q_PROPERTY(bool isCurrent READ IsCurrent NOTIFY bound)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY bound)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* clubRewardInfo MEMBER m_ClubRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* battleRewardInfo MEMBER m_BattleRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* dailyRewardInfo MEMBER m_DailyRewardInfo)
    Q_PROPERTY(OlvexApp::BaseButton* infoButton MEMBER m_InfoButton)

public:
    using RoadProgressItemBase::RoadProgressItemBase;

    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override;
    void UpdateView(int number, std::shared_ptr<VipLevelDTO> level, int userLevel);

signals:
    void bound();

protected:
    void OnCreated() override;

private:
    int Score() const { return m_Data ? m_Data->StartScore : 0; }
    bool IsCurrent() const { return m_Data && m_UserLevel == m_Data->No; }
    bool IsLocked() const { return m_Data && m_UserLevel < m_Data->No; }

    int m_Number = 0;
    QString m_Name;
    QString m_LevelName;
    RoadLevelRewardBoostInfo* m_ClubRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_BattleRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_DailyRewardInfo = nullptr;
    BaseButton* m_InfoButton = nullptr;
    std::shared_ptr<VipLevelDTO> m_Data;
    int m_UserLevel = 0;
};

}
