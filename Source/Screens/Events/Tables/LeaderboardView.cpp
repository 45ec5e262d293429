#include "Events/Tables/LeaderboardView.h"

#include "Account/UserProfile.h"

namespace OlvexApp {

bool LeaderboardView::ShowClimb(int fromRank)
{
    const auto player = UserProfile::Current();
    const auto row = std::ranges::find_if(
        Items(), [&](const auto& entry) { return player && entry->UserId == player->Id(); });
    if (row == Items().end() || (*row)->Rank >= fromRank) return false;

    const int own = int(row - Items().begin());
    const int before = own + fromRank - (*row)->Rank;
    constexpr double duration = 1.4, scrollTime = 0.3, middle = 0.5;
    const auto bringIntoSight = [=, this] { SmoothScrollTo(own, scrollTime, middle, middle); };
    const auto show = [own](LeaderboardView* table, double place) { table->ShowRows(own, place); };
    m_Climb.Destroy();
    m_Climb = Tween::Create(duration)
                  .SetDependency(this)
                  // A new table scrolls to its top in these frames.
                  .WaitFrames(2)
                  .Call({this, bringIntoSight})
                  .TweenProperty<double>(this, show, before, own)
                  .Call({this, &LeaderboardView::RebindItems})
                  .Play();
    return true;
}

/// Draws the player's own row at `ownPlace`, a fraction while it moves. Rows that it hasn't passed yet stand
/// one place higher.
void LeaderboardView::ShowRows(int own, double ownPlace)
{
    for (const auto& [index, row] : VisibleItems()) {
        const double room = index > own ? std::clamp(ownPlace - (index - 1), 0.0, 1.0) : 0;
        row->SetShift(index == own ? ownPlace - own : -room);
        row->setZ(index == own);
    }
}

}
