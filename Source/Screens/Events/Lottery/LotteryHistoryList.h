#pragma once

#include "Events/Lottery/LotteryHistoryUI.h"
#include "Widgets/ScrollView.h"

#include <map>

namespace OlvexApp {

/// The lotteries that are over, the newest first. At most one row is expanded.
class LotteryHistoryList : public ScrollView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)
    Q_PROPERTY(bool isEmpty MEMBER m_IsEmpty NOTIFY updated)

public:
    /// An id that no lottery has.
    static constexpr int Nothing = -1;

    /// Updates the rows, then highlights and expands the one of this lottery. No other row stays highlighted.
    void Update(int highlightedLottery = Nothing);
    /// Adds and removes rows. The others stay as they are, because a lottery that is over never changes.
    void UpdateRows();
    /// Brings the row into the middle.
    void ScrollTo(int lotteryId);

signals:
    void updated();

private:
    void OnItemExpanded(LotteryHistoryUI* expanded);
    void Focus(int lotteryId);

    QQmlComponent* m_ItemTemplate = nullptr;
    /// By the lotteries' ids.
    std::map<int, LotteryHistoryUI*> m_Rows;
    bool m_IsEmpty = true;
};

}
