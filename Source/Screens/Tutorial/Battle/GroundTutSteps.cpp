/*
 * Changes the cards on one side of the pitch by publishing battle events; slots and hands are only
 * read here, to learn which card stands where and what its current values are. The step that sets
 * up a side walks its slots and either empties, fills or skips each one, and the advanced variant
 * overrides just the filling so that a card can also be updated in place. The remaining steps
 * publish one or two events about a single card.
 */
#include "Tutorial/Battle/GroundTutSteps.h"

#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Contracts/AbilityEvents.h"
#include "Contracts/PlayerEvents.h"
#include "Tutorial/Battle/ChangeObjectInteractablityBattleTutStep.h"

using namespace BattleEngine;

namespace OlvexApp {

void ChangeGroundBattleTutStep::Act()
{
    ChangeObjectInteractablityBattleTutStep disable;
    for (int slot = 0; slot < int(GetGround(Player).size()); ++slot) {
        // The loop runs over the real slots, so an entry with a slot number outside the side is
        // ignored, and of two entries for one slot the first wins. Say slot 1 is named with card 7
        // and slot 3 with -1: slot 1 is filled, slot 3 emptied, and the others are emptied too
        // unless ChangeVsSet is set.
        const auto card = std::ranges::find(Ground, slot, &GroundCard::Slot);
        const bool isNamed = card != Ground.end();
        if (isNamed) disable.Slots << slot;
        if (isNamed && (*card)->CardId >= 0)
            Put(**card);
        else if (isNamed || !ChangeVsSet)
            Discard(slot);
    }
    if (!DisableIntractability) return;
    disable.Disable = true;
    disable.OpponentSlots = !Player;
    disable.Perform();
}

void ChangeGroundBattleTutStep::Discard(int slot) const
{
    const BattleCard* const card = SlotAt(Player, slot)->Card();
    // An empty slot publishes nothing, so callers may ask for any slot of the side.
    if (!card) return;
    PublishBattleEvent(CardDiscardedFromSlotEventData{
        {PlayerId(), QString(), card->InstanceId}, DiscardReason::Replaced, ToSlotId(Player, slot)});
}

void ChangeGroundBattleTutStep::Deploy(int slot, int cardId, int attack, int defense, bool isExhausted) const
{
    const SlotId slotId = ToSlotId(Player, slot);
    PublishBattleEvent(CardDeployedEventData{{PlayerId(), QString()},
                                             cardId,
                                             Deployed(cardId, slotId, attack, defense, isExhausted),
                                             slotId,
                                             CatalogueCard(cardId)->Energy});
}

void ChangeGroundAdvancedBattleTutStep::Put(const GroundCard& card) const
{
    const BattleCard* const held = SlotAt(Player, card.Slot)->Card();
    // A card's InstanceId is compared with the catalogue id here. If the slot holds card 7, a
    // CardId of 7 or 0 updates it in place, while 9 deploys a new card.
    const bool isNew = card.CardId > 0 && (!held || held->InstanceId != card.CardId);
    if (isNew) return Deploy(card.Slot, card.CardId, card.Attack, card.Defense, card.Exhausted);

    const BattleCard& changed = CardAt(Player, card.Slot);
    // A negative attack or defense keeps the value the card shows now; 0 is a real value and is
    // applied.
    const DeployedCardDto record(changed.InstanceId, changed.CardInfo, ToSlotId(Player, card.Slot),
                                 card.Attack >= 0 ? card.Attack : changed.View()->CurrentAttack(),
                                 card.Defense >= 0 ? card.Defense : changed.View()->CurrentDefense(),
                                 card.Exhausted);
    const auto attach = [&](std::shared_ptr<const EffectDto> effect) {
        PublishBattleEvent(
            EffectAttachedEventData{{PlayerId(), QString(), changed.InstanceId, std::move(effect)}, record});
    };
    attach(std::make_shared<BoostPermanentEffectDto>(0, EffectType::BoostAttackDefense));
    attach(std::make_shared<ExhaustedEffectDto>());
}

void DropCardBattleTutStep::Act()
{
    const auto& hand = Board().SelfHand->Cards();
    int card = Id;
    // The index only counts for the player; for the opponent, Id is always taken as the card's id.
    // A bad index throws before an event is published, so the board stays unchanged.
    if (Player && IsHandIndex) {
        if (Id < 0 || Id >= int(hand.size()))
            throw NothingThereException(QStringLiteral("The hand has no card %1.").arg(Id));
        card = hand[std::size_t(Id)]->InstanceId;
    }
    // Must be read before the card leaves, because the event reports how many cards remain: a hand
    // of 4 gives 3.
    const int count = Player ? Board().SelfHand->GetCardCount() : Board().OpponentHand->GetCardCount();
    const SlotId slot = ToSlotId(Player, Slot);
    PublishBattleEvent(CardExtractedFromHandEventData{{PlayerId(), QString()}, count - 1, card});
    PublishBattleEvent(CardDeployedEventData{
        {PlayerId(), QString()}, card, Deployed(card, slot), slot, CatalogueCard(card)->Energy});
}

void SwapCardsBattleTutStep::Act()
{
    PublishBattleEvent(CardMovedEventData{{PlayerId(), QString()},
                                          CardAt(Player, From).InstanceId,
                                          ToSlotId(Player, From),
                                          ToSlotId(Player, To)});
}

void ChangeExhaustCardBattleTutStep::Act()
{
    const BattleCard& card = CardAt(Player, Slot);
    // Current attack and defense are copied into the record, so that only the exhausted flag
    // differs.
    const DeployedCardDto record(card.InstanceId, card.CardInfo, ToSlotId(Player, Slot),
                                 card.View()->CurrentAttack(), card.View()->CurrentDefense(), Exhaust);
    const auto effect = std::make_shared<ExhaustedEffectDto>(0, 1, 1);
    if (Exhaust)
        PublishBattleEvent(EffectAttachedEventData{{PlayerId(), QString(), card.InstanceId, effect}, record});
    else
        PublishBattleEvent(
            EffectDestroyedEventData{{PlayerId(), QString(), card.InstanceId, effect}, record});
}

}
