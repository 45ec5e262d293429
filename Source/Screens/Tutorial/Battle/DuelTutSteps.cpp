/*
 * Stages a duel whose result is fixed beforehand and controls where its popup pauses. The opening
 * step builds the complete result from its properties and the board, leaves the states to pause at
 * in `TutorialFlags` and hands the result to the popup. The waiting and resuming steps look the
 * popup up again and release its `StateTween`. They need an open duel and throw without one. The
 * goal step is independent of all this.
 */
#include "Tutorial/Battle/DuelTutSteps.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleSlot.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "TutorialFlags.h"

using namespace BattleEngine;

namespace OlvexApp {

using EDuelState = BattleSkillFlipPopup::ESkillFlipPopupState;

static BattleSkillFlipPopup* OpenDuel() { return UIManager::Instance()->GetPopup<BattleSkillFlipPopup>(); }

// For steps that can't go on without a duel. Callers that can cope with a missing popup use
// `OpenDuel` and check for null.
static BattleSkillFlipPopup& Duel()
{
    if (BattleSkillFlipPopup* const duel = OpenDuel()) return *duel;
    throw NothingThereException(QStringLiteral("There is no duel."));
}

// The duel

void OpenSkillFlipBattleTutStep::Play()
{
    // A duel that is already open is kept, and no second one is staged.
    if (OpenDuel()) return Perform();
    Open(Stage());
    // Waiting takes both the flag and at least one state to pause at.
    if (m_WaitForFirstStateNow && !m_StatesToPause.isEmpty()) return CompleteAfter(WaitForFirstState());
    Perform();
}

QString OpenSkillFlipBattleTutStep::OnValidate() const
{
    return m_CardIds.isEmpty()
               ? QString()
               : QStringLiteral("CardIds are obsolete, use Cards or MainCardFromGround instead!");
}

/// The event that the real rules would send at the end of this duel.
DuelCompletedEventData OpenSkillFlipBattleTutStep::Stage() const
{
    DuelCompletedEventData duel;
    duel.DuelRoundNumber = 1;
    duel.AttackerPlayerId = GetPlayerId(m_Attacker);
    duel.DefenderPlayerId = GetPlayerId(!m_Attacker);
    duel.AttackerMainCard = MainCard(m_Attacker);
    duel.DefenderMainCard = MainCard(!m_Attacker);
    if (m_SupporterGoalKeeperCard != -1)
        duel.DefenderGoalkeeperCard = Deployed(m_SupporterGoalKeeperCard, SlotId::None);
    // A goalkeeper alone is enough for the defence, but the attacker needs a main card.
    const bool hasDefender = duel.DefenderMainCard || duel.DefenderGoalkeeperCard;
    if (!duel.AttackerMainCard || !hasDefender)
        throw NothingThereException(QStringLiteral("A side has no card for the duel."));

    // `m_PAs` is ordered by player and opponent, the event by attacker and defender. If the
    // opponent attacks, the attacker gets entry 1. A missing entry counts as 0, no flags.
    duel.AttackerPersonalAttributes = {EPersonalAttrib(m_PAs.value(m_Attacker ? 0 : 1))};
    duel.DefenderPersonalAttributes = {EPersonalAttrib(m_PAs.value(m_Attacker ? 1 : 0))};
    duel.OrderedSkillFlipDrawnCards = Draws();
    // Relies on the draws stored just above: a pile that shows 20 cards, with 3 drawn by that
    // player, ends at 17.
    const auto cardsLeft = [&duel](int player, bool self) {
        return Board().UI->Of(self).DrawPileValue() -
               int(std::ranges::count(duel.OrderedSkillFlipDrawnCards, player,
                                      &DuelSkillFlipDrawnCard::PlayerId));
    };
    duel.AttackerFinalDeckCardCount = cardsLeft(duel.AttackerPlayerId, m_Attacker);
    duel.DefenderFinalDeckCardCount = cardsLeft(duel.DefenderPlayerId, !m_Attacker);
    // Equal flags mean that the attacker won: the player attacks and wins, or defends and loses.
    duel.DuelResult = m_Attacker == m_Winner ? DuelResult::AttackerWonDuel : DuelResult::DefenderWonDuel;
    duel.DuelConclusionReason = DuelConclusionReason::SkillFlipHasConcluded;
    return duel;
}

/// If it is taken from the pitch: the card in the ball's slot or, without one, in the same column of the
/// other row.
std::optional<DeployedCardDto> OpenSkillFlipBattleTutStep::MainCard(bool self) const
{
    if (!m_MainCardsFromGround) {
        // `value` returns null for a missing entry, so a list that is too short ends in the
        // exception in `Stage`.
        const DuelCard* const card = m_Cards.value(self ? 0 : 1);
        if (!card) return {};
        return Deployed(card->Id, SlotId::None, card->Attack, card->Defense);
    }
    const BattleSlot* const ball = Board().Ground->Ball->Slot();
    if (!ball) throw NothingThereException(QStringLiteral("Nobody has the ball."));
    // The slot number of the ball is used for both sides. With the ball in slot 1 each side is
    // searched at 1, then at 4; with slot 5, at 5, then at 2.
    const int row = 3, slot = int(ball->SlotID());
    for (const int place : {slot, slot < row ? slot + row : slot - row}) {
        const BattleCard* const card = SlotAt(self, place)->Card();
        if (!card) continue;
        // Attack and defence come from the card's view, so changes made during the match count in
        // the duel.
        return DeployedCardDto{card->InstanceId,
                               card->CardInfo,
                               ToSlotId(self, place),
                               card->View()->CurrentAttack(),
                               card->View()->CurrentDefense(),
                               false};
    }
    return {};
}

std::vector<DuelSkillFlipDrawnCard> OpenSkillFlipBattleTutStep::Draws() const
{
    std::vector<DuelSkillFlipDrawnCard> draws;
    for (int i = 0; i < int(m_CardsDrawn.size()); ++i) {
        const int id = m_CardsDrawn[i];
        // An entry without a card is skipped but still uses up its turn: 11, 0, 12 gives the
        // attacker both cards and the defender none.
        if (id <= 0) continue;
        const bool self = m_Attacker == (i % 2 == 0);
        const SharedCardInfo info = ConvertDgCard(id);
        // A bit test: attribute 4 helps a side with flags 6 (4 + 2), but not one with flags 3 (2 +
        // 1).
        const bool helps = int(info->PersonalAttribute) & m_PAs.value(self ? 0 : 1);
        draws.push_back({GetPlayerId(self), {id, CardZone::SkillFlipDrawn, info}, helps});
    }
    return draws;
}

void OpenSkillFlipBattleTutStep::Open(const DuelCompletedEventData& duel)
{
    OlvexApp::BattleView& board = Board();
    board.CancelUserInteractions();
    const auto showDrawPiles = [&board](bool shown) {
        for (const bool self : {true, false}) SetActive(board.UI->Of(self).DrawPileObject, shown);
    };
    showDrawPiles(false);
    // The displays get the counts from the end of the duel already now.
    board.UI->Of(m_Attacker).ShowDrawPile(duel.AttackerFinalDeckCardCount);
    board.UI->Of(!m_Attacker).ShowDrawPile(duel.DefenderFinalDeckCardCount);

    // Set before the popup opens, so that the states are in place from its start.
    TutorialFlags::SkillFlipStatesToPause = {m_StatesToPause.begin(), m_StatesToPause.end()};
    BattleSkillFlipPopup::GroundInfo ground;
    if (m_IncludeGroundCards) ground = {board.GroundCards(true), board.GroundCards(false)};
    // Undoes what this method changed for the duel. Pause states that stayed behind would also
    // apply to the next one.
    const auto finish = [showDrawPiles] {
        showDrawPiles(true);
        TutorialFlags::SkillFlipStatesToPause.clear();
    };
    const auto* const popup = BattleSkillFlipPopup::Open(duel, &board, ground, {&board, finish});
    // Without a popup nothing would call the handler, so the cleanup runs here.
    if (!popup) return finish();
    // Only the opacity changes. The `SkillFlipDrawPile` entrance sets it back to 1.
    if (m_HideDrawPiles)
        for (const DuelSide* const side : {&popup->Self(), &popup->Opponent()})
            side->DrawPileObj->setOpacity(0);
}

// Its pauses

Task<> OpenSkillFlipBattleTutStep::WaitForFirstState()
{
    // A duel that has closed also ends the wait; otherwise it could last forever.
    co_await FrameUntil([] { return !OpenDuel() || OpenDuel()->State() != EDuelState::None; });
}

Task<> WaitForSkillFlipPopupStateBattleTutStep::Wait()
{
    // The state is compared before the tween is released, so the duel stays paused once it reaches
    // the wanted state. If the popup closes before that, `Duel` throws.
    co_await FrameUntil([state = m_State] {
        BattleSkillFlipPopup& duel = Duel();
        if (duel.State() == state) return true;
        duel.StateTween.SetPaused(false);
        return false;
    });
}

void ResumeSkillFlipPopupBattleTutStep::Play()
{
    Duel().StateTween.SetPaused(false);
    Perform();
}

// Goals

void ScoreGoalBattleTutStep::Play()
{
    Board().SetGoal(m_Player, {});
    Perform();
}

}
