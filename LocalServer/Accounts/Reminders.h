#pragma once

#include "Account/UserInfo.h"

namespace LocalServer {

/// What calls players back to the game. Everybody gets all of it, in the same words.
const OlvexApp::ABTestExperiment& Reminders();

}
