/*
 * Lists the battle scenarios by id and name. The list is the same for everyone: the account goes
 * unused, and ForPlayer is there to ask for a login.
 */
#include "Battle/Scenarios.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "RestAPI/EventRecords.h"

using OlvexApp::RestAPI::Scenario::ScenarioListResp;

namespace LocalServer {

static ScenarioListResp ListScenarios()
{
    ScenarioListResp list;
    for (const Scenario& scenario : Scenarios()) list.Items.push_back({scenario.Id, scenario.Name});
    return list;
}

void AddBattleEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/battle/scenario/list",
               ForPlayer(game, [](const Account&) { return ListScenarios(); }));
}

}
