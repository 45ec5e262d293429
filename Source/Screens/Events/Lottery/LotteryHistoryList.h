#pragma once

#include "Events/Lottery/LotteryHistoryUI.h"
#include "Widgets/ScrollView.h"

#include <map>

namespace OlvexApp {

/// The lotteries that are over, the newest first. At most one of them is open.
class LotteryHistoryList : public ScrollView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)
    Q_PROPERTY(bool isEmpty MEMBER m_IsEmpty NOTIFY updated)

public:
    /// An id that no lottery has.
    static constexpr int Nothing = -1;

    /// The highlighted row opens.
    void Update(int highlightedLottery = Nothing);
    /// A lottery that is over never changes, and keeps its row.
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
