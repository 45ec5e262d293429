#pragma once

#include "Economy/EconomyBar.h"

namespace OlvexApp {

/// The player's progress in the current arena, and the next reward there. New trophies appear only when the
/// economy bar shows them too.
class TrophyRoadPreview : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::ScoreElement* scoreElement MEMBER m_ScoreElement)
    /// Makes the reward's mark large and small, with the triggers "Max" and "Min". If the mark is small when
    /// this preview is shown again, the animator jumps to the end of its state "Min".
    Q_PROPERTY(OlvexApp::Animator* indicatorAnimator MEMBER m_IndicatorAnimator)
    Q_PROPERTY(int trophies READ Trophies NOTIFY changed)
    Q_PROPERTY(QString arenaName READ ArenaName NOTIFY changed)
    /// The number of the arena's picture.
    Q_PROPERTY(int stadium READ Stadium NOTIFY changed)
    // From 0 to 1: from the arena's first trophy to its last
    Q_PROPERTY(double currentProgress READ CurrentProgress NOTIFY changed)
    /// Of the most trophies that the player has ever had.
    Q_PROPERTY(double maxProgress READ MaxProgress NOTIFY changed)
    Q_PROPERTY(double rewardPlace READ RewardPlace NOTIFY changed)
    /// A file among the assets; empty when no reward is left.
    Q_PROPERTY(QString rewardIcon READ RewardIcon NOTIFY changed)
    Q_PROPERTY(bool isClaimable READ IsClaimable NOTIFY changed)
    Q_PROPERTY(QString rewardText READ RewardText NOTIFY changed)

public:
    void Init(std::shared_ptr<EconomyBarState> state);

    ScoreElement* GetScoreElement() const { return m_ScoreElement; }
    bool IndicatorMinimized() const { return m_IndicatorIsMin; }
    void SetIndicatorMinimized(bool minimized);

    int Trophies() const { return m_State ? m_State->TrophyRoad->UserCurrentScore : 0; }
    int Arena() const { return m_State ? m_State->TrophyRoad->UserLevel : 1; }
    QString ArenaName() const;
    int Stadium() const;
    double CurrentProgress() const { return m_State ? ProgressOf(m_State->TrophyRoad->UserCurrentScore) : 0; }
    double MaxProgress() const { return m_State ? ProgressOf(m_State->TrophyRoad->UserMaximumScore) : 0; }
    double RewardPlace() const { return m_Reward ? ProgressOf(m_Reward->Score) : 0; }
    QString RewardIcon() const;
    bool IsClaimable() const;
    QString RewardText() const;

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnScoreChanged(EScoreElement type, int);
    void OnRewardClaimed(const RewardClaimedEvent& event);
    void OnRoadLevelChanged(const RoadLevelChangedEvent& event);

    void UpdateRewardIndicator();
    double ProgressOf(int score) const;

    ScoreElement* m_ScoreElement = nullptr;
    Animator* m_IndicatorAnimator = nullptr;
    std::shared_ptr<EconomyBarState> m_State;
    std::shared_ptr<RewardDTO> m_Reward;
    /// The one that the mark has shown last.
    std::shared_ptr<RewardDTO> m_LastReward;
    bool m_IndicatorIsMin = false;
    RoutineHandle m_MinimizeRoutine;
};

}
