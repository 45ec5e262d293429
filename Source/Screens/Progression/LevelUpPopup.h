#pragma once

#include "Cards/PackFace.h"
#include "Manager/Popup.h"
#include "Sound/MusicInterruption.h"
#include "Task.h"

#include <QQmlComponent>

#include <optional>

namespace OlvexApp {

/// A card pack that a new level has unlocked.
class LevelUpUnlockedReward : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER Pack NOTIFY packChanged)
    /// Is shown when the pack's turn comes.
    Q_PROPERTY(QQuickItem* visualsRoot MEMBER VisualsRoot)

public:
    PackFace Pack;
    QQuickItem* VisualsRoot = nullptr;

signals:
    void packChanged();
};

/// The player has a new level. What it unlocks comes one after the other.
class LevelUpPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int level MEMBER m_LevelNum NOTIFY levelChanged)
    /// A reward can be claimed on the level road.
    Q_PROPERTY(bool hasReward MEMBER m_HasReward NOTIFY levelChanged)
    /// Makes a `LevelUpUnlockedReward`.
    Q_PROPERTY(QQmlComponent* unlockedRewardTemplate MEMBER m_UnlockedRewardTemplate)
    Q_PROPERTY(QQuickItem* unlockedRewardRow MEMBER m_UnlockedRewardRow)
    Q_PROPERTY(QQuickItem* continueButton MEMBER m_ContinueButton)
    // The names with which the animation calls `OnAnimationEvent` after its entrance and after its exit.
    Q_PROPERTY(QString introAnimName MEMBER m_IntroAnimName)
    Q_PROPERTY(QString outroAnimName MEMBER m_OutroAnimName)
    /// In seconds, after each pack.
    Q_PROPERTY(double unlockedRewardAppearDelay MEMBER m_UnlockedRewardAppearDelay)

public:
    /// Ends when the popup is gone.
    static Task<> Open(int levelNumber);

    Q_INVOKABLE void OnAnimationEvent(const QString& eventName);

signals:
    void levelChanged();

protected:
    void OnDestroyed() override;

private:
    Task<> Init(int levelNumber);
    void AddReward(const CardSetDtoExtended& pack);
    Task<> ShowUnlockedItems();

    int m_LevelNum = 1;
    bool m_HasReward = false;
    QQmlComponent* m_UnlockedRewardTemplate = nullptr;
    QQuickItem* m_UnlockedRewardRow = nullptr;
    QQuickItem* m_ContinueButton = nullptr;
    QString m_IntroAnimName;
    QString m_OutroAnimName;
    double m_UnlockedRewardAppearDelay = 1;

    std::vector<LevelUpUnlockedReward*> m_UnlockItems;
    /// Interrupts the music until the player may continue.
    std::optional<MusicInterruption> m_MusicInterruption;
    TaskSource<> m_PopupFinish;
};

}
