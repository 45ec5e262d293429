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

/// The table of a contest or of the draft.
class LeaderboardView : public RankedList<LeaderboardItemView, LeaderboardEntryDto>
{
    Q_OBJECT
    QML_ELEMENT
    /// Shown while the table has no rows.
    Q_PROPERTY(QQuickItem* emptyStateUI MEMBER m_EmptyStateUI)

public:
    /// Animates the player's own row from an earlier rank up to its present one. False when the row hasn't
    /// risen, or isn't in the table.
    bool ShowClimb(int fromRank);

private:
    void ShowRows(int own, double ownPlace);

    Tween m_Climb;
};

}
