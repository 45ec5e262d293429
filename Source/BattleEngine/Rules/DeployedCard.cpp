/*
 * Combines the printed values of a card with its effects and its slot to tell how strong it is and
 * what it may do. Queries are computed afresh on each call, so they follow changes of slot or
 * effects at once.
 */
#include "Rules/DeployedCard.h"

#include "Rules/Ability.h"
#include "Rules/Player.h"
#include "Rules/Slot.h"

#include <algorithm>

namespace BattleEngine {

DeployedCard::DeployedCard(const CardDto& card, Player& owner, BattleEngine::Slot& slot)
    : ActiveCard(card, owner),
      m_Slot(&slot),
      m_Effects(*this)
{}

// The slot must point back to this card. One that has been replaced there still knows its slot but
// gets no more triggers.
bool DeployedCard::CanReceiveFieldTriggers() const { return m_Slot->DeployedCardId() == CardId(); }

int DeployedCard::ModifiedAttackValue() const
{
    return CardInfo()->AttackValue + m_Effects.TotalAttackModifier();
}

int DeployedCard::ModifiedDefenseValue() const
{
    return CardInfo()->DefenseValue + m_Effects.TotalDefenseModifier();
}

// With an attack of 2 and a modifier of -3, the modified value is -1 and the force 0.
int DeployedCard::AttackForce() const { return std::max(0, ModifiedAttackValue()); }
int DeployedCard::DefenseForce() const { return std::max(0, ModifiedDefenseValue()); }

bool DeployedCard::CanClaimTheBall() const
{
    return CanReceiveFieldTriggers() && !IsExhausted() && !HasTrait(TraitType::GoalKeeper);
}

std::optional<int> DeployedCard::UsableAbilityEnergyCost() const
{
    return Ability() ? Ability()->UseEnergyCost() : std::nullopt;
}

bool DeployedCard::CanUseCardAbility() const
{
    // The cost is tested for being there, not for its amount, so an ability that costs 0 can be
    // used.
    return UsableAbilityEnergyCost() && IsUseAbilityAvailable() && CanReceiveFieldTriggers();
}

bool DeployedCard::TryAttachDefaultExhaustEffect()
{
    const bool wasFresh = !IsExhausted();
    // Takes a new id even if the card is already exhausted, as the moderator does.
    m_Effects.AttachEffect(ExhaustedEffectDto(Owner().NewEffectId(), 1, 1));
    return wasFresh;
}

void DeployedCard::SetBackRowAttackPenaltyEffect(int penaltyAmount)
{
    // Removal comes before the trait test, so 0 clears a penalty from any card.
    if (penaltyAmount == 0)
        m_Effects.DestroyBackRowAttackPenaltyEffect();
    else if (!HasTrait(TraitType::Range))
        m_Effects.AttachEffect(BackRowAttackPenaltyEffectDto(Owner().NewEffectId(), penaltyAmount));
}

DeployedCardDto DeployedCard::ToDto() const
{
    return {CardId(),       CardInfo(),    m_Slot->SlotId(), AttackForce(),
            DefenseForce(), IsExhausted(), m_Effects.ToDto()};
}

}
