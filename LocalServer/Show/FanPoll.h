#pragma once

#include "Database.h"
#include "Events/FanSideState.h"
#include "ServerClock.h"

namespace LocalServer {

/// The poll in which players choose one of two footballers.
class FanPoll
{
public:
    FanPoll(const OlvexApp::Database& database, const ServerClock& clock);

    OlvexApp::FanSideState StateFor(int accountId) const;
    /// The last choice counts.
    void Choose(int accountId, OlvexApp::EFanSide side) const;

private:
    const OlvexApp::Database& m_Database;
    const ServerClock& m_Clock;
};

}
