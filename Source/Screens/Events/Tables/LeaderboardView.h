#pragma once

#include "Events/Leaderboard.h"
#include "Events/Tables/RankedList.h"
#include "Events/Tables/RankedRow.h"
#include "Motion/Tween.h"

namespace OlvexApp {

class LeaderboardItemView : public RankedRow
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const LeaderboardEntryDto& data)
    {
        Show(data.UserId, data.Username, QString::number(data.Score), data.Rank, data.AvatarId);
    }
};

/// The table of a contest.
class LeaderboardView : public RankedList<LeaderboardItemView, LeaderboardEntryDto>
{
    Q_OBJECT
    QML_ELEMENT
    /// Shown while the table has no rows.
    Q_PROPERTY(QQuickItem* emptyStateUI MEMBER m_EmptyStateUI)

public:
    /// The player's own row rises from an earlier rank to its present one, past all others. False when it
    /// hasn't risen.
    bool ShowClimb(int fromRank);

private:
    void ShowRows(int own, double ownPlace);

    Tween m_Climb;
};

}
