/*
 * Hides the parts of the match screen and brings them back one at a time, so that a tutorial can
 * introduce them. The beginner's view clears most of the board, and later steps show or animate
 * single parts. For an entrance, `Enter` plays the animation and `Act` then sets the lasting
 * state, which also works without the animation. Parts are hidden in different ways, by activity,
 * opacity or scale, and have to be shown again in the same way. Each `Act` does nothing without a
 * battle view.
 */
#include "Tutorial/Battle/ElementTutSteps.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"

#include <QQmlProperty>

namespace OlvexApp {

// Slots 0 to 5 form two rows of three; slot 6 lies outside them.
static const std::vector<int> AllSevenSlots{0, 1, 2, 3, 4, 5, 6};
static const std::vector<int> SlotsOfThePitch{0, 1, 2, 3, 4, 5};

void BeginnerViewBattleTutStep::Act()
{
    if (!BattleView()) return;
    const BattleDisplays& displays = *Board().UI;
    for (const bool self : {true, false}) {
        SetActive(displays.Of(self).DrawPileObject, false);
        SetActive(displays.Of(self).EnergyAnimator->Host(), false);
        for (BattleSlot* const slot : GetGround(self)) SetActive(slot, false);
    }
    // The casts give the list a single element type, which the loop needs.
    for (QQuickItem* const object :
         {static_cast<QQuickItem*>(Board().Ground->Ball), static_cast<QQuickItem*>(displays.EndTurnButton),
          static_cast<QQuickItem*>(displays.SurrenderButton), displays.RoundChip, displays.Announcer->Host()})
        SetActive(object, false);
    // The timer is hidden by opacity, so `SetActive` wouldn't bring it back; the `TimeBar`
    // entrance sets the opacity to 1.
    displays.Timer->setOpacity(0);
}

static void ShowHands(const OlvexApp::BattleView& board, bool shown)
{
    SetActive(board.SelfHand, shown);
    SetActive(board.OpponentHand, shown);
}

/// Shows a button that does nothing: a step that waits for it adds its own handler.
static void BringButton(BaseButton* button)
{
    button->RemoveAllOnClickHandlers();
    SetActive(button, true);
}

void HideUIElementBattleTutStep::Play()
{
    TutorialUI& overlay = *Context().TutorialUI;
    const Handler<> complete(this, [this] { Completed = true; });
    // These two animations take time and complete the step through the handler. Returning here
    // keeps `Perform` from running before they end.
    if (Type == GroundSections) return overlay.PlayAnimationGroundSections(false, complete);
    if (Type == GroundMovement) return overlay.PlayAnimationGroundMovement(false, complete);
    // The labels and the end popup are reached through the overlay and the `UIManager`, not the
    // board. They are handled here because `Act` gives up without a battle view.
    if (Type == SlotLabels) overlay.ShowHideSlotLabels(false);
    // In this class the bare name `BattleEndPopup` is a value of `Type`, so the popup's class
    // needs its namespace.
    if (Type == BattleEndPopup) UIManager::Instance()->ClosePopup<OlvexApp::BattleEndPopup>();
    Perform();
}

void HideUIElementBattleTutStep::Act()
{
    if (!BattleView()) return;
    const BattleDisplays& displays = *Board().UI;
    if (Type == Hands) ShowHands(Board(), false);
    if (Type == EndTurnButton) SetActive(displays.EndTurnButton, false);
    if (Type == Announcer) SetActive(displays.Announcer->Host(), false);
    if (Type == SurrenderButton) displays.SurrenderButton->setScale(0);
    if (Type == TimeBar) displays.Timer->setOpacity(0);
}

void ShowUIElementBattleTutStep::Act()
{
    if (!BattleView()) return;
    const BattleDisplays& displays = *Board().UI;
    if (Type == Hands) ShowHands(Board(), true);
    if (Type == EndTurnButton) BringButton(displays.EndTurnButton);
    if (Type == Announcer) SetActive(displays.Announcer->Host(), true);
    if (Type != SurrenderButton) return;
    // The button may have been hidden by scale in `HideUIElementBattleTutStep` or deactivated by
    // the beginner's view. Restoring both covers either case.
    displays.SurrenderButton->setScale(1);
    BringButton(displays.SurrenderButton);
}

// Entrances

void IntroUIElementBattleTutStep::Play()
{
    TutorialUI& overlay = *Context().TutorialUI;
    const Handler<> complete(this, [this] { Completed = true; });
    // As with hiding, the handler completes the step when the overlay's animation is over.
    if (Type == GroundSections) return overlay.PlayAnimationGroundSections(true, complete);
    if (Type == GroundMovement) return overlay.PlayAnimationGroundMovement(true, complete);
    if (BattleView()) Enter();
    Perform();
}

/// Plays the animation. It must run before `Act`: what is shown already isn't animated.
void IntroUIElementBattleTutStep::Enter()
{
    switch (Type) {
    // In these pairs 01 is the player's own side and 02 the opponent's, so the comparison yields
    // the `self` argument.
    case DrawPile01:
    case DrawPile02: return TutorialUI::IntroBattleDrawPile(Type == DrawPile01);
    case Energy01:
    case Energy02: return TutorialUI::IntroBattleEnergy(Type == Energy01);
    case Slot01:
    case Slot02: return TutorialUI::IntroBattleSlots(Type == Slot01, {Slot});
    case AllSlots01:
    case AllSlots02: return TutorialUI::IntroBattleSlots(Type == AllSlots01);
    case MainSlots:
    case AllSlots:
        for (const bool self : {true, false})
            TutorialUI::IntroBattleSlots(self, Type == MainSlots ? SlotsOfThePitch : AllSevenSlots);
        return;
    case Ball: return TutorialUI::IntroBattleBall();
    case EndTurnButtonBasic: return TutorialUI::IntroBattleEndTurnButton();
    case SlotLabels: return Context().TutorialUI->ShowHideSlotLabels(true);
    // Without a handler the step doesn't wait for this animation, unlike `GroundSections`.
    case GroundSectionsInstantiate: return Context().TutorialUI->PlayAnimationGroundSections(true);
    case SkillFlipDrawPile: return ShowDuelPiles();
    // Types without an animation, such as `Round` or `TimeBar`, simply appear in `Act`.
    default: return;
    }
}

void IntroUIElementBattleTutStep::Act()
{
    if (!BattleView()) return;
    const BattleDisplays& displays = *Board().UI;
    switch (Type) {
    case DrawPile01:
    case DrawPile02: return SetActive(displays.Of(Type == DrawPile01).DrawPileObject, true);
    case Energy01:
    case Energy02: return SetActive(displays.Of(Type == Energy01).EnergyAnimator->Host(), true);
    case Slot01:
    // Touches a single slot and leaves the others as they are, unlike the cases below that go
    // through `ShowSlots`.
    case Slot02: return SetActive(SlotAt(Type == Slot01, Slot), true);
    case AllSlots01:
    case AllSlots02: return ShowSlots(Type == AllSlots01, AllSevenSlots);
    case MainSlots:
    case AllSlots:
        for (const bool self : {true, false})
            ShowSlots(self, Type == MainSlots ? SlotsOfThePitch : AllSevenSlots);
        return;
    case Ball: return SetActive(Board().Ground->Ball, true);
    case EndTurnButtonBasic: return ShowEndTurnButton(true);
    case EndTurnButtonNormal: return ShowEndTurnButton(false);
    case SurrenderButton: displays.SurrenderButton->setScale(1); return BringButton(displays.SurrenderButton);
    case Round: return SetActive(displays.RoundChip, true);
    case TimeBar: return displays.Timer->setOpacity(1);
    case Announcer: return SetActive(displays.Announcer->Host(), true);
    default: return;
    }
}

void IntroUIElementBattleTutStep::ShowSlots(bool self, const std::vector<int>& shown)
{
    // Slots that aren't listed are hidden, not skipped: `MainSlots` switches slot 6 off even if it
    // was visible.
    for (BattleSlot* const slot : GetGround(self))
        SetActive(slot, std::ranges::count(shown, int(slot->SlotID())) > 0);
}

/// The label of the basic button has no margins. The `Bag` keeps the usual ones.
void IntroUIElementBattleTutStep::ShowEndTurnButton(bool isBasic)
{
    const BattleDisplays& displays = *Board().UI;
    QVariant& usual = Context().Bag["EndButton.RectTransform"];
    for (const char* const margin : {"anchors.leftMargin", "anchors.rightMargin"}) {
        QQmlProperty text(displays.EndTurnText, QString::fromLatin1(margin));
        // Saved only once, before the first write, so showing the basic button again can't store
        // the 0. Both margins share the value, which is read from the left one: with 12 saved, the
        // normal button gets 12 on both sides. If nothing was saved, the normal button keeps its
        // margins.
        if (isBasic && !usual.isValid()) usual = text.read();
        if (usual.isValid()) text.write(isBasic ? QVariant(0) : usual);
    }
    BringButton(displays.EndTurnButton);
}

// The counterpart of `m_HideDrawPiles` in the step that opens the duel, which sets the opacity of
// these piles to 0. It has to run while the popup is open.
void IntroUIElementBattleTutStep::ShowDuelPiles()
{
    const auto* const duel = UIManager::Instance()->GetPopup<BattleSkillFlipPopup>();
    if (!duel) throw NothingThereException(QStringLiteral("There is no duel."));
    for (const DuelSide* const side : {&duel->Self(), &duel->Opponent()}) {
        // The pile must be opaque again before its animation starts, or the entrance could play
        // unseen.
        side->DrawPileObj->setOpacity(1);
        side->DrawPileAnimator->Play(QStringLiteral("Intro"));
    }
}

}
