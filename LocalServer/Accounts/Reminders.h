#pragma once

#include "Account/UserInfo.h"

namespace LocalServer {

/// The notifications that call players back to the game. All players get the same ones.
const OlvexApp::ABTestExperiment& Reminders();

}
