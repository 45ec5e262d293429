/*
 * Fills an arena's row on the road. `Bind` unpacks the road item for `UpdateView`, which does the
 * work.
 */
#include "Progression/Roads/TrophyRoadArenaView.h"

#include "Progression/Roads/ArenaInfoPopup.h"
#include "Progression/Roads/Stadiums.h"

namespace OlvexApp {

void TrophyRoadArenaView::ShowInfo() const
{
    if (m_Data) ArenaInfoPopup::Open(Number(), m_Data->ClubFund, m_Data->Battle, m_Data->IsCheckpoint);
}

void TrophyRoadArenaView::Bind(const std::shared_ptr<IRoadItemViewModel>& item)
{
    const auto& arena = static_cast<const TrophyRoadLevelViewModel&>(*item);
    UpdateView(arena.Number, arena.LevelData, arena.UserLevel);
}

void TrophyRoadArenaView::UpdateView(int number, std::shared_ptr<TrophyLevelDTO> level, int userLevel)
{
    m_Data = std::move(level);
    m_BattleRewardInfo->ShowSummary(m_Data->Battle);
    m_ClubRewardInfo->ShowSummary(m_Data->ClubFund);
    // Comes last because it emits `bound`, upon which the template reads properties that depend on
    // `m_Data`. For user level 5 and arena 7, the lead is -2 and the arena shows as locked.
    ShowLevel(number, m_Data->StartScore, userLevel - m_Data->No);
}

int TrophyRoadArenaView::Stadium() const { return Stadiums::Of(Number()); }

QString TrophyRoadArenaView::ArenaName() const
{
    return m_Data ? OlvexApp::ArenaName(m_Data->No) : QString();
}

QString TrophyRoadArenaView::ArenaNumber() const { return OlvexApp::ArenaNumber(Number()); }

}
