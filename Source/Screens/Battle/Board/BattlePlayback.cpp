/*
 * Turns the events of the battle engine into changes on the board. An event arrives through
 * EventHub, passes the wrapper made by On, and reaches its handler, which updates the views
 * through m_Board. The handler then has to get the event reported to the board's EventQueue: with
 * an animation by handing on the callback from GetEventPerformCallback, without one by calling
 * TrySetEventPerformed. Both look up the event's perform type in BattleSettings to decide whether
 * a report is due from here. A handler should take one of the two ways on each path, or the event
 * is reported twice or not at all.
 */
#include "Battle/Board/BattlePlayback.h"

#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleEventQueue.h"
#include "Battle/BattleSettings.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/Effects/TargetedAbilityVFX.h"
#include "DeferredCall.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"

using namespace BattleEngine;

namespace OlvexApp {

// Subscribes a handler inside a wrapper that catches whatever it throws. Such an event is logged
// and then reported like one without animation, so an error while showing it doesn't leave it
// unreported.
template <class T>
void BattlePlayback::On(void (BattlePlayback::*show)(const T&))
{
    const auto play = [this, show](const T& data) {
        try {
            (this->*show)(data);
        } catch (...) {
            Log::CurrentException();
            TrySetEventPerformed(data);
        }
    };
    EventHub<T>::Subscribe({this, play});
}

// Subscribes to several event types at once, one subscription for each type in the list, and
// reports their events without showing anything.
template <class... T>
void BattlePlayback::CountAsShown()
{
    (EventHub<T>::Subscribe({this, [this](const T& data) { TrySetEventPerformed(data); }}), ...);
}

// The board is kept as a reference, so it has to outlive this object. A new handler does nothing
// until it is registered here.
BattlePlayback::BattlePlayback(BattleView& board) : m_Board(board)
{
    On(&BattlePlayback::OnRoundStarted);
    On(&BattlePlayback::OnTurnStarted);
    On(&BattlePlayback::OnTurnEnded);
    On(&BattlePlayback::OnActionPerformed);
    On(&BattlePlayback::OnPlayerRoleUpdated);
    On(&BattlePlayback::OnPlayerReceivedYellowCard);
    On(&BattlePlayback::OnEnergyUpdated);
    On(&BattlePlayback::OnCardsDrawnToHand);
    On(&BattlePlayback::OnCardExtractedFromHand);
    On(&BattlePlayback::OnResilientCardApplied);
    On(&BattlePlayback::OnPlayerDeckRevitalized);
    On(&BattlePlayback::OnCardDeployed);
    On(&BattlePlayback::OnCardDiscardedFromSlot);
    On(&BattlePlayback::OnCardRecalled);
    On(&BattlePlayback::OnCardMoved);
    On(&BattlePlayback::OnCardsSwapped);
    On(&BattlePlayback::OnBoardPositionUpdated);
    On(&BattlePlayback::OnBallClaimed);
    On(&BattlePlayback::OnGoalScored);
    On(&BattlePlayback::OnDuelCompleted);
    On(&BattlePlayback::OnEffectAttached);
    On(&BattlePlayback::OnEffectDestroyed);
    On(&BattlePlayback::OnAbilityTriggered);
    On(&BattlePlayback::OnAbilityFunctionRanOnTarget);
    On(&BattlePlayback::OnAbilityTriggerFailed);
    On(&BattlePlayback::OnAbilityFunctionFailed);
    On(&BattlePlayback::OnAbilityFormationFailed);
    On(&BattlePlayback::OnTraitFailed);
    // These change nothing on the board, but they still need a report if their perform type asks
    // for one.
    CountAsShown<PlayerGkSlotUpdatedEventData, TimedEffectReducedEventData, PerRoundEffectResetEventData,
                 CardDiscardedFromSkillFlipEventData, CardCleansedEventData, PermissionsUpdatedEventData>();
}

// Reports to the queue

/// The event may be destroyed before its animation ends, so the callback keeps a copy of what identifies it.
Handler<> BattlePlayback::GetEventPerformCallback(IBattleEvent& data) const
{
    const auto setting = BattleSettings::Get().GetPerformSetting(data.EventType);
    // For other perform types the end of the animation doesn't matter, so the views get an empty
    // handler.
    if (setting.PerformType != BattleEventPerformType::AnimationFinish) return {};
    // Captures the queue itself instead of this object, so the report doesn't go through
    // BattlePlayback again.
    return [queue = m_Board.EventQueue, event = EventData(data)] { queue->OnEventPerformed(event); };
}

void BattlePlayback::TrySetEventPerformed(IBattleEvent& data) const
{
    const auto type = BattleSettings::Get().GetPerformSetting(data.EventType).PerformType;
    // An event that would wait for its animation is reported here as well, because a caller of
    // this method has none to wait for. The second comparison relies on the order of the enum:
    // types after Duration are reported, Duration itself is not.
    if (type == BattleEventPerformType::AnimationFinish || type > BattleEventPerformType::Duration)
        m_Board.EventQueue->OnEventPerformed(data);
}

// The course of the battle

void BattlePlayback::OnRoundStarted(const RoundStartedEventData& data)
{
    m_Board.UpdateRoundNumber(data.RoundNumber);
    TrySetEventPerformed(data);
}

void BattlePlayback::OnTurnStarted(const TurnStartedEventData& data)
{
    const BattleView::TurnInfo turn{.CurrentPlayerId = data.CurrentPlayerId,
                                    .CurrentTurnNumber = data.TurnNumber,
                                    .CurrentTurnTotalTime = data.CurrentTurnTotalTime,
                                    .CurrentTurnStartTime = data.CurrentTurnStartTime,
                                    .IsNoAction = data.IsNoAction};
    // The turn is set before the interaction state is updated and before the announcement, as both
    // are about the new turn.
    m_Board.BeginTurn(turn, data.IsFastTurn);
    if (data.CurrentPlayerId == m_Board.Player()->PlayerId()) m_Board.UpdateInteractionObjectsState();
    // The announcement takes over the report, hence the return: going on would report the event a
    // second time. When animations are skipped, the report follows directly.
    if (BattleView::CheckAnimate(true)) return m_Board.AnnounceTurnChange(GetEventPerformCallback(data));
    TrySetEventPerformed(data);
}

void BattlePlayback::OnTurnEnded(const TurnEndedEventData& data)
{
    // An empty TurnInfo stands for the time between two turns.
    m_Board.BeginTurn({}, false);
    // CurrentPlayerId is the player whose turn has ended. The cancelling below doesn't depend on
    // it, so it also happens after the opponent's turn.
    if (data.CurrentPlayerId == m_Board.Player()->PlayerId()) m_Board.UpdateInteractionObjectsState();
    m_Board.CancelUserInteractions();
    TrySetEventPerformed(data);
}

void BattlePlayback::OnActionPerformed(const PerformActionEventData& data)
{
    // Neither an unfinished action nor one of the opponent updates what the player can interact
    // with.
    if (data.IsCompleted && m_Board.IsEventForPlayer(data)) m_Board.UpdateInteractionObjectsState();
    TrySetEventPerformed(data);
}

void BattlePlayback::OnPlayerRoleUpdated(const PlayerRoleUpdatedEventData& data)
{
    if (m_Board.IsEventForPlayer(data)) m_Board.UpdatePlayerRole(data.IsAttacker);
    TrySetEventPerformed(data);
}

void BattlePlayback::OnPlayerReceivedYellowCard(const PlayerReceivedYellowCardEventData& data)
{
    const bool self = m_Board.IsEventForPlayer(data);
    m_Board.UI->Of(self).UpdateYellowCards(data.FinalNumberOfYellowCards);
    // A spectator still gets the new card count and the whistle, but not the text, which is
    // addressed to the player.
    if (self && m_Board.Mode != BattleView::Spectate)
        m_Board.UI->ShowFailure(StringHelper::Translate(QStringLiteral("msg_yellow_card")), true);
    PlayBundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::FoulWhistle);
    TrySetEventPerformed(data);
}

