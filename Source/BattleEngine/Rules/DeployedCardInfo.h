#pragma once

#include "Rules/IDeployedCardInfo.h"

#include <memory>

namespace BattleEngine {

class DeployedCard;

/// Shows a deployed card to the battle screen. Keeps the battle alive, because the screen may use it after
/// the end.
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
