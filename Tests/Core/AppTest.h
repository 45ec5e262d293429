#pragma once

#include "Frames.h"
#include "StartedApp.h"

#include <gmock/gmock.h>

namespace OlvexApp {

/// A started client whose frames are stepped by hand.
class AppTest : public testing::Test
{
protected:
    // The time before the test belongs to this frame, and not to the test's first one.
    AppTest() { Frames::Step(0); }

    HandClock Clock;
    GameWindow& Window = StartedApp::Window();
};

}
