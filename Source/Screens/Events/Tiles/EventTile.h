#pragma once

#include "Animator.h"
#include "DateTime.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// A tile in a hub that shows a contest and opens it.
class EventTile : public BaseButton
{
    Q_OBJECT
    QML_ANONYMOUS
    /// The contest's phase.
    Q_PROPERTY(OlvexApp::PageSelector* statePages MEMBER m_State)
    /// The player's score, or what is needed for one. "None" hides the pages.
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
    void OnShown() override;

    void Show(const QString& title, const QString& state, const QString& scoreState, int score);
    void ShowTimeLeft(TimeSpan left);

private:
    /// Called each second.
    virtual void UpdateTime() = 0;

    PageSelector* m_State = nullptr;
    PageSelector* m_ScoreState = nullptr;
    Animator* m_TimerAnimator = nullptr;
    QString m_Title;
    QString m_Time;
    int m_Score = 0;
    /// Cleared when the tile is shown again, so that the timer's animation starts again.
    QString m_ShownState;
};

}
