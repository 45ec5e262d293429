/*
 * Connects a button's click to a page transition and an animator, searching for whichever of the
 * two the template left unset.
 */
#include "Widgets/TabNavButtonRelay.h"

#include "SceneSearch.h"
#include "Widgets/BaseButton.h"

#include <QQuickWindow>

namespace OlvexApp {

void TabNavButtonRelay::OnCreated()
{
    if (!m_Transition) m_Transition = FindComponent<TabPageTransition>(window()->contentItem());
    if (!m_NavAnimator) m_NavAnimator = FindComponent<Animator>(Host());
    // The cast is unchecked, so the host has to be a `BaseButton`.
    static_cast<BaseButton*>(Host())->OnClick.Add({this, &TabNavButtonRelay::OnNavClicked});
}

void TabNavButtonRelay::OnNavClicked(BaseButton*)
{
    if (m_Transition) m_Transition->GoToPage(m_PageIndex);
    if (m_NavAnimator) m_NavAnimator->SetTrigger(QStringLiteral("Click"));
}

}
