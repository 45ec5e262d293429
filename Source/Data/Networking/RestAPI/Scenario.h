/*
 * Declares the single request that lists the scripted battles.
 */
#pragma once

#include "RestAPI/EventRecords.h"
#include "Task.h"

#include <stop_token>

/// Scripted battles.
namespace OlvexApp::RestAPI::Scenario {

Task<ScenarioListResp> List(std::stop_token ct = {});

}
