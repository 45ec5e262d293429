#pragma once

#include "Knowledge.h"
#include "ServerControl.h"

#include <optional>

namespace OlvexApp {

/// At the end of a life the line is good again. Then the game has to know what it finds after a new login.
class LastLook
{
public:
    explicit LastLook(ServerControl& server);

    /// Once a frame, until it answers true.
    bool IsOver();
    /// What the game didn't know, or nothing.
    const QString& Fault() const { return m_Fault; }

private:
    bool IsAtRest();

    const double m_Begin = Frames::Time();
    double m_QuietSince = m_Begin;
    std::optional<Knowledge> m_Before;
    std::weak_ptr<UserProfile> m_Player;
    QString m_Fault;
};

}
