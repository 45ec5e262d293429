/*
 * Plays a battle the way a person does, with a finger on the screen, and describes the board in
 * lines of text. Tactics choose an action from the two players' states, and Act turns it into a
 * drag or a tap at the place where the card, slot or ball is seen. Shown reads the board and
 * Expected reads a battle state, both in the same order and format, so that comparing the two
 * lists tells whether the board has caught up. The longer helpers use that comparison to know when
 * to act.
 */
#include "Battle/BattleTest.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/End/BattleEndPopup.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "World/World.h"

#include <QKeyEvent>

using namespace BattleEngine;

namespace OlvexApp {

// The seed is handed to the server for the match. Returns once the first turn has a timeout and
// the board has had time to settle; the menu is checked first, as there is no board to ask before
// it exists.
void BattlePlayer::JoinMatch(unsigned seed)
{
    StartedGame::Server().PlayWithoutWaits({.Seed = seed});
    const auto request = [] { return UserProfile::Current()->BattleMakerChannel->Request(); };
    FireAndForget(MatchMakingMenu::RequestMatch(request));
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
    Settle();
}

// Places

QPointF BattlePlayer::SceneAt(const QVector3D& point) { return World::Of(Board().Ground)->SceneAt(point); }

QPointF BattlePlayer::PlaceInHand(int cardId)
{
    const auto& cards = Board().SelfHand->Cards();
    const auto card = std::ranges::find(cards, cardId, &BattleCard::InstanceId);
    return SceneAt((*card)->Spot()->FromHere({-0.42f, 0.1f, 0}));
}

// Moves in four steps with a frame after each, so that the game sees a drag and not a jump: from x
// 100 to 500 it passes 200, 300 and 400. The start is where the finger was last left.
void BattlePlayer::MoveTo(QPointF place)
{
    const QPointF start = m_Finger;
    for (int step = 1; step <= 4; ++step) {
        m_Fingers.Move(0, start + (place - start) * step / 4);
        Frames::Step(0.016);
    }
    m_Finger = place;
}

void BattlePlayer::Drag(QPointF from, QPointF to)
{
    Press(from);
    MoveTo(to);
    Lift(to);
    // Frames after the finger is lifted, so that the drop is handled before the caller looks at
    // the board.
    Frames::Step(0.016);
    Frames::Step(0.016);
}

// Lets three seconds of game time pass, as 60 frames of 0.05.
void BattlePlayer::Settle()
{
    for (int i = 0; i < 60; ++i) {
        Frames::Step(0.05);
        // Without messages from the client, the server would take the player for gone.
        QCoreApplication::processEvents();
    }
}

// Playing

/// Returns false as well while the board doesn't show the card yet.
bool BattlePlayer::Act(decltype(LocalServer::NextAction)& tactics)
{
    // Only chooses. The action reaches the server through the board, by the gestures below.
    const auto action = tactics(*Me(), *Board().Opponent());
    if (!action) return false;
    if (const auto* deploy = std::get_if<DeployCardRequestDto>(&*action)) {
        Drag(PlaceInHand(deploy->CardId), PlaceOf(SlotAt(deploy->SlotId)));
    } else if (const auto* pass = std::get_if<PassTheBallRequestDto>(&*action)) {
        const BattleCard* const receiver = Board().GetBattleCard(true, pass->BallReceiverCardId);
        if (!receiver) return false;
        Drag(SceneAt(Board().Ground->Ball->Spot()->Position()), PlaceOf(receiver->Slot));
    } else if (const auto* move = std::get_if<MoveCardRequestDto>(&*action)) {
        const BattleCard* const mover = Board().GetBattleCard(true, move->MoveOriginCardId);
        if (!mover) return false;
        Drag(PlaceOf(mover->Slot), PlaceOf(SlotAt(move->MoveDestinationSlotId)));
    } else {
        // The last kind of action that is handled; std::get throws if tactics ever return another
        // one.
        const BattleCard* const user =
            Board().GetBattleCard(true, std::get<UseCardRequestDto>(*action).CardId);
        if (!user) return false;
        Tap(PlaceOf(user->Slot));
        // The tap opens the card's details, and the button in them is pressed after 0.3 seconds.
        Frames::Step(0.3);
        Board().CardInspect->property("useButton").value<BaseButton*>()->Press();
    }
    return true;
}

void BattlePlayer::PressControlR()
{
    // sendEvent handles the key before it returns, so the event can live on the stack.
    QKeyEvent press(QEvent::KeyPress, Qt::Key_R, Qt::ControlModifier);
    QCoreApplication::sendEvent(BattleMenu::Instance(), &press);
}

void BattlePlayer::EndTurn() { Board().UI->EndTurnButton->Press(); }

bool BattlePlayer::IsOver() { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); }

