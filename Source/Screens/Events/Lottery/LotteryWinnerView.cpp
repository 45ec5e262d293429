/*
 * Copies one winner into the fields that QML reads, then emits `changed` once for them all.
 */
#include "Events/Lottery/LotteryWinnerView.h"

#include "Account/UserSession.h"

namespace OlvexApp {

bool LotteryWinnerView::IsPlayer(const LotteryHistoryItem::Winner& winner)
{
    // A winner without an id, or a missing session, gives false.
    return winner.Id && UserSession::Current() && *winner.Id == UserSession::Current()->Id();
}

void LotteryWinnerView::Show(const LotteryHistoryItem::Winner& winner)
{
    m_UserName = winner.UserName;
    m_RealName = winner.RealName.isEmpty() ? winner.UserName : winner.RealName;
    m_Prize = winner.Prize;
    m_IsMe = IsPlayer(winner);
    emit changed();
}

}