/// The change to animate; none while the tutorial skips animations.
static std::optional<int> Animated(int change)
{
    return BattleView::CheckAnimate(true) ? std::optional(change) : std::nullopt;
}

void BattlePlayback::OnEnergyUpdated(const EnergyUpdatedEventData& data)
{
    // Taken from the reason and not from the sign of the change, so the display can tell a removal
    // from other changes.
    const bool isTaken = data.Reason == EnergyUpdateReason::RemoveEnergy;
    m_Board.UI->Of(m_Board.IsEventForPlayer(data))
        .UpdateEnergy(data.EnergyAmount, Animated(data.SignedChangeAmount), isTaken);
    // The display has already been updated at this point; only the report differs. With a turn
    // timeout it is made at once, otherwise after a delay.
    if (m_Board.TurnTimeout()) return TrySetEventPerformed(data);
    // Between two turns there is time to see it.
    const auto goOn = [this, event = EventData(data)] { TrySetEventPerformed(event); };
    // The report runs later, when the event may be gone, so it works on a copy.
    DeferredCall::Delayed(&m_Board, 1, {m_Board.TweenOwner.data(), goOn});
}

// Hands and decks

void BattlePlayback::OnCardsDrawnToHand(const CardsDrawnToHandEventData& data)
{
    const int count = int(data.DrawnCards.size());
    const bool self = m_Board.IsEventForPlayer(data);
    const bool animate = BattleView::CheckAnimate(true);
    // The pile gets its final count from the event, and the change is only for the animation:
    // three drawn cards give -3.
    m_Board.UI->Of(self).UpdateDrawPile(data.FinalDeckCardCount, Animated(-count));
    // The player's cards are added by their data. For the opponent only the number counts, and
    // SyncHand takes the new total: 4 cards in hand and 2 drawn make 6.
    if (self)
        m_Board.SelfHand->AddCards(data.DrawnCards, animate, GetEventPerformCallback(data));
    else
        m_Board.OpponentHand->SyncHand(m_Board.OpponentHand->GetCardCount() + count, animate,
                                       GetEventPerformCallback(data));
}