// Plays whole turns until the ball can be passed, and returns within the turn in which that is so.
void BattlePlayer::PlayUntilPass()
{
    const auto canPass = [] { return Board().Ground->Ball->Interactable(); };
    while (!canPass()) {
        PlayUntil([] { return Board().IsMyTurn(); });
        Settle();
        while (Board().IsMyTurn() && !canPass() && Act()) Settle();
        // Run again and again by PlayUntil, so the end of the turn is asked for until it comes. A
        // pass that becomes possible meanwhile stops this, as ending the turn would waste it.
        const auto hasEnded = [&] {
            if (!canPass()) EndTurn();
            return canPass() || !Board().IsMyTurn();
        };
        PlayUntil(hasEnded);
    }
}

// Plays to the end of the battle. Without acts the player only ends each turn. Every wait also
// ends with the battle, since after that no turn of the player's would come.
void BattlePlayer::PlayTurns(bool acts)
{
    while (!IsOver()) {
        PlayUntil([] { return IsOver() || Board().IsMyTurn(); });
        if (IsOver()) return;
        // Acting before the board has caught up would aim at cards that are not where the state
        // has them.
        PlayUntil([] { return IsOver() || Shown() == Expected(); });
        while (acts && Board().IsMyTurn() && Act()) {
        }
        PlayUntil([] { return IsOver() || Shown() == Expected(); });
        // While something is being shown, the button doesn't answer.
        const auto hasEnded = [this] {
            if (!IsOver()) TapOn(Board().UI->EndTurnButton);
            return IsOver() || !Board().IsMyTurn();
        };
        PlayUntil(hasEnded);
    }
}

// What is to be seen

static QString Line(int card, int attack, int defence, bool isExhausted)
{
    // An exhausted card 77 with attack 3 and defence 4 becomes "card 77 3/4 exhausted".
    return QStringLiteral("card %1 %2/%3%4")
        .arg(card)
        .arg(attack)
        .arg(defence)
        .arg(isExhausted ? " exhausted" : "");
}

static QString Numbers(int energy, int pile, int goals)
{
    return QStringLiteral("energy %1 pile %2 goals %3").arg(energy).arg(pile).arg(goals);
}

// Lists each side's slots and numbers, the player's own first, then the ids in the player's hand
// and the size of the opponent's. Any change of order or wording has to be made in Expected too.
QStringList BattlePlayer::Shown()
{
    QStringList lines;
    for (const bool self : {true, false}) {
        for (BattleSlot* const slot : Board().Ground->Slots(self)) {
            const DigitalCardView* const card = slot->GetCardView();
            // An empty slot still gets a line, so that the slots after it keep their positions in
            // the list.
            lines << (card ? Line(slot->Card()->InstanceId, card->CurrentAttack(), card->CurrentDefense(),
                                  card->Exhausted())
                           : "");
            if (Board().Ground->Ball->Slot() == slot) lines.back() += " ball";
        }
        const PlayerDisplay& numbers = Board().UI->Of(self);
        lines << Numbers(numbers.property("energy").toInt(), numbers.DrawPileValue(), numbers.Score());
    }
    for (const BattleCard* const card : Board().SelfHand->Cards()) lines << QString::number(card->InstanceId);
    // Only a number, as the opponent's hand is compared by its size and not by its cards.
    lines << QString::number(Board().OpponentHand->GetCardCount());
    return lines;
}

QStringList BattlePlayer::Expected(const BattleReconnectDto& state)
{
    const auto& [self, opponent] = BattleEngineHelper::GetPlayers(state);
    const auto& scores = state.ScoreboardDto;
    // Picks the statistics in the same order as the players above, whichever of them is A or B.
    const auto& [ownStats, otherStats] =
        BattleEngineHelper::GetPlayersData(state, scores.PlayerStatsDtoA, scores.PlayerStatsDtoB);
    QStringList lines;
    const auto add = [&](const PlayerReconnectDto& player, const PlayerStatsDto& stats) {
        const auto& sets = player.PlayerCardSetsReconnectDto;
        // Starts with seven empty places and fills them by slot index, so the order of the cards
        // in the state doesn't matter.
        QStringList places(7);
        for (const DeployedCardDto& card : sets.FieldCards.Cards) {
            QString& place = places[BattleEngineHelper::SlotIndex(card)];
            place = Line(card.CardId, card.AttackForce, card.DefenceForce, card.IsExhausted);
            // The ball is noted only with a card that carries it. With the idle id no line gets
            // it.
            if (card.CardId == state.GeneralReconnectDto.CurrentBallCarrierId) place += " ball";
        }
        lines << places << Numbers(player.Energy, int(sets.DeckCards.Cards.size()), stats.Goals);
    };
    add(self, ownStats);
    add(opponent, otherStats);
    // Keeps the order of the hand, so a hand that is shown in another order counts as different.
    for (const CardDto& card : self.PlayerCardSetsReconnectDto.HandCards.Cards)
        lines << QString::number(card.CardId);
    lines << QString::number(opponent.PlayerCardSetsReconnectDto.HandCards.Cards.size());
    return lines;
}

}
