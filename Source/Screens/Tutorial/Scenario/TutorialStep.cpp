#include "Tutorial/Scenario/TutorialStep.h"

#include "Manager/MenuRest.h"
#include "PrimaryPointer.h"
#include "TaskHelper.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

TutorialGameContext& TutorialStep::Context() { return TutorialManager::Instance()->CurrentRun()->Context; }

Task<> TutorialStep::PlayToEnd()
{
    Play();
    const auto isOver = [this] { return Completed || (m_Work && m_Work->IsDone()); };
    co_await TaskHelper::Until(isOver);
    if (m_Work && m_Work->IsDone()) m_Work->Result();
    Completed = true;
}

Task<> TutorialStep::WaitForMenu() { co_await TaskHelper::Until(&IsMenuAtRest); }

Task<> TutorialStep::WaitForClick()
{
    const int presses = PrimaryPointer::PressCount();
    const auto isClicked = [presses] { return PrimaryPointer::ReleaseCount() > presses; };
    co_await TaskHelper::Until(isClicked);
}

QString TutorialStep::Describe(int index) const
{
    const QString type = QString::fromLatin1(metaObject()->className()).section("::", -1);
    return QStringLiteral("#%1: %2 (%3) [%4]").arg(index).arg(StepName, type, EditorHint);
}

}
