/*
 * Opens one kind of action to the player and completes the step when exactly the wanted one is
 * done. For moves, Play sets the permission, has the board refresh and adds a handler to the
 * tutorial's channel; the handler compares the move with the step's values and sets isAccepted and
 * Completed together. The button steps replace the click handlers instead, and the inspect step
 * waits for the panel to open.
 */
#include "Tutorial/Battle/WaitTutSteps.h"

#include "Battle/Board/BattleView.h"
#include "Battle/End/BattleEndPopup.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

void WaitForCardDropBattleTutStep::Play()
{
    PlayerActions().MayDeployCard = true;
    Board().UpdateInteractionObjectsState();
    Context().TutorialBattleRunnerChannel->OnDeployCard.Add(
        {this, &WaitForCardDropBattleTutStep::OnDeployCard});
}

/// The hand may change while the player thinks.
bool WaitForCardDropBattleTutStep::IsMeant(int cardId) const
{
    if (!IsHandIndex) return cardId == Id;
    const auto& hand = Board().SelfHand->Cards();
    // With Id 0 and a hand of the cards 31 and 32, only 31 is meant. An index outside the hand, or
    // an empty hand, matches nothing.
    return Id >= 0 && Id < int(hand.size()) && hand[std::size_t(Id)]->InstanceId == cardId;
}

void WaitForCardDropBattleTutStep::OnDeployCard(int cardId, EMatchSlot slot, bool& isAccepted)
{
    // A mismatch leaves isAccepted untouched, since all handlers of the event share it and another
    // one may have accepted the move.
    if (Completed || int(slot) != Slot || !IsMeant(cardId)) return;
    isAccepted = Completed = true;
}

void WaitForCardSwapBattleTutStep::Play()
{
    PlayerActions().MayMoveCard = true;
    Board().UpdateInteractionObjectsState();
    Context().TutorialBattleRunnerChannel->OnSwapSlots.Add(
        {this, &WaitForCardSwapBattleTutStep::OnSwapSlots});
}

void WaitForCardSwapBattleTutStep::OnSwapSlots(EMatchSlot from, EMatchSlot to, bool& isAccepted)
{
    if (Completed || int(from) != From || int(to) != To) return;
    isAccepted = Completed = true;
}

void WaitForBallPassBattleTutStep::Play()
{
    PlayerActions().IsBallPassable = PlayerActions().MayPassTheBall = true;
    Board().UpdateBallState();
    Context().TutorialBattleRunnerChannel->OnPassBall.Add({this, &WaitForBallPassBattleTutStep::OnPassBall});
}

void WaitForBallPassBattleTutStep::OnPassBall(EMatchSlot slot, bool& isAccepted)
{
    if (Completed || int(slot) != Slot) return;
    isAccepted = Completed = true;
}

// Buttons

static void CompleteOnClick(TutorialStep* step, BaseButton* button)
{
    // Without this, the click would also do what the button normally does.
    button->RemoveAllOnClickHandlers();
    button->OnClick.Add({step, [step](BaseButton*) { step->Completed = true; }});
}

void WaitForButtonClickBattleTutStep::Play()
{
    if (Type == EndButton) return CompleteOnClick(this, Board().UI->EndTurnButton);
    auto* const result = UIManager::Instance()->GetPopup<BattleEndPopup>();
    if (!result) throw NothingThereException(QStringLiteral("There is no result of a battle."));
    CompleteOnClick(this, result->ContinueButton());
}

void WaitForSurrenderButtonClickBattleTutStep::Play() { CompleteOnClick(this, Board().UI->SurrenderButton); }

Task<> WaitForCardInspectBattleTutStep::WaitForInspect()
{
    BattleCardInspect* const panel = Board().CardInspect;
    panel->IgnoreGroundCards = !GroundCardInspect;
    co_await FrameUntil([panel] { return IsActiveSelf(panel); });
    // CloseOnOpen goes first: if it is set, PreventClose has no effect.
    if (CloseOnOpen)
        SetActive(panel, false);
    else
        panel->PreventClose = PreventClose;
    panel->IgnoreGroundCards = true;
}

}
