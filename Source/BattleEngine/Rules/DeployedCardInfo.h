#pragma once

#include "Rules/IDeployedCardInfo.h"

#include <memory>

namespace BattleEngine {

class DeployedCard;

/// Looks at a deployed card for a screen that may keep the view longer than the battle is played.
class DeployedCardInfo : public IDeployedCardInfo
{
public:
    DeployedCardInfo(std::shared_ptr<const void> battle, std::shared_ptr<const DeployedCard> card)
        : m_Battle(std::move(battle)),
          m_Card(std::move(card))
    {}

    bool IsUseAbilityAvailable() const override;
    std::optional<int> UsableAbilityEnergyCost() const override;
    bool CanUseCardAbility() const override;
    bool IsExhausted() const override;
    int SlotNumberId() const override;
    int AttackForce() const override;
    int DefenseForce() const override;
    bool HasTheBall() const override;

private:
    std::shared_ptr<const void> m_Battle;
    std::shared_ptr<const DeployedCard> m_Card;
};

}
