/*
 * Plays the coach's steps on the overlay of the current run. Those that show something wait until
 * the menus are at rest, so that they don't appear over a moving screen; those that hide something
 * act at once. What is shown outlasts its step, unless a large dialogue is set to hide on a click.
 */
#include "Tutorial/Steps/CoachTutSteps.h"

#include "FrameWait.h"
#include "Settings/GlobalData.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

Task<> HighlightTutStep::Show()
{
    co_await WaitForMenu();
    Context().TutorialUI->Highlighter->UpdateHighlight(Setting);
}

void ClearHighlightTutStep::Play()
{
    Context().TutorialUI->Highlighter->ClearAll();
    Completed = true;
}

Task<> DialogueTutStep::Talk()
{
    co_await WaitForMenu();
    TutorialDialogue& dialogue = *Context().TutorialUI->Dialogue;
    dialogue.ShowDialogue(Setting);
    // Other boxes end the step here and stay visible while the scenario goes on.
    if (!Setting.Large || Setting.NoWaitForClick) co_return;
    co_await FrameSeconds(GlobalData::Get().TutorialSetting.LargeDialogueDismissDelay);
    dialogue.SetTakesTap(true);
    // Begins to count only after the delay, so a press from before that moment doesn't close the
    // box, even if it is released later.
    co_await WaitForClick();
    dialogue.SetTakesTap(false);
    if (Setting.HideLargeOnClick) dialogue.HideDialogue();
}

QString DialogueTutStep::OnValidate() const
{
    return Setting.TextId.isEmpty() ? QStringLiteral("The coach says nothing.") : QString();
}

void HideDialogueTutStep::Play()
{
    Context().TutorialUI->Dialogue->HideDialogue();
    Completed = true;
}

Task<> InteractionGuideTutStep::Show()
{
    co_await WaitForMenu();
    Context().TutorialUI->InteractionGuide->ShowGuide(Setting);
}

void HideInteractionGuideTutStep::Play()
{
    Context().TutorialUI->InteractionGuide->HideGuide();
    Completed = true;
}

void PlaySoundTutStep::Play()
{
    // A step without a sound is simply completed.
    if (m_Sound) m_Sound->Play();
    Completed = true;
}

}
