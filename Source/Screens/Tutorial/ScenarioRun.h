#pragma once

#include "Tutorial/Scenario/TutorialScenario.h"
#include "Tutorial/TutorialGameContext.h"

namespace OlvexApp {

/// Runs a scenario from its first step to its last. Whatever waits in it ends with this object.
class ScenarioRun : public Mortal
{
public:
    /// In replay mode nothing is saved or reported. `hasCopy`: the scenario plays with a copy of the player,
    /// and may change all of it.
    ScenarioRun(QUrl scenario, bool replayMode, bool hasCopy)
        : ReplayMode(replayMode),
          m_File(std::move(scenario)),
          m_HasCopy(hasCopy)
    {}
    ~ScenarioRun();

    /// Continues after the checkpoint, or begins at the start without one. Ends with the last step, and
    /// throws what a step throws.
    Task<> Play(QUrl overlay, QString checkpoint);

    const TutorialScenario* Scenario() const { return m_Scenario; }
    /// Index of the step that was begun or performed last; -1 before the first.
    int StepIndex() const { return m_StepIndex; }

    TutorialGameContext Context;
    const bool ReplayMode;

private:
    void CopyPlayer();
    void Prepare(const QUrl& overlay);
    void PerformInitSteps();
    void SkipToCheckpoint(const QString& checkpoint);
    Task<> WaitForStart();
    Task<> PlayStep(TutorialStep* step);
    void OnStepCompleted(const TutorialStep& step);

    const QUrl m_File;
    const bool m_HasCopy;
    TutorialScenario* m_Scenario = nullptr;
    int m_StepIndex = -1;
};

}
