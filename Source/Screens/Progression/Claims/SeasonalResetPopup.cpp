/*
 * Shows the new trophy count and, whenever the popup is closed through `Close`, publishes
 * `SeasonalResetInformedEvent` after the base class has done its part.
 */
#include "Progression/Claims/SeasonalResetPopup.h"

#include "EventHub.h"
#include "Manager/UIManager.h"
#include "Messages/ISeasonalResetPopup.h"

namespace OlvexApp {

Task<bool> SeasonalResetPopup::Open(int newTrophy)
{
    auto* const popup = UIManager::Instance()->OpenPopup<SeasonalResetPopup>();
    popup->m_NewTrophy = newTrophy;
    emit popup->filled();
    return popup->End();
}

void SeasonalResetPopup::Close()
{
    AwaitedPopup::Close();
    EventHub<SeasonalResetInformedEvent>::Publish({});
}

}
