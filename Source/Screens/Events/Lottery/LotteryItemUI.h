#pragma once

#include "Animator.h"
#include "Lottery/LotteryManager.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// A lottery in the list. It updates itself, and destroys itself when the lottery no longer exists.
class LotteryItemUI : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// "Upcoming", "Active", "Finished" while the winners are drawn, and "Result" when they are known.
    Q_PROPERTY(OlvexApp::PageSelector* lotteryState MEMBER m_LotteryState)
    /// "Active" with the player's chances, "FilimoActive", "FilimoNoLink" and "FilimoNoSub".
    Q_PROPERTY(OlvexApp::PageSelector* scoreState MEMBER m_ScoreState)
    /// Each plays "Timer_Active". Neighbouring tiles start it at different points.
    Q_PROPERTY(QQmlListProperty<OlvexApp::Animator> timerAnimators READ TimerAnimators CONSTANT)
    /// True for partners' lotteries.
    Q_PROPERTY(bool glows MEMBER m_Glows NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)
    Q_PROPERTY(QString chance MEMBER m_Chance NOTIFY changed)

public:
    /// `place` is the tile's position in the list.
    LotteryItemUI* Init(int lotteryId, int place, Handler<int> onClick);
    int LotteryId() const { return m_LotteryId; }
    void UpdateView();

signals:
    void changed();

private:
    QQmlListProperty<Animator> TimerAnimators() { return {this, &m_TimerAnimators}; }

    void Follow(int lotteryId);
    void OnTimeChanged(int lotteryId, TimeSpan left);

    PageSelector* m_LotteryState = nullptr;
    PageSelector* m_ScoreState = nullptr;
    QList<Animator*> m_TimerAnimators;
    int m_LotteryId = 0;
    int m_Place = 0;
    QString m_Page;
    bool m_Glows = false;
    QString m_Title;
    QString m_Time;
    QString m_Chance;
};

}
