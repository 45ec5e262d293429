/*
 * Brings a step to its end, either played over many frames or performed at once. A played step is
 * over when it sets `Completed` or when the work given to `CompleteAfter` is done. In both ways a
 * NothingThereException is logged and the scenario goes on, while other exceptions reach the
 * caller.
 */
#include "Tutorial/Scenario/TutorialStep.h"

#include "Cards/DigitalCard.h"
#include "FrameWait.h"
#include "Log.h"
#include "Manager/UIManager.h"
#include "PrimaryPointer.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

// Needs a current run, so it is meant for steps that are being played or performed.
TutorialGameContext& TutorialStep::Context() { return TutorialManager::Instance()->CurrentRun()->Context; }

std::shared_ptr<const DigitalCard> TutorialStep::CatalogueCard(int id)
{
    if (auto card = DigitalCard::Get(id)) return card;
    throw ArgumentException(QStringLiteral("There is no card %1 in the catalogue.").arg(id));
}

Task<> TutorialStep::PlayToEnd()
{
    try {
        Play();
        co_await FrameUntil([this] { return Completed || (m_Work && m_Work->IsDone()); });
        // The work may have ended with an exception. `Result` brings it out here, where the catch
        // below can still turn it into a log entry.
        if (m_Work && m_Work->IsDone()) m_Work->Result();
    } catch (const NothingThereException& exception) {
        Miss(exception);
    }
    Completed = true;
}

void TutorialStep::PerformToEnd()
{
    try {
        Perform();
    } catch (const NothingThereException& exception) {
        Miss(exception);
    }
    Completed = true;
}

void TutorialStep::Miss(const NothingThereException& exception) const
{
    Log::Error(
        QStringLiteral("TutorialManager: Step %1 %2: %3").arg(StepName, TypeName(), exception.Message()));
}

Task<> TutorialStep::WaitForMenu() { co_await FrameUntil(&UIManager::IsMenuAtRest); }

Task<> TutorialStep::WaitForClick()
{
    // If a finger is already down, there may be 4 presses and 3 releases. Lifting it makes 4
    // releases, which isn't enough; only the next click brings the fifth.
    const int presses = PrimaryPointer::PressCount();
    co_await FrameUntil([presses] { return PrimaryPointer::ReleaseCount() > presses; });
}

QString TutorialStep::TypeName() const
{
    // "OlvexApp::DialogueTutStep" becomes "DialogueTutStep".
    return QString::fromLatin1(metaObject()->className()).section("::", -1);
}

QString TutorialStep::Describe(int index) const
{
    return QStringLiteral("#%1: %2 (%3) [%4]").arg(index).arg(StepName, TypeName(), EditorHint);
}

}
