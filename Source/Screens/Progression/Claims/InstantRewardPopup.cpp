/*
 * Fills the popup with the duration as text and with the amounts, then hands the caller the task
 * from `End` to await.
 */
#include "Progression/Claims/InstantRewardPopup.h"

#include "Manager/UIManager.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

Task<bool> InstantRewardPopup::Open(int minutes, const ResourceAmounts& rewards)
{
    auto* const popup = UIManager::Instance()->OpenPopup<InstantRewardPopup>();
    popup->m_Duration = StringHelper::GetInstantRewardAmountText(minutes);
    emit popup->filled();
    popup->m_Rewards->Show(rewards);
    return popup->End();
}

}
