#pragma once

#include "DataSnapshot.h"
#include "HouseRules.h"

#include <QElapsedTimer>

#include <optional>

namespace OlvexApp {

/// At the end of a life the line is good again. Then the game has to know what it finds after a new login.
class NewLoginCheck
{
public:
    /// The player has played for so many seconds. Nobody leaves a match for it, unless that never ends.
    static bool IsDue(double seconds);

    NewLoginCheck(ServerControl& server, HouseRules& rules);

    /// Once a frame, until it answers true.
    bool IsOver();

private:
    bool IsAtRest();

    HouseRules& m_Rules;
    const double m_Begin = Frames::Time();
    double m_QuietSince = m_Begin;
    /// Since such an hour was last near.
    QElapsedTimer m_LastHour;
    std::optional<DataSnapshot> m_Before;
    std::weak_ptr<UserProfile> m_Player;
};

}
