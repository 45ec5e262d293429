/*
 * Offers an arena's data to the template as properties computed when they are read. They come from
 * the stored level and from the number kept in the base class, and they notify through the base's
 * `bound`, so a new level must be stored before that signal.
 */
#pragma once

#include "Progression/Roads/RoadLevelRewardBoostInfo.h"
#include "Progression/Roads/RoadLevelViewBase.h"

namespace OlvexApp {

/// An arena at its place on the trophy road.
class TrophyRoadArenaView : public RoadLevelViewBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stadium READ Stadium NOTIFY bound)
    Q_PROPERTY(QString arenaName READ ArenaName NOTIFY bound)
    Q_PROPERTY(QString arenaNumber READ ArenaNumber NOTIFY bound)
    /// Players who have reached this arena never fall below it.
    Q_PROPERTY(bool isCheckpoint READ IsCheckpoint NOTIFY bound)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* clubRewardInfo MEMBER m_ClubRewardInfo)
    Q_PROPERTY(OlvexApp::RoadLevelRewardBoostInfo* battleRewardInfo MEMBER m_BattleRewardInfo)

public:
    Q_INVOKABLE void ShowInfo() const;
    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override;
    void UpdateView(int number, std::shared_ptr<TrophyLevelDTO> level, int userLevel);

private:
    int Stadium() const;
    QString ArenaName() const;
    QString ArenaNumber() const;
    bool IsCheckpoint() const { return m_Data && m_Data->IsCheckpoint; }

    // The template sets both boxes. `UpdateView` uses them without a check, so they have to be
    // there before the first bind.
    RoadLevelRewardBoostInfo* m_ClubRewardInfo = nullptr;
    RoadLevelRewardBoostInfo* m_BattleRewardInfo = nullptr;
    // Null until the first `UpdateView`. Until then, the name is empty and `ShowInfo` does
    // nothing.
    std::shared_ptr<TrophyLevelDTO> m_Data;
};

}
