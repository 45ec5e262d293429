/*
 * Gives a scenario's step lists as one sequence and finds steps in it by name. ScenarioRun plays
 * by the indices of this sequence, and saves progress under the full names that are built here.
 * Card ids are translated through the current run, so they depend on whether it plays with a copy
 * of the player.
 */
#include "Tutorial/Scenario/TutorialScenario.h"

#include "Tutorial/TutorialManager.h"

#include <QSet>

namespace OlvexApp {

std::vector<TutorialStep*> TutorialScenario::Steps() const
{
    std::vector<TutorialStep*> steps;
    for (const TutorialStepList* const list : m_StepLists)
        steps.insert(steps.end(), list->Steps().begin(), list->Steps().end());
    return steps;
}

int TutorialScenario::IndexOf(const QString& stepName) const
{
    const auto steps = Steps();
    // The first match counts. Old names are searched as well, so progress from before a renaming
    // still finds its step.
    const auto found = std::ranges::find_if(
        steps, [&](const TutorialStep* step) { return step->StepAllNames().contains(stepName); });
    return found == steps.end() ? -1 : int(found - steps.begin());
}

TutorialStep* TutorialScenario::FinalCheckpoint() const
{
    const auto steps = Steps();
    // Nameless steps are passed over, because ScenarioRun::OnStepCompleted saves nothing for them.
    const auto found = std::find_if(steps.rbegin(), steps.rend(), [](const TutorialStep* step) {
        return step->IsCheckpoint() && !step->StepName.trimmed().isEmpty();
    });
    return found == steps.rend() ? nullptr : *found;
}

int TutorialScenario::CardId(int lessonCard) const
{
    const ScenarioRun* const run = TutorialManager::Instance()->CurrentRun();
    // Without a run, or in a run without a copy of the player, the id is returned unchanged.
    return run && run->Context.Cards ? run->Context.Cards->IdOf(lessonCard) : lessonCard;
}

QStringList TutorialScenario::Validate() const
{
    QStringList faults;
    QSet<QString> names;
    // The search goes through children at every depth, so it can also reach steps that aren't in
    // `Steps()`, such as those inside a branch.
    for (const TutorialStep* const step : findChildren<TutorialStep*>()) {
        const QString& name = step->StepName;
        if (!name.isEmpty() && names.contains(name)) faults << "Two steps have the name " + name;
        names << name;
        if (const QString fault = step->OnValidate(); !fault.isEmpty()) faults << name + ": " + fault;
    }
    return faults;
}

QString TutorialScenario::FullName(const QString& scenarioName, const QString& stepName)
{
    // "Battle" and "Goal" give "Battle:Goal", while "Battle:Goal" stays as it is. A blank name on
    // either side adds no prefix.
    const bool isFull =
        scenarioName.trimmed().isEmpty() || stepName.trimmed().isEmpty() || stepName.startsWith(scenarioName);
    return isFull ? stepName : scenarioName + u':' + stepName;
}

// The steps are deleted a moment later. Until then, what they wait for would go on.
void TutorialScenario::OnDestroyed()
{
    for (TutorialStep* const step : findChildren<TutorialStep*>()) step->Abort();
}

}
