#pragma once

#include "Progression/Roads/RoadLevelRewardBoostInfo.h"
#include "Progression/Roads/RoadProgressItemBase.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// An arena at its place on the trophy road.
class TrophyRoadArenaView : public RoadProgressItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stadium READ Stadium NOTIFY bound)
    Q_PROPERTY(QString arenaName READ ArenaName NOTIFY bound)
    Q_PROPERTY(QString arenaNumber READ ArenaNumber NOTIFY bound)
    /// Of what the boxes tell.
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY bound)
    Q_PROPERTY(int score READ Score NOTIFY bound)
    /// Whoever has come this far stays here when the season ends.
    Q_PROPERTY(bool isCheckpoint READ IsCheckpoint NOTIFY bound)
    /// The player's own arena, or one that is still ahead.
    Q_PROPERTY(bool isCurrent READ IsCurrent NOTIFY bound)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY bound)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* clubRewardInfo MEMBER m_ClubRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* battleRewardInfo MEMBER m_BattleRewardInfo)
    Q_PROPERTY(OlvexApp::BaseButton* infoButton MEMBER m_InfoButton)

public:
    using RoadProgressItemBase::RoadProgressItemBase;

    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override;
    void UpdateView(int number, std::shared_ptr<TrophyLevelDTO> level, int userLevel);

signals:
    void bound();

protected:
    void OnCreated() override;

private:
    int Stadium() const;
    QString ArenaName() const;
    QString ArenaNumber() const;
    int Score() const { return m_Data ? m_Data->StartScore : 0; }
    bool IsCheckpoint() const { return m_Data && m_Data->IsCheckpoint; }
    bool IsCurrent() const { return m_Data && m_UserLevel == m_Data->No; }
    bool IsLocked() const { return m_Data && m_UserLevel < m_Data->No; }

    RoadLevelRewardBoostInfo* m_ClubRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_BattleRewardInfo = nullptr;
    BaseButton* m_InfoButton = nullptr;
    std::shared_ptr<TrophyLevelDTO> m_Data;
    int m_Number = 0;
    QString m_LevelName;
    int m_UserLevel = 0;
};

}
