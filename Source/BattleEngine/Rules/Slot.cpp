#include "Rules/Slot.h"

#include "Rules/DeployedCard.h"
#include "Rules/SlotIdUtils.h"

namespace BattleEngine {

Slot::Slot(TeamId teamId, int slotNumber, int attackPenalty)
    : m_SlotId(SlotIdUtils::ToSlotId(teamId, slotNumber)),
      m_SlotNumber(slotNumber),
      m_AttackPenalty(attackPenalty)
{}

SlotType Slot::SlotType() const { return SlotIdUtils::ToSlotType(m_SlotId); }

void Slot::SetNewCard(DeployedCard& card)
{
    SetExistingCard(card);
    card.SetBackRowAttackPenaltyEffect(m_AttackPenalty);
}

void Slot::SetExistingCard(DeployedCard& card)
{
    m_DeployedCardId = card.CardId();
    card.SetSlotOnField(*this);
}

}
