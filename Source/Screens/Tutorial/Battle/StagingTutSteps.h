#pragma once

#include "Battle/Board/BattleView.h"
#include "Tutorial/Battle/BattleTutStep.h"

#include <QEasingCurve>
#include <QQmlListProperty>

/// Steps that make a scripted match look like a real one: its intro, the camera, the turn's banner,
/// abilities.
namespace OlvexApp {

/// A slot on one side of the pitch.
class BoardPlace : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool player MEMBER Player)
    Q_PROPERTY(int slot MEMBER Slot)

public:
    bool Player = false;
    int Slot = 0;
};

/// Plays the animation of a card's ability on the cards in `targets`. Other steps then change those cards.
class TriggerAbilityBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int sourceId MEMBER m_SourceId)
    /// Where that card stands. Only the first place is used.
    Q_PROPERTY(QQmlListProperty<OlvexApp::BoardPlace> source READ Source CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::BoardPlace> targets READ Targets CONSTANT)

public:
    void Play() override;

private:
    QQmlListProperty<BoardPlace> Source() { return {this, &m_Source}; }
    QQmlListProperty<BoardPlace> Targets() { return {this, &m_Targets}; }

    int m_SourceId = 0;
    QList<BoardPlace*> m_Source;
    QList<BoardPlace*> m_Targets;
};

/// Moves the camera back until the whole stadium is seen, or to its usual place.
class ZoomOutCameraBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool zoomOut MEMBER m_ZoomOut)
    Q_PROPERTY(double duration MEMBER m_Duration)
    Q_PROPERTY(QEasingCurve ease MEMBER m_Ease)

public:
    void Play() override { CompleteAfter(Move()); }

protected:
    void Act() override;

private:
    float Goal() const;
    Task<> Move();

    bool m_ZoomOut = false;
    double m_Duration = 1;
    QEasingCurve m_Ease = QEasingCurve::InOutQuad;
};

/// Plays the banner that announces a turn: all of it, or one half, so that the coach can speak in between.
class PlayAnnouncerAnimationBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool full MEMBER m_Full)
    /// The first half of the animation, or the second. Has no effect when `full` is set.
    Q_PROPERTY(bool firstHalf MEMBER m_FirstHalf)
    /// Whose turn it is: the player's or the opponent's.
    Q_PROPERTY(bool player MEMBER m_Player)
    /// `Match.Positioning` or `Match.Action`.
    Q_PROPERTY(int phase MEMBER m_Phase)

public:
    void Play() override { CompleteAfter(Announce()); }

private:
    Task<> Announce();

    bool m_Full = false;
    bool m_FirstHalf = false;
    bool m_Player = false;
    int m_Phase = 0;
};

class ChangeModeBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BattleView::EBattleViewMode mode MEMBER m_Mode)

protected:
    void Act() override { Board().Mode = m_Mode; }

private:
    OlvexApp::BattleView::EBattleViewMode m_Mode{};
};

/// Does nothing, for the turns of a scripted match never time out. It marks where a turn's time would start
/// again.
class ResetTurnTimeoutBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    bool ChangesState() const override { return true; }
};

// The intro

class WaitForBattleIntroFinishBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The intro may not have opened yet.
    Q_PROPERTY(bool waitForIntroFirst MEMBER m_WaitForIntroFirst)
    Q_PROPERTY(bool disableLightningFx MEMBER m_DisableLightningFx)

public:
    void Play() override { CompleteAfter(Watch()); }

private:
    Task<> Watch();

    bool m_WaitForIntroFirst = true;
    bool m_DisableLightningFx = false;
};

/// Pauses or resumes the intro when it has reached `normalizedTime`, from 0 to 1.
class BattleIntroAnimControlBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double normalizedTime MEMBER m_NormalizedTime)
    Q_PROPERTY(bool pause MEMBER m_Pause)
    Q_PROPERTY(bool disableIntroFx MEMBER m_DisableIntroFx)

public:
    void Play() override { CompleteAfter(Watch()); }

private:
    Task<> Watch();

    double m_NormalizedTime = 0;
    bool m_Pause = false;
    bool m_DisableIntroFx = false;
};

/// Ends the intro as if it had been shown to its end.
class CloseBattleIntroBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

}
