#pragma once

#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Stream {

/// No part of the game uses this request, and olvex-server doesn't support it.
Task<> Send(QString message, bool toAll, std::stop_token ct = {});

}
