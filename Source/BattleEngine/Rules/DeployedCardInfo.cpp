/*
 * Passes each question on to the live card, so two calls may give different answers when the
 * battle has moved on in between. The card is shared, so it can still be asked after it has left
 * the field.
 */
#include "Rules/DeployedCardInfo.h"

#include "Rules/DeployedCard.h"
#include "Rules/Slot.h"

namespace BattleEngine {

bool DeployedCardInfo::IsUseAbilityAvailable() const { return m_Card->IsUseAbilityAvailable(); }
std::optional<int> DeployedCardInfo::UsableAbilityEnergyCost() const
{
    return m_Card->UsableAbilityEnergyCost();
}
bool DeployedCardInfo::CanUseCardAbility() const { return m_Card->CanUseCardAbility(); }
bool DeployedCardInfo::IsExhausted() const { return m_Card->IsExhausted(); }
int DeployedCardInfo::SlotNumberId() const { return m_Card->Slot()->SlotNumber(); }
int DeployedCardInfo::AttackForce() const { return m_Card->AttackForce(); }
int DeployedCardInfo::DefenseForce() const { return m_Card->DefenseForce(); }
bool DeployedCardInfo::HasTheBall() const { return m_Card->HasTheBall(); }

}
