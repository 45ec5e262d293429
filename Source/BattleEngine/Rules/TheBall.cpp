#include "Rules/TheBall.h"

#include "Rules/BattleEventPublisher.h"
#include "Rules/DeployedCard.h"
#include "Rules/Player.h"

namespace BattleEngine {

TheBall::TheBall(std::shared_ptr<DeployedCard> carrier, BattleEventPublisher& eventPublisher)
    : m_EventPublisher(eventPublisher),
      m_Carrier(std::move(carrier))
{
    if (m_Carrier) m_Carrier->m_TheBall = this;
}

int TheBall::CarrierId() const { return m_Carrier ? m_Carrier->CardId() : IdleCarrierId; }

void TheBall::ChangeBallCarrier(std::shared_ptr<DeployedCard> newCarrier)
{
    if (newCarrier == m_Carrier || (newCarrier && !newCarrier->CanClaimTheBall())) return;

    BallClaimedEventData claimed;
    claimed.PreviousCarrierId = CarrierId();
    if (m_Carrier) m_Carrier->m_TheBall = nullptr;
    m_Carrier = std::move(newCarrier);
    claimed.NewCarrierId = CarrierId();
    if (m_Carrier) {
        m_Carrier->m_TheBall = this;
        claimed.NewCarrierSlotId = m_Carrier->Slot()->SlotId();
        claimed.NewCarrierPlayerId = m_Carrier->Owner().PlayerId();
    }
    m_EventPublisher.OnBallClaimed.Raise(std::move(claimed));
}

void TheBall::NotifyCardDeployed(const std::shared_ptr<DeployedCard>& card)
{
    if (IsOnDefaultCarrier() && card->Owner().IsAttacker() && !card->Slot()->IsGoalkeeper())
        ChangeBallCarrier(card);
}

TheBallDto TheBall::ToDto() const
{
    if (!m_Carrier) return {IdleCarrierId, {}};
    return {m_Carrier->CardId(), m_Carrier->Slot()->SlotId()};
}

}
