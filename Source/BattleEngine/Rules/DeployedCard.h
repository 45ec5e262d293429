#pragma once

#include "Contracts/DeployedCardDto.h"
#include "Rules/ActiveCard.h"
#include "Rules/CardEffectHolders.h"

namespace BattleEngine {

class TheBall;

/// A card on the field.
class DeployedCard : public ActiveCard
{
public:
    DeployedCard(const CardDto& card, Player& owner, BattleEngine::Slot& slot);

    BattleEngine::Slot* Slot() const override { return m_Slot; }
    void SetSlotOnField(BattleEngine::Slot& slot) { m_Slot = &slot; }
    bool CanReceiveFieldTriggers() const override;

    // Forces

    int ModifiedAttackValue() const;
    int ModifiedDefenseValue() const;
    /// The values that count in a duel and are shown: never below 0.
    int AttackForce() const;
    int DefenseForce() const;

    // The ball

    bool HasTheBall() const { return m_TheBall; }
    BattleEngine::TheBall* TheBall() const { return m_TheBall; }
    bool CanClaimTheBall() const;

    // The ability, when the player can use it at will

    std::optional<int> UsableAbilityEnergyCost() const;
    bool IsUseAbilityAvailable() const { return m_Effects.IsUseAbilityAvailable(); }
    bool CanUseCardAbility() const;
    void NotifyAbilityUsed() { m_Effects.NotifyAbilityUsed(); }

    // Effects

    bool IsExhausted() const { return m_Effects.IsExhausted(); }
    QString ExhaustedSummary() const { return m_Effects.ExhaustedSummary(); }
    QStringList EffectSummaries() const { return m_Effects.EffectSummaries(); }
    /// Exhausts the card for this round. True when it was fresh before.
    bool TryAttachDefaultExhaustEffect();
    /// The penalty of the slot that the card comes to; 0 takes an earlier one away. Long-range cards get
    /// none.
    void SetBackRowAttackPenaltyEffect(int penaltyAmount);
    void AttachBoostEffect(const BoostTimedEffectDto& boost) { m_Effects.AttachEffect(boost); }
    void AttachBoostEffect(const BoostPermanentEffectDto& boost) { m_Effects.AttachEffect(boost); }
    void RoundStartNotify() { m_Effects.RoundStartNotifyEffects(); }
    /// Counts a pass of the card's side. When that was the last pass that a trigger needs, returns the
    /// trigger.
    std::optional<TriggerType> NotifyPassCompleted() { return m_Effects.NotifyPassCompleted(); }
    /// True when the card was exhausted.
    bool TryCleanseNegativeEffects() { return m_Effects.CleanseNegativeEffects(); }
    void DestroyAllEffects() { m_Effects.DestroyAllEffects(); }

    DeployedCardDto ToDto() const;

private:
    friend class CardFactory;
    friend class BattleEngine::TheBall;

    BattleEngine::Slot* m_Slot;
    BattleEngine::TheBall* m_TheBall = nullptr;
    CardEffectHolders m_Effects;
};

}
