#pragma once

#include "Economy/ResourceGatherEffect.h"
#include "Events/Lottery.h"
#include "Motion/Tween.h"

namespace OlvexApp {

/// The player's chances in a lottery, and the progress to the next chance. New progress flies in and is
/// counted up.
class LotteryChances : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::ResourceGatherEffect* gatherEffect MEMBER m_GatherEffect)
    Q_PROPERTY(QQuickItem* particleSource MEMBER m_ParticleSource)
    Q_PROPERTY(QQuickItem* particleTarget MEMBER m_ParticleTarget)
    /// Has the state "NoChance", and takes the trigger "Increase" for each new chance.
    Q_PROPERTY(OlvexApp::Animator* chanceAnimator MEMBER m_ChanceAnimator)
    Q_PROPERTY(QString label MEMBER m_Label NOTIFY changed)
    Q_PROPERTY(QString chance MEMBER m_Chance NOTIFY changed)
    /// The progress to the next chance. The text is empty in a lottery without progress.
    Q_PROPERTY(QString progressText MEMBER m_ProgressText NOTIFY changed)
    Q_PROPERTY(double progress MEMBER m_Progress NOTIFY changed)
    /// Empty unless a subscription at the partner would bring more.
    Q_PROPERTY(QString ghostChance MEMBER m_GhostChance NOTIFY changed)
    Q_PROPERTY(double ghostProgress MEMBER m_GhostProgress NOTIFY changed)

public:
    /// Call it before another lottery is shown: its chances then appear without an animation.
    void Reset();
    void Show(const LotteryModel::InfoModel& lottery, bool hasGhost);
    void ShowNone() { m_ChanceAnimator->Play(QStringLiteral("NoChance")); }

signals:
    void changed();

protected:
    void OnDisabled() override;

private:
    static constexpr double NotDrawn = -1;

    void ShowGhost(const LotteryModel::InfoModel& lottery);
    void FlyIn();
    void CountUp();
    void UpdateProgress(double score);

    ResourceGatherEffect* m_GatherEffect = nullptr;
    QQuickItem* m_ParticleSource = nullptr;
    QQuickItem* m_ParticleTarget = nullptr;
    Animator* m_ChanceAnimator = nullptr;
    QString m_Label;
    QString m_Chance;
    QString m_ProgressText;
    double m_Progress = 0;
    QString m_GhostChance;
    double m_GhostProgress = 0;

    /// The progress that makes one chance.
    int m_Total = 0;
    /// The whole progress in the lottery, including that of earned chances.
    std::int64_t m_Score = 0;
    /// How much of `m_Score` is shown now.
    double m_LastScore = NotDrawn;
    /// The score that is reached when the current animation has ended.
    double m_ComingScore = NotDrawn;
    Tween m_Count;
};

}
