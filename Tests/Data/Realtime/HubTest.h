#pragma once

#include "ServerTest.h"
#include "SignIn.h"
#include "StartedApp.h"

namespace OlvexApp {

/// A player who has just signed in.
class HubTest : public ServerTest
{
protected:
    HubTest() { ResultOf(SignIn()); }
    ~HubTest() override { UserSession::SetCurrent(nullptr); }

    HandClock Clock;
};

}
