#pragma once

#include "Event.h"
#include "Events/Lottery/LotteryWinnerView.h"
#include "Motion/Tween.h"

namespace OlvexApp {

/// A lottery that is over, in the history. A tap opens the list of its winners.
class LotteryHistoryUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* winnerItemTemplate MEMBER m_WinnerItemTemplate)
    Q_PROPERTY(QQuickItem* winnersContent MEMBER m_WinnersContent)
    /// Comes into sight when the row opens.
    Q_PROPERTY(QQuickItem* lowerPanel MEMBER m_LowerPanel)
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QString startDate READ StartDate NOTIFY changed)
    Q_PROPERTY(QString thumbnail READ Thumbnail NOTIFY changed)
    Q_PROPERTY(bool highlighted MEMBER m_IsHighlighted NOTIFY changed)
    Q_PROPERTY(bool hasWinners READ HasWinners NOTIFY changed)
    Q_PROPERTY(bool expanded READ IsExpanded NOTIFY changed)

public:
    /// The row begins to open.
    Event<LotteryHistoryUI*> OnExpanded;

    void Init(const LotteryHistoryItem& model, bool highlight);
    /// Does nothing while the row opens or closes.
    Q_INVOKABLE void ToggleExpand();
    /// Closes the row, even if it is still opening.
    void Collapse() { SetExpanded(false); }

    const LotteryHistoryItem& Model() const { return m_Model; }
    bool IsExpanded() const { return m_IsExpanded; }

signals:
    void changed();

protected:
    void OnCreated() override { m_MinHeight = height(); }
    void OnEnabled() override;

private:
    QString Name() const { return m_Model.Title; }
    QString StartDate() const { return m_Model.StartedText; }
    QString Thumbnail() const { return m_Model.Thumb; }
    bool HasWinners() const { return !m_Model.Winners.empty(); }

    void ShowWinners();
    void ExpandSoon();
    void SetExpanded(bool expanded);

    QQmlComponent* m_WinnerItemTemplate = nullptr;
    QQuickItem* m_WinnersContent = nullptr;
    QQuickItem* m_LowerPanel = nullptr;
    LotteryHistoryItem m_Model;
    std::vector<LotteryWinnerView*> m_WinnerViews;
    bool m_IsHighlighted = false;
    bool m_IsExpanded = false;
    bool m_ExpandOnEnable = false;
    double m_MinHeight = 0;
    Tween m_ExpandTween;
};

}
