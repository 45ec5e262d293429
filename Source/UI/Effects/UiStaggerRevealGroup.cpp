/*
 * One routine waits some frames, hides the visual roots and starts a further routine for each
 * usable entry. The delays therefore run side by side: 0.2 and 0.5 end 0.3 seconds apart.
 */
#include "Effects/UiStaggerRevealGroup.h"

#include "FrameWait.h"
#include "Scene.h"

namespace OlvexApp {

Routine UiStaggerRevealGroup::Play()
{
    co_await NextFrame(m_WaitFramesBeforePlay);
    HideAll();
    for (UiStaggerRevealEntry* const entry : m_Entries) {
        // An entry whose shell is hidden now is left out, even if the shell appears before its
        // delay is over.
        if (entry->Shell && entry->VisualRoot && entry->Shell->isVisible()) StartRoutine(Reveal(entry));
    }
}

Routine UiStaggerRevealGroup::Reveal(UiStaggerRevealEntry* entry)
{
    co_await FrameSeconds(entry->Delay);
    if (entry->Shell->isVisible()) SetActive(entry->VisualRoot, true);
}

void UiStaggerRevealGroup::HideAll()
{
    for (const UiStaggerRevealEntry* const entry : m_Entries) {
        if (entry->VisualRoot) SetActive(entry->VisualRoot, false);
    }
}

}
