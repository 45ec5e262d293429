#include "Widgets/TabNavButtonRelay.h"

#include "Widgets/BaseButton.h"

namespace OlvexApp {

void TabNavButtonRelay::OnCreated()
{
    static_cast<BaseButton*>(Host())->OnClick.Add({this, &TabNavButtonRelay::OnNavClicked});
}

void TabNavButtonRelay::OnNavClicked(BaseButton*)
{
    if (m_Transition) m_Transition->GoToPage(m_PageIndex);
    if (m_NavAnimator) m_NavAnimator->SetTrigger(QStringLiteral("Click"));
}

}
