#pragma once

#include "Frames.h"
#include "StartedApp.h"

#include <gmock/gmock.h>

namespace OlvexApp {

/// A started client whose frames are stepped by hand.
class AppTest : public testing::Test
{
protected:
    // Nothing has happened since the last frame.
    AppTest() { Frames::Step(0); }

    HandClock Clock;
    GameWindow& Window = StartedApp::Window();
};

}
