#pragma once

#include "Rules/AbilityTargeting.h"

#include <memory>
#include <vector>

namespace BattleEngine {

class ActiveCard;
class DeployedCard;

/// What an ability does, to a whole player or to the cards in a formation of slots. Where it can do nothing
/// it announces why.
class AbilityFunction
{
public:
    /// None when the function aims at a formation and the card stands on no slot.
    static std::optional<AbilityFunction> TryCreate(const AbilityFunctionDto& function,
                                                    ActiveCard& ownerCard);

    /// May take the owner card itself off the field. The caller must hold a `shared_ptr` to that card until
    /// this returns.
    void Execute() const;

    QString ToString() const;

private:
    using Cards = std::vector<std::shared_ptr<DeployedCard>>;

    AbilityFunction(const AbilityFunctionDto& function, AbilityTargeting targeting, ActiveCard& ownerCard);

    void AddEnergy(Player& target) const;
    void RemoveEnergy(Player& target) const;
    void StealEnergy(Player& target) const;
    void DrawCard(Player& target) const;
    void Revitalize(Player& target) const;
    void AnnounceRanOn(const Player& target) const;

    Cards FindCardsInFormation(const Player& target) const;
    void AnnounceEmptyFormation() const;
    void Boost(Player& target, const Cards& cards, EffectType effect) const;
    void Stun(Player& target, const Cards& cards) const;
    void Exhaust(Player& target, const Cards& cards) const;
    void Cleanse(Player& target, const Cards& cards) const;
    void Recall(Player& target, const Cards& cards) const;

    void RunOnEach(const Player& target, const Cards& cards, const auto& act) const;
    /// Like `RunOnEach`, for functions by which a card loses the ball. At the end, a team-mate that can claim
    /// it takes the ball.
    void HitEach(const Player& target, const Cards& cards, const auto& hit) const;

    void AnnounceFailure(FunctionFailType reason) const;

    FunctionType m_Type;
    int m_Amount;
    std::optional<int> m_DurationRounds;
    AbilityTargeting m_Targeting;
    ActiveCard* m_OwnerCard;
};

}
