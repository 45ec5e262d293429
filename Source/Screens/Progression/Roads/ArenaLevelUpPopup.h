#pragma once

#include "Animator.h"
#include "Economy/LevelDTO.h"
#include "Economy/ResourceGatherEffect.h"
#include "Progression/Roads/CelebrationPopup.h"

namespace OlvexApp {

/// Celebrates that a match has led the player into a new arena. Some arenas give trophies to players who
/// enter them: for these, the template's timeline has the state "Bonus", and for the others "Normal". Both
/// call the steps below.
class ArenaLevelUpPopup : public CelebrationPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* timeline MEMBER m_Timeline)
    /// In seconds, for each time that trophies are counted up.
    Q_PROPERTY(double countDuration READ CountDuration CONSTANT)
    Q_PROPERTY(int currentStadium MEMBER m_CurrentStadium NOTIFY changed)
    Q_PROPERTY(int nextStadium MEMBER m_NextStadium NOTIFY changed)
    Q_PROPERTY(QString nextArenaName MEMBER m_NextArenaName NOTIFY changed)
    /// The arena's level, such as "Level 3".
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY changed)
    Q_PROPERTY(QString bonus MEMBER m_Bonus NOTIFY changed)
    Q_PROPERTY(int trophies MEMBER m_Trophies NOTIFY changed)
    // Shares of the way through each arena
    Q_PROPERTY(double currentProgress MEMBER m_CurrentProgress NOTIFY changed)
    Q_PROPERTY(double nextProgress MEMBER m_NextProgress NOTIFY changed)
    /// The count has reached the new arena.
    Q_PROPERTY(bool hasArrived MEMBER m_HasArrived NOTIFY changed)
    // The bonus trophy flies from the source to the target.
    Q_PROPERTY(QQuickItem* trophySource MEMBER m_TrophySource)
    Q_PROPERTY(QQuickItem* trophyTarget MEMBER m_TrophyTarget)
    Q_PROPERTY(OlvexApp::ResourceGatherEffect* resourceGatherEffect MEMBER m_ResourceGatherEffect)

public:
    struct Data
    {
        int CurrentTrophy;
        int NewTrophy;
    };
    static Task<bool> Open(Data data);

    // The steps, in their order

    Q_INVOKABLE void AnimateProgressForTrophyReward();
    Q_INVOKABLE void ShowNewImprovementsLevel() { ShowImprovementsOf(m_NextArena); }
    Q_INVOKABLE void AnimateProgressForTrophyBonus();

signals:
    void changed();

private:
    Task<bool> Init(Data data);
    static double CountDuration();
    void ShowImprovementsOf(int arena);
    void ShowCurrentProgress(int score) { ShowProgress(m_CurrentProgress, score); }
    void ShowNextProgress(int score) { ShowProgress(m_NextProgress, score); }
    void ShowProgress(double& bar, int score);

    Animator* m_Timeline = nullptr;
    int m_CurrentStadium = 1;
    int m_NextStadium = 1;
    QString m_NextArenaName;
    QString m_LevelName;
    QString m_Bonus;
    int m_Trophies = 0;
    double m_CurrentProgress = 0;
    double m_NextProgress = 0;
    bool m_HasArrived = false;
    QQuickItem* m_TrophySource = nullptr;
    QQuickItem* m_TrophyTarget = nullptr;
    ResourceGatherEffect* m_ResourceGatherEffect = nullptr;

    int m_NewTrophy = 0;
    int m_NextArena = 0;
    int m_EntranceBonus = 0;
};

}
