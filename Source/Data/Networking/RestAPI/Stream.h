#pragma once

#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Stream {

Task<> Send(QString message, bool toAll, std::stop_token ct = {});

}
