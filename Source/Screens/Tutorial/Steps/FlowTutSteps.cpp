/*
 * Steers the course of a scenario: blocks touches, queues the scenario that follows the tutorial,
 * and lets the player's actions choose between branches. WaitAnyTutStep waits for several
 * conditions at once, saves the index of the first that is met and plays that branch's steps. When
 * it is performed later, it reads the index back and performs the same branch without its
 * condition.
 */
#include "Tutorial/Steps/FlowTutSteps.h"

#include "Account/UserProfile.h"
#include "FrameWait.h"
#include "Log.h"
#include "Scene.h"
#include "Storage/UserPref.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

void BlockAllInteractionTutStep::Perform()
{
    SetActive(Context().TutorialUI->InteractionBlock, m_Block);
    Completed = true;
}

void SeamlessStartPostTutorialTutStep::Perform()
{
    TutorialManager::Instance()->EnqueuePostTutorialScenario();
    Completed = true;
}

// Branches

QString WaitAnyTutStep::SaveKey() const
{
    const ScenarioRun& run = *TutorialManager::Instance()->CurrentRun();
    QString name = StepName;
    if (name.trimmed().isEmpty()) name = QStringLiteral("Step#%1 (WaitAnyTutStep)").arg(run.StepIndex());
    return "tut-v2.wait-any." + run.Scenario()->FullName(name);
}

Task<> WaitAnyTutStep::PlayFirst()
{
    if (StepName.trimmed().isEmpty())
        Log::Warning(
            "Step name is required for saving the completed step. no name is provided, fallback to: " +
            SaveKey());
    std::vector<Task<>> conditions;
    for (const TutorialBranch* const branch : m_Branches)
        conditions.push_back(branch->Condition->PlayToEnd());
    // Gives the lowest index that is done, or the number of conditions while none is. Of three, if
    // the last two are met in the same frame, it gives 1; before that it gives 3, and the wait
    // goes on.
    const auto first = [&] { return std::ranges::find_if(conditions, &Task<>::IsDone) - conditions.begin(); };
    co_await FrameUntil([&] { return first() < std::ssize(conditions); });
    const int index = int(first());
    // Throws if the condition has failed, before a choice is saved.
    conditions[std::size_t(index)].Result();
    // The other conditions would otherwise go on waiting while the chosen branch plays.
    for (int i = 0; i < int(m_Branches.size()); ++i)
        if (i != index) m_Branches[i]->Condition->Abort();
    // Saved before the branch plays, under the player's own preferences. The index is the branch's
    // position, so reordering the branches changes what a saved choice means.
    Storage::UserPref::SetInt(UserProfile::Current()->PrefsId(), SaveKey(), index);

    const TutorialStepList* const list = m_Branches[index]->StepList;
    // A branch may consist of its condition alone.
    if (!list) co_return;
    for (int i = 0; i < int(list->Steps().size()); ++i) {
        TutorialStep* const step = list->Steps()[i];
        TutorialManager::Log("Playing StepList " + list->objectName() + " Step " + step->Describe(i));
        // These steps don't pass through ScenarioRun::PlayStep. Their `delayAfter` is kept, but
        // their checkpoints aren't saved and `skipInReplayMode` isn't asked.
        co_await step->PlayToEnd();
        TutorialManager::Log("StepList " + list->objectName() + " Step Completed " + step->Describe(i));
        co_await FrameSeconds(step->DelayAfter);
    }
}

void WaitAnyTutStep::Perform()
{
    // Without a saved choice this gives 0, the first branch.
    const int saved = Storage::UserPref::GetInt(UserProfile::Current()->PrefsId(), SaveKey(), 0);
    // A saved index can be too high if the scenario has lost branches since. The first branch then
    // stands in, so there must be at least one.
    const bool isKnown = saved >= 0 && saved < m_Branches.size();
    if (!isKnown)
        Log::Error(QStringLiteral("TutorialManager: There is no branch %1 of %2.").arg(saved).arg(StepName));
    const TutorialStepList* const list = m_Branches[isKnown ? saved : 0]->StepList;
    if (list)
        for (TutorialStep* const step : list->Steps()) step->PerformToEnd();
    Completed = true;
}

QString WaitAnyTutStep::OnValidate() const
{
    return StepName.trimmed().isEmpty()
               ? QStringLiteral("Without a name, the way that the player goes is forgotten.")
               : QString();
}

}
