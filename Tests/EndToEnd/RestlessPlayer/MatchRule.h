#pragma once

#include "Task.h"

#include <QString>

namespace OlvexApp {

/// Whether the player searches or plays: server and screen say the same, whenever the game rests.
class MatchRule : public Mortal
{
public:
    /// Once a second. Ends with what they have disagreed about for too long, or with nothing.
    const QString& Check(bool isTroubled);

private:
    Task<> Compare();

    double m_AgreedAt = 0;
    QString m_Difference;
    QString m_Fault;
};

}
