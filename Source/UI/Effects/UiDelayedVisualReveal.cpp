/*
 * On each enabling, a routine waits for the delay and then shows the object. Its handle is kept so
 * that an earlier reveal can cancel the wait.
 */
#include "Effects/UiDelayedVisualReveal.h"

#include "FrameWait.h"
#include "Scene.h"

namespace OlvexApp {

void UiDelayedVisualReveal::OnEnabled()
{
    if (!VisualRoot) return;
    if (m_HideVisualOnActivate) SetActive(VisualRoot, false);
    m_RevealRoutine = StartRoutine(Reveal());
}

void UiDelayedVisualReveal::OnDisabled()
{
    if (VisualRoot && m_ResetOnDeactivate) SetActive(VisualRoot, false);
}

Routine UiDelayedVisualReveal::Reveal()
{
    co_await FrameSeconds(Delay);
    SetActive(VisualRoot, true);
}

void UiDelayedVisualReveal::RevealNow()
{
    // Otherwise the routine could show the object again after it has been hidden in the meantime.
    m_RevealRoutine.Stop();
    if (VisualRoot && IsActive()) SetActive(VisualRoot, true);
}

}
