#pragma once

#include "Contracts/CardDto.h"

#include <memory>

namespace BattleEngine {

class Ability;
class Player;
class Slot;

/// A card that lies face up, so that its ability can act. Cards in the deck, in the hand and on the discard
/// pile are mere records. `CardFactory` makes the active ones.
class ActiveCard
{
public:
    ActiveCard(const CardDto& card, Player& owner);
    ActiveCard(const ActiveCard&) = delete;
    virtual ~ActiveCard();

    int CardId() const { return m_CardId; }
    Player& Owner() const { return m_Owner; }
    /// Never null.
    const SharedCardInfo& CardInfo() const { return m_CardInfo; }
    bool HasTrait(TraitType trait) const { return HasFlag(m_CardInfo->TraitTypes, trait); }

    /// Null if the card has no ability. Also null for a card of the skill flip whose ability acts on a
    /// formation.
    const BattleEngine::Ability* Ability() const { return m_Ability.get(); }
    /// Where the card stands, or stood when it left the field. None for a card of the skill flip.
    virtual BattleEngine::Slot* Slot() const { return nullptr; }

    /// Off the field only `OnDiscard` reaches a card.
    virtual bool CanReceiveFieldTriggers() const { return false; }
    /// Runs the ability if it waits for this moment. It may take the card off the field: the caller keeps the
    /// card alive.
    void RaiseTrigger(TriggerType triggerType);
    /// If the ability waits for this trigger, announces that its condition isn't met.
    void FailTrigger(TriggerType triggerType);

    /// The card as it lies in a pile. Effects stay behind.
    CardDto ToNormalCard(CardZone newCardZone) const { return {m_CardId, newCardZone, m_CardInfo}; }
    QString ToString() const { return ToNormalCard({}).ToString(); }

private:
    friend class CardFactory;

    bool WaitsFor(TriggerType triggerType) const;

    Player& m_Owner;
    int m_CardId;
    SharedCardInfo m_CardInfo;
    std::unique_ptr<BattleEngine::Ability> m_Ability;
};

}
