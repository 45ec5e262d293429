#pragma once

#include "Contracts/EffectDto.h"

#include <QStringList>

#include <memory>

namespace BattleEngine {

class DeployedCard;

/// The effects that lie on one deployed card: any number of boosts, and at most one of each other kind. Every
/// change is announced.
class CardEffectHolders
{
public:
    explicit CardEffectHolders(const DeployedCard& card) : m_Card(card) {}
    CardEffectHolders(const CardEffectHolders&) = delete;

    int TotalAttackModifier() const;
    int TotalDefenseModifier() const;
    bool IsExhausted() const { return m_Effects.ExhaustedEffectDto.has_value(); }
    QString ExhaustedSummary() const;
    /// One text for each kind of effect, also for those that are absent, and for each boost.
    QStringList EffectSummaries() const;
    bool IsUseAbilityAvailable() const;

    /// The counter that the ability of a new card needs, if any.
    void CreateNewEffectsByTrigger(TriggerType triggerType);
    void CreateExistingEffects(const DeployedCardEffectsDto& effects);

    void AttachEffect(const BackRowAttackPenaltyEffectDto& effect);
    /// An exhaustion that doesn't outlast the present one changes nothing.
    void AttachEffect(const ExhaustedEffectDto& effect);
    void AttachEffect(const TikiTakaEffectDto& effect);
    void AttachEffect(const AbilityUseCoolDownEffectDto& effect);
    void AttachEffect(const BoostTimedEffectDto& effect);
    void AttachEffect(const BoostPermanentEffectDto& effect);

    /// Timed effects lose a round and end at 0, and counters are reset.
    void RoundStartNotifyEffects();
    /// Counts a pass of the card's side. Returns the ability's trigger if this was the second or third pass
    /// for which it waits.
    std::optional<TriggerType> NotifyPassCompleted();
    void NotifyAbilityUsed();

    void DestroyBackRowAttackPenaltyEffect();
    /// Removes the exhaustion. True if there was one. Penalty and boosts stay.
    bool CleanseNegativeEffects();
    void DestroyAllEffects();

    const DeployedCardEffectsDto& ToDto() const { return m_Effects; }

private:
    void ReduceTimedEffects();
    void ResetPerRoundEffects();

    const DeployedCard& m_Card;
    DeployedCardEffectsDto m_Effects;
};

}
