#pragma once

#include "RestAPI/ServerRecords.h"
#include "Task.h"

#include <stop_token>

/// What the server says of itself.
namespace OlvexApp::RestAPI::Server {

Task<ConfigResp> Config(std::stop_token ct = {});
Task<EStatus> Status(std::stop_token ct = {});

}
