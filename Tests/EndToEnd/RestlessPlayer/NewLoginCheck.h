#pragma once

#include "DataSnapshot.h"
#include "HouseRules.h"

#include <QElapsedTimer>

#include <optional>

namespace OlvexApp {

/// The last check of a `Life`: signs the player out and in again, over a good connection. The game must have
/// known everything that the new login loads.
class NewLoginCheck
{
public:
    /// True when the player has played for `seconds` of game time, or up to five minutes later if a match is
    /// running then.
    static bool IsDue(double seconds);

    NewLoginCheck(ServerControl& server, HouseRules& rules);

    /// Call it once a frame until it returns true.
    bool IsOver();

private:
    void CloseResult();
    bool IsAtRest();

    HouseRules& m_Rules;
    const double m_Begin = Frames::Time();
    double m_QuietSince = m_Begin;
    /// Real time since the server was last about to change the player's data by itself, as at midnight.
    QElapsedTimer m_SinceServerChange;
    std::optional<DataSnapshot> m_Before;
    std::weak_ptr<UserProfile> m_Player;
};

}
