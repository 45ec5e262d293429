/*
 * Puts the board of a scripted match into a wanted state: the ball, the hands, energy, draw piles,
 * score, turn and round. Some steps publish battle events, others call the board's objects
 * directly. A step here that overrides `Play` sets `Completed` itself, and its `Act` is a second,
 * direct route to the same change. `PlayerActions` holds what the player may do, so steps that
 * write to it refresh the board afterwards. The ball's usual resting place and the facts for the
 * end of the match are kept in the `Bag` of the context.
 */
#include "Tutorial/Battle/BoardTutSteps.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/MatchStart.h"
#include "Contracts/FlowEvents.h"
#include "Contracts/PlayerEvents.h"
#include "Tutorial/Battle/ChangeObjectInteractablityBattleTutStep.h"
#include "Tutorial/TutorialManager.h"

using namespace BattleEngine;

namespace OlvexApp {

// The pitch and the ball

void ChangeSideBattleTutStep::Play()
{
    // `Center` and numbers outside the listed sides keep this value.
    BoardPosition position = BoardPosition::MiddleCircle;
    switch (EPlaySide(PlaySide)) {
    case EPlaySide::Self: position = BoardPosition::PenaltyAreaGoalA; break;
    case EPlaySide::Opponent: position = BoardPosition::PenaltyAreaGoalB; break;
    case EPlaySide::SelfGoal: position = BoardPosition::GoalA; break;
    case EPlaySide::OpponentGoal: position = BoardPosition::GoalB; break;
    case EPlaySide::Center: break;
    }
    PublishBattleEvent(BoardPositionUpdatedEventData{{}, position});
    Completed = true;
}

void ChangeSideBattleTutStep::Act() { Board().SetPlaySide(EPlaySide(PlaySide), false, {}); }

void ChangeBallPositionBattleTutStep::Play()
{
    // Without a carrier the event gets the battle state's idle id instead of a card's id. Slot and
    // player are still filled in from `PlayerPosition` and `BallSlot`.
    const int carrier =
        None ? Context().BattleState->BallIdleCarrierId() : CardAt(PlayerPosition, BallSlot).InstanceId;
    PublishBattleEvent(BallClaimedEventData{
        {}, -1, carrier, ToSlotId(PlayerPosition, BallSlot), GetPlayerId(PlayerPosition)});
    Completed = true;
}

void ChangeBallPositionBattleTutStep::Act()
{
    Board().UpdateBallCarrier(None ? nullptr : SlotAt(PlayerPosition, BallSlot), false, {});
}

void SetBallIdlePositionInsideGoalBattleTutStep::Act()
{
    BattleBall& ball = *Board().Ground->Ball;
    // This is a reference into the `Bag`, so the assignment below stores the place there. Only the
    // first run saves it: after two goal steps in a row, `Reset` still brings back the place from
    // before both, not the first goal.
    QVariant& usual = Context().Bag["BallNullPosition"];
    if (!usual.isValid()) usual = QVariant::fromValue(ball.BallNullPosition);
    ball.BallNullPosition = Reset ? usual.value<Place*>() : Board().Ground->GoalOf(!PlayerGoal);
}

// The hands

static CardDto InHand(int id, SharedCardInfo info) { return {id, CardZone::InHand, std::move(info)}; }

std::vector<CardDto> HandTutStep::CardDtos() const
{
    // The catalogue id also serves as the card's id in the match. That is why `AllowDeployables`
    // can put `CardId` into a set that holds instance ids elsewhere.
    std::vector<CardDto> cards;
    for (const HandCard* const card : Cards)
        cards.push_back(InHand(card->CardId, ConvertDgCard(card->CardId)));
    return cards;
}

void HandTutStep::AllowDeployables() const
{
    // Cards are only added to the set. One with `Deployable` false isn't taken out.
    for (const HandCard* const card : Cards) {
        if (card->Deployable) PlayerActions().DeployableCards.insert(card->CardId);
    }
    Board().UpdateInteractionObjectsState();
}

void ChangePlayerHandBattleTutStep::Play()
{
    SetHand(OlvexApp::BattleView::CheckAnimate(true));
    Completed = true;
}

void ChangePlayerHandBattleTutStep::SetHand(bool animate) const
{
    Board().SelfHand->SyncHand(CardDtos(), animate, {});
    AllowDeployables();
    if (!DisableIntractability) return;
    // `AllowDeployables` has just added the deployable cards, and this nested step takes them out
    // again, so `DisableIntractability` wins. It names cards by position: three cards give 0, 1
    // and 2.
    ChangeObjectInteractablityBattleTutStep disable;
    disable.Disable = true;
    for (int i = 0; i < int(Cards.size()); ++i) disable.HandCards << i;
    disable.Perform();
}

void AddToPlayerHandBattleTutStep::Act()
{
    const std::vector<CardDto> cards = CardDtos();
    // The pile after the draw, worked out before the event goes out: 20 cards shown and 2 drawn
    // leave 18.
    const int left = Board().UI->Self->DrawPileValue() - int(cards.size());
    PublishBattleEvent(CardsDrawnToHandEventData{{GetPlayerId(true), QString()}, cards, left});
    AllowDeployables();
}

void ChangeOpponentHandBattleTutStep::Act()
{
    PublishBattleEvent(CardExtractedFromHandEventData{{GetPlayerId(false), QString()}, HandCount, 0});
}

// The numbers around the board

void ChangeEnergyBattleTutStep::Act()
{
    // The event carries the new value and the way to it: from 3 to 5 the change is 2, from 5 to 3
    // it is -2.
    const int change = Energy - Board().UI->Of(Player).EnergyValue();
    PublishBattleEvent(
        EnergyUpdatedEventData{{PlayerId(), QString()}, Energy, change, EnergyUpdateReason::Initialization});
}

void ChangeDrawPileBattleTutStep::Act()
{
    PlayerDisplay& display = Board().UI->Of(Player);
    // Has to be read before `UpdateDrawPile` replaces the shown value. Without animation no
    // difference is passed on.
    const int change = Count - display.DrawPileValue();
    const bool animate = OlvexApp::BattleView::CheckAnimate(AnimateStateChanges);
    display.UpdateDrawPile(Count, animate ? std::optional(change) : std::nullopt);
}

void ChangeScoreBattleTutStep::Act() { Board().UI->Of(Player).UpdateScore(Score); }

// Turns and rounds

void ChangeTurnBattleTutStep::Act()
{
    const int player = GetPlayerId(true);
    const bool isFast = EMatchRoundPhase(Phase) == EMatchRoundPhase::Action;
    // The role is that of the player's own side, whoever has the turn.
    PublishBattleEvent(PlayerRoleUpdatedEventData{{player, QString()}, Attacker});
    if (None)
        PublishBattleEvent(TurnEndedEventData{{player, isFast, 1, false}});
    else
        PublishBattleEvent(TurnStartedEventData{{GetPlayerId(PlayerTurn), isFast, 1, false},
                                                TutorialManager::TurnTimeout,
                                                UserProfile::Current()->ServerTime()});
    // The ball can be passed only in the player's own turn, as the attacker, and while the ball is
    // in a slot. `UpdateBallState` comes after this, so that it finds the new value.
    PlayerActions().IsBallPassable = !None && PlayerTurn && Attacker && Board().Ground->Ball->Slot();
    Board().UpdateBallState();
}

void ChangeRoundBattleTutStep::Act() { PublishBattleEvent(RoundStartedEventData{{}, Round}); }

// What the end of the match has to know

void BagAddPassCountBattleTutStep::Act()
{
    Context().Bag[TutorialGameContext::PassCountKey] = Context().BagPassCount() + 1;
}

void BagAddGoalScorerChangeBattleTutStep::Act()
{
    // `changes` is a copy, so it has to go back into the `Bag`. A second change for the same old
    // scorer replaces the first.
    auto changes = Context().BagGoalScorerChanges();
    changes[OldScorerId] = NewScorerId;
    Context().Bag[TutorialGameContext::GoalScorerChangeKey] = QVariant::fromValue(changes);
}

}
