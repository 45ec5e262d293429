#pragma once

#include "DataSnapshot.h"
#include "HouseRules.h"

#include <QElapsedTimer>

#include <optional>

namespace OlvexApp {

/// At the end of a life, when the connection is good again, signs the player out and in. The game must have
/// known everything that the new login loads.
class NewLoginCheck
{
public:
    /// True when the player has played for so many seconds. A match is played to its end first, unless it
    /// takes too long.
    static bool IsDue(double seconds);

    NewLoginCheck(ServerControl& server, HouseRules& rules);

    /// Call it once a frame until it returns true.
    bool IsOver();

private:
    bool IsAtRest();

    HouseRules& m_Rules;
    const double m_Begin = Frames::Time();
    double m_QuietSince = m_Begin;
    /// Real time since `IsServerChangeNear` was last true.
    QElapsedTimer m_SinceServerChange;
    std::optional<DataSnapshot> m_Before;
    std::weak_ptr<UserProfile> m_Player;
};

}
