#pragma once

#include "Account/UserInfo.h"

namespace LocalServer {

/// The notifications that call players back to the game. Clients expect an A/B test here, but all players get
/// the same ones.
const OlvexApp::ABTestExperiment& Reminders();

}