void BattlePlayback::OnCardExtractedFromHand(const CardExtractedFromHandEventData& data)
{
    const bool animate = BattleView::CheckAnimate(true);
    // Unlike a draw, this event brings the opponent's final hand count, so nothing has to be added
    // up.
    if (m_Board.IsEventForPlayer(data))
        m_Board.SelfHand->RemoveCard(data.CardId, animate, GetEventPerformCallback(data));
    else
        m_Board.OpponentHand->SyncHand(data.FinalHandCardCount, animate, GetEventPerformCallback(data));
}

void BattlePlayback::OnResilientCardApplied(const ResilientCardAppliedEventData& data)
{
    const bool animate = BattleView::CheckAnimate(true);
    // A single card returns to the hand the same way as a drawn one, but the draw pile is left
    // alone.
    if (m_Board.IsEventForPlayer(data))
        m_Board.SelfHand->AddCards({data.CardDto}, animate, GetEventPerformCallback(data));
    else
        m_Board.OpponentHand->SyncHand(data.HandFinalCardCount, animate, GetEventPerformCallback(data));
}

void BattlePlayback::OnPlayerDeckRevitalized(const OnPlayerDeckRevitalizedEventData& data)
{
    // The number of cards from the discard pile is just the change to animate. The count that is
    // shown comes from FinalDeckCardCount.
    const int added = int(data.NewCardsFromDiscardPile.Cards.size());
    m_Board.UI->Of(m_Board.IsEventForPlayer(data))
        .UpdateDrawPile(data.FinalDeckCardCount, Animated(added), GetEventPerformCallback(data));
}

// The pitch

void BattlePlayback::OnCardDeployed(const CardDeployedEventData& data)
{
    const bool self = m_Board.IsEventForPlayer(data);
    m_Board.SlotAt(self, data.SlotId)
        ->SetCard(&data.DeployedCardDto, BattleView::CheckAnimate(true), m_Board.RoleOf(self),
                  GetEventPerformCallback(data));
    // Runs right after SetCard, without waiting for the callback that reports the event.
    m_Board.UpdateGroundCardHighlights();
}

void BattlePlayback::OnCardDiscardedFromSlot(const CardDiscardedFromSlotEventData& data)
{
    // The card that takes its place comes meanwhile.
    const bool isReplaced = data.Reason == DiscardReason::Replaced;
    m_Board.SlotAt(m_Board.IsEventForPlayer(data), data.SlotId)
        ->DiscardCard(BattleView::CheckAnimate(true),
                      isReplaced ? Handler<>() : GetEventPerformCallback(data));
    // The discard got an empty handler above, so this is the one report for a replaced card.
    if (isReplaced) TrySetEventPerformed(data);
}

void BattlePlayback::OnCardRecalled(const CardRecalledEventData& data)
{
    const bool self = m_Board.IsEventForPlayer(data);
    // Runs when the card has left its slot. It raises the pile by 1, and that second animation
    // reports the event at its end. The values are copied because the event may not live that
    // long.
    const auto putOnPile = [this, self, count = data.FinalDeckCardCount,
                            shown = GetEventPerformCallback(data)] {
        m_Board.UI->Of(self).UpdateDrawPile(count, Animated(1), shown);
    };
    BattleSlot* const slot = m_Board.SlotAt(self, data.SlotId);
    const bool animate = BattleView::CheckAnimate(true);
    // Has to come before DiscardCard, while the slot still has its card. The effect runs from the
    // slot to the draw pile and isn't waited for; an empty slot gets none.
    if (animate && slot->Card())
        TargetedAbilityVFX::Play(m_Board.RecalledCard, m_Board.TweenOwner, slot->Spot()->Position(),
                                 m_Board.WorldPointOf(m_Board.UI->Of(self).DrawPileObject));
    slot->DiscardCard(animate, {this, putOnPile});
}

