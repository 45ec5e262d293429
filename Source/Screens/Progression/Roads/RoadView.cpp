/*
 * Keeps a road's items, progress bars and scrolling in step. `Show` stores the road and its upper
 * score bound and replaces the items before it emits `updated`, because the bars are computed from
 * all three. Scores are turned into heights above the content's lower end, and the scroll methods
 * end in `ScrollToHeight`, which takes such a height.
 */
#include "Progression/Roads/RoadView.h"

#include "Account/UserProfile.h"
#include "CollectionHelper.h"

namespace OlvexApp {

RewardViewModels RoadView::RewardsOf(const IRoadDTO& road, const LevelDTO& level)
{
    RewardViewModels rewards;
    for (const auto& reward : road.Rewards) {
        // The end is exclusive: with levels from 0 to 200 and from 200 to 400, a reward at 200
        // belongs to the second only.
        if (reward->Score < level.StartScore || reward->Score >= level.EndScore) continue;
        const auto& item = rewards.emplace_back(std::make_shared<RewardViewModel>(reward));
        item->ScoreUnlocked = road.UserMaximumScore >= reward->Score;
        item->Clicked.Add({this, [this](RewardView* view) { RewardClicked.Raise(view); }});
    }
    std::ranges::stable_sort(rewards, {}, &RewardViewModel::Score);
    return rewards;
}

void RoadView::Show(std::shared_ptr<IRoadDTO> road, RoadItems items)
{
    const bool isFirst = !std::exchange(m_Road, std::move(road));
    const int margin = m_Road->UpperMargin > 0 ? m_Road->UpperMargin : 400;
    m_UpperBound = margin + m_Road->LastRoadScore();
    // Done only once, as it adds to the present padding, which would otherwise grow with each
    // update. A margin of 400 adds the height of two default items with their spacing.
    if (isFirst) SetTopPadding(TopPadding() + int(margin / 200. * (DefaultItemSize() + Spacing())));
    UpdateViewModels(std::move(items));
    if (isFirst) ForceSetNormalizedPosition(0);
    emit updated();
}

bool RoadView::NoticeNewLevel()
{
    const auto player = UserProfile::Current();
    const int level = player ? player->Economy->LevelRoad->UserLevel : 0;
    return std::exchange(m_PlayerLevel, level) != level;
}

int RoadView::GetFirstClaimableRewardItemIndex() const
{
    return CollectionHelper::FindIndex(Items(), [](const auto& item) {
        const auto* const reward = dynamic_cast<const RewardViewModel*>(item.get());
        return reward && reward->Data->Status == ERewardStatus::Claimable;
    });
}

// The bars

double RoadView::ScorePositionOf(int itemIndex) const
{
    if (IsReward(*Items()[std::size_t(itemIndex)])) return GetItemToContentEndInset(itemIndex, 0.5);
    return GetItemToContentEndInset(itemIndex, 1) + m_LevelScorePosition;
}

double RoadView::ProgressOf(int score) const
{
    // Relies on the items being in the order of their scores.
    const auto isBeyond = [score](const auto& item) { return item->Score() > score; };
    const auto next = std::ranges::find_if(Items(), isBeyond);
    // A level that was reached is filled as a whole.
    double start = 0, end = Content()->height();
    int startScore = 0, endScore = m_UpperBound;
    if (next != Items().begin()) {
        const auto previous = next - 1;
        start = GetItemToContentEndInset(int(previous - Items().begin()), IsReward(**previous) ? 0.5 : 0);
        startScore = (*previous)->Score();
    }
    if (next != Items().end()) {
        end = ScorePositionOf(int(next - Items().begin()));
        endScore = (*next)->Score();
    }
    // Keeps the division below from dividing by zero.
    if (startScore == endScore) return start;
    // If the scores 100 and 200 lie at the heights 300 and 500, a score of 150 gives 400. The
    // clamp keeps a score above the upper bound from leading past the end.
    return start + std::clamp((score - startScore) / double(endScore - startScore), 0.0, 1.0) * (end - start);
}

// Scrolling

/// Scrolls until the point at `height` above the road's lower end lies at `viewShare` of the view's height.
void RoadView::ScrollToHeight(double height, double viewShare)
{
    if (Items().empty() || IsHeld()) return;
    // `LongestWay` is in heights of the view. On a longer way, the road would fly by too fast to see
    // anything, and each frame would have too many rows to fill.
    constexpr double Seconds = 1.5, LongestWay = 5;
    const double goal = viewShare * this->height() - Content()->height() + height;
    const double way = LongestWay * this->height();
    // Jumps only if the goal is further away than the longest way. With a view height of 1000 and
    // 12000 to go, 5000 remain for the smooth scroll.
    Content()->setY(std::clamp(Content()->y(), goal - way, goal + way));
    const double top = GetItemToContentEndInset(0, 0), bottom = GetItemToContentEndInset(0, 1);
    // Expresses the height as a pivot of item 0, which may lie far outside that item: with its top
    // at 200 and its bottom at 0, a height of 1000 gives -4.
    SmoothScrollTo(0, Seconds, viewShare, (top - height) / (top - bottom));
}

void RoadView::ScrollToScore() { ScrollToHeight(CurrentProgress(), 0.9); }

void RoadView::ScrollToItemScorePos(int itemIndex) { ScrollToHeight(ScorePositionOf(itemIndex), 0.5); }

void RoadView::ScrollToItem(int itemIndex, double normalizedOffsetFromViewportStart,
                            double normalizedPositionOfItemPivotToUse)
{
    ScrollToHeight(GetItemToContentEndInset(itemIndex, normalizedPositionOfItemPivotToUse),
                   normalizedOffsetFromViewportStart);
}

void RoadView::ScrollToRewardOrScore()
{
    const int claimable = GetFirstClaimableRewardItemIndex();
    if (claimable >= 0) {
        ScrollToItemScorePos(claimable);
    } else {
        ScrollToScore();
    }
}

}
