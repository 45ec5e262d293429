/*
 * Fetches the list of scenarios with one GET request, returned unchanged.
 */
#include "Networking/RestAPI/Scenario.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Scenario {

Task<ScenarioListResp> List(std::stop_token ct)
{
    return Get<ScenarioListResp>("/api/v1/battle/scenario/list", std::move(ct));
}

}
