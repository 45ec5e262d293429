/*
 * Changes highlights, dimming and the enlarged card panel directly on the views of the battle
 * screen. Most steps pick their targets by index and leave the rest alone, unless Exclusive gives
 * the rest the opposite state. For slots, the base class does this picking and its subclasses
 * decide what an outline change means. Each Act does nothing when there is no battle view.
 */
#include "Tutorial/Battle/LookTutSteps.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

static void SetGlowVisible(const BattleCard* card, bool visible)
{
    // Only the opacity changes, so a card without a glow doesn't get one. An empty slot may pass
    // null.
    if (card && card->View()->OuterGlow()) card->View()->OuterGlow()->setOpacity(visible ? 1 : 0);
}

// The hand

void ChangeHandCardFxBattleTutStep::Act()
{
    if (!BattleView()) return;
    const auto& cards = Board().SelfHand->Cards();
    for (int i = 0; i < int(cards.size()); ++i) {
        // Going through the hand rather than Indices means that an index beyond the last card is
        // ignored.
        if (!Indices.contains(i)) continue;
        cards[std::size_t(i)]->View()->SetDarkOverlay(Dim);
        cards[std::size_t(i)]->View()->SetOuterGlow(Outline);
    }
}

void ChangeHandOutlineVisibilityBattleTutStep::Act()
{
    if (!BattleView()) return;
    const auto& cards = Board().SelfHand->Cards();
    for (int i = 0; i < int(cards.size()); ++i) {
        const bool isNamed = Indices.contains(i);
        // Comparing the two flags yields the opposite for the others: with Visible true, named
        // cards get true and the rest false; with Visible false, it is the other way round.
        if (isNamed || Exclusive) SetGlowVisible(cards[std::size_t(i)], isNamed == Visible);
    }
}

// The pitch

void GroundOutlineTutStep::ChangeOutlines(bool self, bool isOn)
{
    if (!BattleView()) return;
    for (BattleSlot* const slot : GetGround(self)) {
        const bool isNamed = Slots.contains(int(slot->SlotID()));
        if (isNamed || Exclusive) ChangeOutline(slot, isNamed == isOn);
    }
}

void ChangeGroundOutlineVisiblityBattleTutStep::ChangeOutline(BattleSlot* slot, bool isOn)
{
    // SlotCardsOnly merely leaves out the slot; the cards still need SlotCards, so without it
    // nothing changes.
    if (!SlotCardsOnly) slot->SetOutlineVisible(isOn);
    if (SlotCards) SetGlowVisible(slot->Card(), isOn);
}

void ShowGroundOutlineBattleTutStep::ChangeOutline(BattleSlot* slot, bool isOn)
{
    if (!SlotCardsOnly) slot->SetOutlined(isOn);
    if (SlotCards && slot->Card()) slot->GetCardView()->SetOuterGlow(isOn);
}

void ChangeBallOutlineVisiblityBattleTutStep::Act()
{
    if (BattleView()) Board().Ground->Ball->Outline->setOpacity(Visible ? 1 : 0);
}

void ShowBallOutlineBattleTutStep::Act()
{
    if (BattleView()) Board().Ground->Ball->SetHighlighted(Show);
}

// The panel that shows a card enlarged

BattleCard& OpenCardInspectBattleTutStep::Card() const
{
    if (!CardSlot.isEmpty()) return CardAt(!Opponent, CardSlot.front());
    const auto& hand = Board().SelfHand->Cards();
    const auto card = std::ranges::find(hand, CardId, &BattleCard::InstanceId);
    if (card == hand.end())
        throw NothingThereException(QStringLiteral("The hand has no card %1.").arg(CardId));
    return **card;
}

void OpenCardInspectBattleTutStep::Act()
{
    if (!BattleView()) return;
    BattleCardInspect& panel = *Board().CardInspect;
    const bool isOpen = panel.CurrentCard() && panel.CurrentCard()->InstanceId == CardId;
    if (!isOpen) panel.Inspect(&Card());
    // Applied even when the panel already shows the card, so a later step can lock it or change
    // its text without opening it again.
    panel.PreventClose = PreventClose;
    if (!DescOverrideTextId.isEmpty())
        panel.setProperty("description", StringHelper::Translate(DescOverrideTextId));
}

void ControlCardInspectCloseBattleTutStep::Act()
{
    if (BattleView()) Board().CardInspect->PreventClose = !CanClose;
}

void CloseCardInspectBattleTutStep::Act()
{
    if (!BattleView()) return;
    // Lifted before closing, so that a lock set by an earlier step doesn't remain on the panel.
    Board().CardInspect->PreventClose = false;
    Board().CardInspect->Close();
}

}
