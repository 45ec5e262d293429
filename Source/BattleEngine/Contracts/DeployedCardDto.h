/*
 * Describes a card on the field: the id, zone and printed information from its bases, together
 * with the slot, the current forces and the effects that lie on it. The constructors fix the zone,
 * so callers never pass it.
 */
#pragma once

#include "Contracts/CardDto.h"
#include "Contracts/EffectDto.h"

namespace BattleEngine {

/// A card on the field with its forces after all effects. A card deployed a moment ago has no effects record
/// yet.
struct DeployedCardDto : ActiveCardDto
{
    BattleEngine::SlotId SlotId{};
    int AttackForce = 0;
    int DefenceForce = 0;
    bool IsExhausted = false;
    std::optional<BattleEngine::DeployedCardEffectsDto> DeployedCardEffectsDto;

    // Makes a placeholder with id 0, slot None and null card information, although its zone
    // already reads OnTheField. Fill in the information before dereferencing it.
    DeployedCardDto() : DeployedCardDto(0, nullptr, SlotId::None, 0, 0, false) {}

    DeployedCardDto(int cardId, SharedCardInfo cardInfoDto, BattleEngine::SlotId slotId, int attackForce,
                    int defenceForce, bool isExhausted,
                    std::optional<BattleEngine::DeployedCardEffectsDto> deployedCardEffectsDto = {})
        : ActiveCardDto{{cardId, CardZone::OnTheField, std::move(cardInfoDto)}},
          SlotId(slotId),
          AttackForce(attackForce),
          DefenceForce(defenceForce),
          IsExhausted(isExhausted),
          DeployedCardEffectsDto(std::move(deployedCardEffectsDto))
    {}
};
// Only the members added here are listed; the id, zone and card information come through the
// described base.
BOOST_DESCRIBE_STRUCT(DeployedCardDto, (ActiveCardDto),
                      (SlotId, AttackForce, DefenceForce, IsExhausted, DeployedCardEffectsDto))

}
