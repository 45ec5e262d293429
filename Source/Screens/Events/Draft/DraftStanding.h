#pragma once

#include "Component.h"
#include "Events/DraftEvent.h"
#include "Motion/Tween.h"

namespace OlvexApp {

/// The player's rank and points in the cup. When a match has changed them, they run to their new values.
class DraftStanding : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString rank READ RankText NOTIFY changed)
    Q_PROPERTY(QString score READ ScoreText NOTIFY changed)
    Q_PROPERTY(bool runs READ IsRunning NOTIFY changed)

public:
    /// Null if the player isn't in the leaderboard.
    void Show(const std::shared_ptr<DraftUserLeaderboard>& place);
    /// Call it before another cup is shown: its values then appear without an animation.
    void Reset();

    /// Set when the player's rank gets better: the rank before. `DraftEventMenu` clears it when the table
    /// begins to show the climb.
    std::optional<DraftUserLeaderboard> PlaceBeforeClimb;

signals:
    void changed();

private:
    void ShowRun(double share);
    bool IsRunning() const { return m_Shown.Score != m_To.Score || m_Shown.Rank != m_To.Rank; }
    QString RankText() const;
    QString ScoreText() const;

    static constexpr DraftUserLeaderboard NoRank{.Score = -1, .Rank = 0};

    DraftUserLeaderboard m_From = NoRank;
    DraftUserLeaderboard m_To = NoRank;
    DraftUserLeaderboard m_Shown = NoRank;
    Tween m_Run;
};

}
