/*
 * Copies the prize, the name and the description into the popup, and emits `filled` once all three
 * are set.
 */
#include "Progression/Claims/WonPrizePopup.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

void WonPrizePopup::Open(const EventWinnerItemDto& winner, const QString& description)
{
    auto* const popup = UIManager::Instance()->OpenPopup<WonPrizePopup>();
    popup->m_Prize = winner.Prize;
    popup->m_RealName = winner.RealName;
    popup->m_Description = description;
    emit popup->filled();
}

}
