/*
 * Shows how far the player has come on the trophy road and which reward is next. `Init` supplies
 * the shared state, and changed trophies, claimed trophy rewards, new player levels and syncs all
 * lead to `UpdateRewardIndicator`, which picks the reward anew. A new reward enlarges the
 * indicator, which shrinks after five seconds unless there is something to claim. Whatever reads
 * the road's progress needs `Init` to have run.
 */
#include "Home/TrophyRoadPreview.h"

#include "DeferredCall.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/RewardLib.h"
#include "EventHub.h"
#include "Manager/RedrawOnSync.h"
#include "Progression/Roads/LevelName.h"
#include "Progression/Roads/Stadiums.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

void TrophyRoadPreview::OnCreated()
{
    EventHub<RewardClaimedEvent>::Subscribe({this, &TrophyRoadPreview::OnRewardClaimed});
    EventHub<RoadLevelChangedEvent>::Subscribe({this, &TrophyRoadPreview::OnRoadLevelChanged});
    RedrawOnSync(this, &TrophyRoadPreview::UpdateRewardIndicator);
}

void TrophyRoadPreview::Init(std::shared_ptr<EconomyBarState> state)
{
    m_State = std::move(state);
    m_State->ScoreChanged.Add({this, &TrophyRoadPreview::OnScoreChanged});
    UpdateRewardIndicator();
}

void TrophyRoadPreview::OnScoreChanged(EScoreElement type, int)
{
    if (type == EScoreElement::Trophy) UpdateRewardIndicator();
}

void TrophyRoadPreview::OnRewardClaimed(const RewardClaimedEvent& event)
{
    if (event.Road == ERoadType::Trophy) UpdateRewardIndicator();
}

/// A new level of the player unlocks rewards.
void TrophyRoadPreview::OnRoadLevelChanged(const RoadLevelChangedEvent& event)
{
    if (event.RoadType == ERoadType::Level) UpdateRewardIndicator();
}

QString TrophyRoadPreview::ArenaName() const { return OlvexApp::ArenaName(Arena()); }

int TrophyRoadPreview::Stadium() const { return Stadiums::Of(Arena()); }

// The share of the current level that `score` has covered, from 0 to 1. From 100 to 200, a score
// of 150 gives 0.5 and one of 230 is clamped to 1.
double TrophyRoadPreview::ProgressOf(int score) const
{
    const RoadDTO<TrophyLevelDTO>& road = *m_State->TrophyRoad;
    const auto level = EconomyExtensions::GetUserLevelDTO(road);
    if (!level) return 0;
    const int start = level->StartScore;
    // The last level ends at the road's last score instead of its own end.
    const int end = level == road.Levels.back() ? road.LastRoadScore() : level->EndScore;
    // A level without length would divide by zero.
    return start == end ? 0 : std::clamp((score - start) / double(end - start), 0.0, 1.0);
}

// The next reward

static std::shared_ptr<RewardDTO> NextReward(const IRoadDTO& road)
{
    // A copy, so that sorting leaves the road's own order alone.
    std::vector<std::shared_ptr<RewardDTO>> rewards = road.Rewards;
    std::ranges::stable_sort(rewards, {}, &RewardDTO::Score);
    const auto first = [&](auto&& condition) {
        const auto found = std::ranges::find_if(rewards, condition);
        return found == rewards.end() ? nullptr : *found;
    };
    // What can be claimed goes first, even far below the current score. With 250 trophies, a
    // claimable reward at 100 comes before a locked one at 300; once it is claimed, the one at 300
    // is next.
    if (auto claimable = first([](const auto& reward) { return reward->Status == ERewardStatus::Claimable; }))
        return claimable;
    // Rewards that are not yet claimable count only from the current score on. Null when none is
    // left.
    return first([&](const auto& reward) {
        const bool isComing =
            reward->Status == ERewardStatus::Locked || reward->Status == ERewardStatus::Unlocked;
        return isComing && reward->Score >= road.UserCurrentScore;
    });
}

void TrophyRoadPreview::UpdateRewardIndicator()
{
    // A sync or an event can come before `Init`.
    if (!m_State) return;
    // Every update cancels the running countdown, and a new one of five seconds begins below if it
    // is still needed.
    m_MinimizeRoutine.Stop();
    m_Reward = NextReward(*m_State->TrophyRoad);
    // Objects are compared, not their contents, so a reward that a sync has replaced with a new
    // object counts as new. Without a reward, `m_LastReward` keeps its value.
    if (m_Reward && std::exchange(m_LastReward, m_Reward) != m_Reward) SetIndicatorMinimized(false);
    // Ends when the widget is hidden. `OnEnabled` begins it again.
    if (m_Reward && !IsClaimable() && !m_IndicatorIsMin && IsActive())
        m_MinimizeRoutine = DeferredCall::Delayed(this, 5.0, [this] { SetIndicatorMinimized(true); });
    emit changed();
}

QString TrophyRoadPreview::RewardIcon() const
{
    // Without a reward, or with a type that the library doesn't list, the icon is empty.
    const RewardLib::Item* const item = m_Reward ? RewardLib::Get().GetRewardInfo(m_Reward->Type) : nullptr;
    return item ? item->Icon : QString();
}

bool TrophyRoadPreview::IsClaimable() const
{
    return m_Reward && m_Reward->Status == ERewardStatus::Claimable;
}

QString TrophyRoadPreview::RewardText() const
{
    return StringHelper::Translate(IsClaimable() ? QStringLiteral("lbl_claim") : QStringLiteral("lbl_next"));
}

void TrophyRoadPreview::SetIndicatorMinimized(bool minimized)
{
    // Does nothing if the size stays the same, so repeated updates don't start the animation
    // again.
    if (std::exchange(m_IndicatorIsMin, minimized) == minimized) return;
    // Both triggers are cleared first, so that an earlier one still pending can't undo the new
    // one.
    m_IndicatorAnimator->ResetTrigger(QStringLiteral("Max"));
    m_IndicatorAnimator->ResetTrigger(QStringLiteral("Min"));
    m_IndicatorAnimator->SetTrigger(minimized ? QStringLiteral("Min") : QStringLiteral("Max"));
}

void TrophyRoadPreview::OnEnabled()
{
    // A hidden animator starts again with its first state.
    if (m_IndicatorIsMin) m_IndicatorAnimator->Play(QStringLiteral("Min"), 1);
    UpdateRewardIndicator();
}

}
