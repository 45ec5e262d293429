/*
 * Works out with which scenario a player goes on, and after which step. `Of` creates a scenario's
 * document just long enough to copy its name and the full names of its final checkpoint. `Find`
 * compares the saved progress with these copies alone, and takes the list's order as the order of
 * play.
 */
#include "Tutorial/Scenario/DueScenario.h"

#include "Log.h"
#include "Tutorial/Scenario/TutorialScenario.h"

#include <QQmlComponent>

#include <algorithm>

namespace OlvexApp {

ScenarioInfo ScenarioInfo::Of(const QUrl& file, QQmlEngine& engine)
{
    QQmlComponent document(&engine, file);
    // The scenario is only read. Since it is invisible, none of its hooks run.
    const std::unique_ptr<QObject> object(document.createWithInitialProperties({{"visible", false}}));
    const auto* const scenario = qobject_cast<TutorialScenario*>(object.get());
    if (!scenario)
        throw Exception("There is no scenario in " + file.toString() + ": " + document.errorString());

    ScenarioInfo info{.File = file, .Name = scenario->Name};
    if (const TutorialStep* const last = scenario->FinalCheckpoint()) {
        // Old names count too, so progress that was saved before the step was renamed still
        // completes the scenario.
        for (const QString& name : last->StepAllNames())
            info.FinalCheckpointNames << scenario->FullName(name);
    } else {
        Log::Error(QStringLiteral("TutorialManager: Scenario %1 has no checkpoint!!").arg(info.Name));
    }
    return info;
}

std::optional<DueScenario> DueScenario::Find(const std::vector<ScenarioInfo>& scenarios, bool hasSkipped,
                                             const QString& progress)
{
    // The list must hold at least one scenario: both of its ends are read unchecked.
    const ScenarioInfo& last = scenarios.back();
    if (last.IsCompletedBy(progress)) return {};
    if (hasSkipped) return DueScenario{last, progress};
    if (progress.trimmed().isEmpty()) return DueScenario{scenarios.front(), {}};

    // Searches from the end: an earlier scenario's name may be the beginning of a later one's.
    const auto current =
        std::find_if(scenarios.rbegin(), scenarios.rend(),
                     [&](const ScenarioInfo& scenario) { return progress.startsWith(scenario.Name); });
    if (current == scenarios.rend()) {
        Log::Error(
            QStringLiteral("TutorialManager: Progress checkpoint: (%1) was not found in any scenarios. "
                           "starting with first scenario.")
                .arg(progress));
        return DueScenario{scenarios.front(), {}};
    }
    // In a reverse search, std::prev is the scenario that follows: of A, B and C, a completed B
    // leads to C. There is one, since progress that completes the last scenario has returned
    // above.
    if (current->IsCompletedBy(progress)) return DueScenario{*std::prev(current), {}};
    return DueScenario{*current, progress};
}

}
