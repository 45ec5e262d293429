/*
 * Fetches the scenario list when the popup is created and adds a row with a "PVP" and a "BOT"
 * button for each scenario. A click closes the popup and passes a request for that scenario to
 * `MatchMakingMenu`, which gets it as a function to call, with another that logs bad results.
 */
#include "Matchmaking/ScenarioPopup.h"

#include "Account/UserProfile.h"
#include "JsonHelper.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RestAPI/Scenario.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

ScenarioPopup* ScenarioPopup::Open() { return UIManager::Instance()->OpenPopup<ScenarioPopup>(); }

void ScenarioPopup::OnCreated() { FireAndForget(LoadScenarios()); }

void ScenarioPopup::OnDestroyed()
{
    // The rows are built in this popup's items after the `co_await`, so a list still loading is
    // asked to stop.
    m_CancelationSource.request_stop();
    Popup::OnDestroyed();
}

Task<> ScenarioPopup::LoadScenarios()
{
    const auto scenarios = co_await RestAPI::Scenario::List(m_CancelationSource.get_token());
    for (const auto& scenario : scenarios.Items) {
        QQuickItem* const item = Instantiate(m_ItemTemplate, m_Content);
        // Keeps what follows the last slash: "a/b/Duel" becomes "Duel".
        item->setProperty("text", scenario.Name.section('/', -1));
        for (const bool pvp : {true, false}) {
            const QString name = pvp ? QStringLiteral("PVP") : QStringLiteral("BOT");
            const auto request = [this, id = scenario.Id, pvp](BaseButton*) { Request(id, pvp); };
            static_cast<BaseButton*>(FindByName(item, name))->OnClick.Add({this, request});
        }
    }
}

void ScenarioPopup::Request(int scenarioId, bool pvp)
{
    Close();
    const auto channel = UserProfile::Current()->BattleMakerChannel;
    // Copies the channel and both arguments but not `this`, so the request doesn't depend on the
    // closed popup.
    const MatchMakingMenu::MatchRequest request = [=] { return channel->RequestScenario(scenarioId, pvp); };
    const auto report = [](const MatchMakeRequestResult& result) {
        if (result.Status == EStatus::Success || result.Status == EStatus::Rejoin) return;
        Log::Error("RequestScenario() --> " +
                   JsonHelper::Serialize(result, JsonHelper::DefaultOptionsIndented));
    };
    FireAndForget(MatchMakingMenu::RequestMatch(request, report));
}

}
