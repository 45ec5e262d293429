#pragma once

#include "Progression/Roads/RecyclingRoadItemCollectionView.h"

namespace OlvexApp {

/// The part of `RoadViewBase` that doesn't depend on the type of the levels. Beside the items, bars show how
/// far the player has come. Templates draw them in the `content`, from its lower end up to the heights
/// `currentProgress` and `maxProgress`.
class RoadView : public RecyclingRoadItemCollectionView
{
    Q_OBJECT
    QML_ANONYMOUS
    /// The height above a level's lower edge at which the bars reach its score. For a reward, it is the
    /// middle.
    Q_PROPERTY(double levelScorePosition MEMBER m_LevelScorePosition)
    Q_PROPERTY(int currentScore READ CurrentScore NOTIFY updated)
    Q_PROPERTY(double currentProgress READ CurrentProgress NOTIFY updated)
    /// Like `currentProgress`, for the player's highest score so far.
    Q_PROPERTY(double maxProgress READ MaxProgress NOTIFY updated)

public:
    Event<RewardView*> RewardClicked;

    int CurrentScore() const { return m_Road ? m_Road->UserCurrentScore : 0; }
    double CurrentProgress() const { return m_Road ? ProgressOf(m_Road->UserCurrentScore) : 0; }
    double MaxProgress() const { return m_Road ? ProgressOf(m_Road->UserMaximumScore) : 0; }

    /// -1 when nothing can be claimed.
    virtual int GetFirstClaimableRewardItemIndex() const;

    // These scroll smoothly. If the way is long, they jump over its first part.

    /// Shows the current score near the lower end of the view, and what is ahead above it.
    void ScrollToScore();
    /// Scrolls the item's score to the middle of the view.
    void ScrollToItemScorePos(int itemIndex);
    /// Scrolls a point of the item to a point of the view. Both points are shares of the height, from 0, the
    /// top, to 1.
    void ScrollToItem(int itemIndex, double normalizedOffsetFromViewportStart,
                      double normalizedPositionOfItemPivotToUse);
    /// Scrolls to the first reward that can be claimed, or else to the score.
    void ScrollToRewardOrScore();

signals:
    void updated();

protected:
    void Show(std::shared_ptr<IRoadDTO> road, RoadItems items);
    /// True if the player's level has changed since the last call. Then the road must be drawn again, because
    /// it shows only what this level has unlocked.
    bool NoticeNewLevel();
    RewardViewModels RewardsOf(const IRoadDTO& road, const LevelDTO& level);

private:
    double ScorePositionOf(int itemIndex) const;
    double ProgressOf(int score) const;
    void ScrollToHeight(double height, double viewShare);

    double m_LevelScorePosition = 0;
    std::shared_ptr<IRoadDTO> m_Road;
    int m_PlayerLevel = 0;
    /// The score at the road's upper end.
    int m_UpperBound = 0;
};

}
