#pragma once

#include "Task.h"

#include <QString>

namespace OlvexApp {

/// Checks that no popup is open twice, or covers a match or its search; dialogs may. Whenever the game is at
/// rest, also checks that server and screen agree whether the player searches or plays.
class MatchRule : public Mortal
{
public:
    /// Call it once a second. Returns a popup that is in the way, a difference that has lasted for more than
    /// 20 seconds, or nothing. With `isTroubled`, as after a broken connection, differences don't count.
    const QString& Check(bool isTroubled);

private:
    void CheckPopups();
    Task<> Compare();

    double m_AgreedAt = 0;
    QString m_Difference;
    QString m_Fault;
};

}
