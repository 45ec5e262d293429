#pragma once

#include "Progression/Roads/RecyclingRoadItemCollectionView.h"

namespace OlvexApp {

/// What a `RoadViewBase` does without knowing the kind of its levels. Beside the items, bars show how far the
/// player has come; templates draw them in the `content`, as high above its lower end as the properties say.
class RoadView : public RecyclingRoadItemCollectionView
{
    Q_OBJECT
    QML_ANONYMOUS
    /// How high above a level's lower edge its score is reached. A reward's is in its middle.
    Q_PROPERTY(double levelScorePosition MEMBER m_LevelScorePosition)
    Q_PROPERTY(int currentScore READ CurrentScore NOTIFY updated)
    Q_PROPERTY(double currentProgress READ CurrentProgress NOTIFY updated)
    /// Of the best score ever.
    Q_PROPERTY(double maxProgress READ MaxProgress NOTIFY updated)

public:
    Event<RewardView*> RewardClicked;

    int CurrentScore() const { return m_Road ? m_Road->UserCurrentScore : 0; }
    double CurrentProgress() const { return m_Road ? ProgressOf(m_Road->UserCurrentScore) : 0; }
    double MaxProgress() const { return m_Road ? ProgressOf(m_Road->UserMaximumScore) : 0; }

    /// -1 when nothing can be claimed.
    virtual int GetFirstClaimableRewardItemIndex() const;

    // The road flies there. Of a long way, players see the last part.

    /// What the player has reached comes to the lower part of the view, what is ahead above it.
    void ScrollToScore();
    /// To the middle of the view.
    void ScrollToItemScorePos(int itemIndex);
    /// Shares as in `SmoothScrollTo`.
    void ScrollToItem(int itemIndex, double normalizedOffsetFromViewportStart,
                      double normalizedPositionOfItemPivotToUse);
    /// To the first reward that can be claimed, otherwise to the score.
    void ScrollToWhatWaits();

signals:
    void updated();

protected:
    void Show(std::shared_ptr<IRoadDTO> road, RoadItems items);
    /// Levels show only what the player's level has unlocked. True when it is another one than at the last
    /// call.
    bool HasPlayerNewLevel();
    RewardViewModels RewardsOf(const IRoadDTO& road, const LevelDTO& level);

private:
    double ScorePositionOf(int itemIndex) const;
    double ProgressOf(int score) const;
    void ScrollToHeight(double height, double viewShare);

    double m_LevelScorePosition = 0;
    std::shared_ptr<IRoadDTO> m_Road;
    int m_PlayerLevel = 0;
    /// What the upper end of the road stands for.
    int m_UpperBound = 0;
};

}