void BattlePlayback::OnCardMoved(const CardMovedEventData& data)
{
    // Moving and swapping share one method on the board, which gets the origin and the destination
    // slot in both cases.
    m_Board.MoveSwapSlotsCards(m_Board.IsEventForPlayer(data), data.OriginSlotId, data.DestinationSlotId,
                               GetEventPerformCallback(data));
}

void BattlePlayback::OnCardsSwapped(const CardsSwappedEventData& data)
{
    m_Board.MoveSwapSlotsCards(m_Board.IsEventForPlayer(data), data.OriginSlotId, data.DestinationSlotId,
                               GetEventPerformCallback(data));
}

void BattlePlayback::OnBoardPositionUpdated(const BoardPositionUpdatedEventData& data)
{
    // The engine's position is converted with the player's team, because the board is seen from
    // the player's side.
    const EPlaySide side =
        BattleEngineHelper::ToPlaySide(data.UpdatedBoardPosition, m_Board.Player()->TeamId());
    m_Board.SetPlaySide(side, true, GetEventPerformCallback(data));
}

void BattlePlayback::OnBallClaimed(const BallClaimedEventData& data)
{
    // Stays null when nobody has the ball, and UpdateBallCarrier then gets no slot. The carrier's
    // slot is read only after the check for the idle id.
    BattleSlot* carrier = nullptr;
    if (data.NewCarrierId != m_Board.Battle->BallIdleCarrierId())
        carrier = m_Board.SlotAt(data.NewCarrierPlayerId == m_Board.Player()->PlayerId(),
                                 data.NewCarrierSlotId.value());
    m_Board.UpdateBallCarrier(carrier, true, GetEventPerformCallback(data));
}

void BattlePlayback::OnGoalScored(const GoalScoredEventData& data)
{
    const bool self = m_Board.IsEventForPlayer(data);
    // The score changes after the goal has been shown, and only then is the event reported. It is
    // set to the final count from the event, not increased by one, so it can't drift from the
    // engine's.
    const auto count = [this, self, goals = data.PlayerFinalGoalCount,
                        shown = GetEventPerformCallback(data)] {
        m_Board.UI->Of(self).UpdateScore(goals);
        shown();
    };
    SetGoal(self, {this, count});
}

void BattlePlayback::OnDuelCompleted(const DuelCompletedEventData& data)
{
    SetSkillFlip(data, GetEventPerformCallback(data));
}

// What lies on the cards

void BattlePlayback::OnEffectAttached(const EffectAttachedEventData& data)
{
    ShowEffect(data, data.DeployedCardDto, true);
}
void BattlePlayback::OnEffectDestroyed(const EffectDestroyedEventData& data)
{
    ShowEffect(data, data.DeployedCardDto, false);
}

void BattlePlayback::ShowEffect(const EffectEventData& data, const DeployedCardDto& card, bool isAttached)
{
    // May be null when the board has no such card. The view is then left as it is, but the event
    // is still reported at the end.
    const BattleCard* const shown = m_Board.GetBattleCard(m_Board.IsEventForPlayer(data), data.CardId);
    const EffectType type = data.EffectDto->EffectType;
    switch (type) {
    case EffectType::BackRowAttackPenalty:
    case EffectType::BoostAttack:
    case EffectType::BoostDefense:
    case EffectType::BoostAttackDefense:
        // Attaching and destroying need no distinction here: the view gets the card's resulting
        // totals from the event, not the amount of the boost.
        if (shown) shown->View()->UpdateStats(card.AttackForce, card.DefenceForce);
        break;
    case EffectType::Exhaust:
        // Destroying the effect clears the mark whatever the card says. Attaching sets it only if
        // the card is really exhausted.
        if (shown) shown->View()->SetExhausted(isAttached && card.IsExhausted);
        break;
    case EffectType::TikiTakaCounter:
    case EffectType::AbilityUseCooldown: break;
    }
    // An unknown type is only logged. The report below still follows, so it doesn't hold up the
    // events after it.
    if (!IsMember(type))
        Log::Warning(QStringLiteral("[BattleView] OnEffect%1 effect type: %2 is not supported.")
                         .arg(isAttached ? "Attached" : "Destroyed", EnumName(type)));
    TrySetEventPerformed(data);
}

}
