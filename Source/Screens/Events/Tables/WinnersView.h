#pragma once

#include "Events/Leaderboard.h"
#include "Events/Tables/RankedList.h"
#include "Events/Tables/RankedRow.h"

namespace OlvexApp {

class WinnerItemView : public RankedRow
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const EventWinnerItemDto& data)
    {
        Show(data.UserId, data.RealName, data.Prize, data.Place, data.AvatarId);
    }
};

/// Who has won a contest, and what. They share the room that there is.
class WinnersView : public RankedList<WinnerItemView, EventWinnerItemDto>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* emptyStateUI MEMBER m_EmptyStateUI)

    double SizeOf(int) const override
    {
        constexpr double lowest = 132, highest = 300;
        return std::clamp((height() - BottomPadding()) / ItemCount(), lowest, highest);
    }
};

}
