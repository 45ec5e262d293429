#pragma once

#include "Animator.h"
#include "DateTime.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// A contest among others, and the way to it.
class EventTile : public BaseButton
{
    Q_OBJECT
    QML_ANONYMOUS
    /// How far the contest is.
    Q_PROPERTY(OlvexApp::PageSelector* statePages MEMBER m_State)
    /// What the player has of it. "None" hides them all.
    Q_PROPERTY(OlvexApp::PageSelector* scorePages MEMBER m_ScoreState)
    /// Has the state "Timer_Active".
    Q_PROPERTY(OlvexApp::Animator* timerAnimator MEMBER m_TimerAnimator)
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)
    Q_PROPERTY(int score MEMBER m_Score NOTIFY changed)

public:
    virtual void UpdateView() = 0;

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override { UpdateView(); }

    void Show(const QString& title, const QString& state, const QString& scoreState, int score);
    void ShowTimeLeft(TimeSpan left);

private:
    /// Each second.
    virtual void UpdateTime() = 0;

    PageSelector* m_State = nullptr;
    PageSelector* m_ScoreState = nullptr;
    Animator* m_TimerAnimator = nullptr;
    QString m_Title;
    QString m_Time;
    int m_Score = 0;
    /// Since the tile was last hidden.
    QString m_ShownState;
};

}
