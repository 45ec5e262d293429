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

/// The winners of a contest and their prizes. The rows share the height of the list.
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
