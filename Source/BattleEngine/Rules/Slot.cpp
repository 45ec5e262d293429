#include "Rules/Slot.h"

#include "EnumNames.h"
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

QString Slot::ToString() const
{
    const QString name = "SlotId: " + OlvexApp::EnumName(m_SlotId);
    return IsEmpty() ? name + " is empty" : name + ", DeployedCard: " + QString::number(*m_DeployedCardId);
}

}
