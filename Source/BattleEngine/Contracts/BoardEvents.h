/*
 * Defines the data that goes with events of the board. Most structs extend the data of a player or
 * a card event, so they add just what is special to the event; those about the whole board extend
 * plain EventData. EventOf fixes the EventType of each event, and the describe line below a struct
 * makes its fields reachable by name for generic code. DuelSkillFlipDrawnCard is no event itself
 * but a part of the duel's data. Values named "Final" are totals after the event, not changes.
 */
#pragma once

#include "Contracts/DeployedCardDto.h"
#include "Contracts/EventData.h"

/// Events of the board: the ball, the cards that come, move and go, duels and goals.
namespace BattleEngine {

struct BoardUpdatedEventData : EventOf<EventData, EventType::BoardUpdatedEvent>
{
    Summary BoardSummary{};
};
BOOST_DESCRIBE_STRUCT(BoardUpdatedEventData, (EventData), (BoardSummary))

struct BoardPositionUpdatedEventData : EventOf<EventData, EventType::BoardPositionUpdatedEvent>
{
    BoardPosition UpdatedBoardPosition{};
};
BOOST_DESCRIBE_STRUCT(BoardPositionUpdatedEventData, (EventData), (UpdatedBoardPosition))

/// The slot and the player are there when a card has taken the ball.
struct BallClaimedEventData : EventOf<EventData, EventType::BallClaimedEvent>
{
    int PreviousCarrierId = 0;
    int NewCarrierId = 0;
    std::optional<SlotId> NewCarrierSlotId{};
    std::optional<int> NewCarrierPlayerId{};
};
BOOST_DESCRIBE_STRUCT(BallClaimedEventData, (EventData),
                      (PreviousCarrierId, NewCarrierId, NewCarrierSlotId, NewCarrierPlayerId))

struct BallPassedEventData : EventOf<PlayerEventData, EventType::BallPassedEvent>
{
    // Both cards belong to one pass and so to one player, whose id comes from the base.
    int BallPasserCardId = 0;
    int BallReceiverCardId = 0;
};
BOOST_DESCRIBE_STRUCT(BallPassedEventData, (PlayerEventData), (BallPasserCardId, BallReceiverCardId))

struct CardDeployedEventData : EventOf<PlayerEventData, EventType::CardDeployedEvent>
{
    int CardId = 0;
    BattleEngine::DeployedCardDto DeployedCardDto;
    // Qualified because the member hides the type name. CardMovedEventData below can write plain
    // SlotId, as its members have other names.
    BattleEngine::SlotId SlotId{};
    // Sent along with the card, so that a receiver need not look up what was paid.
    int DeployEnergyCost = 0;
    Summary CardSummary{};
};
BOOST_DESCRIBE_STRUCT(CardDeployedEventData, (PlayerEventData),
                      (CardId, DeployedCardDto, SlotId, DeployEnergyCost, CardSummary))

struct CardMovedEventData : EventOf<PlayerEventData, EventType::CardMovedEvent>
{
    // One card and two slots: the card leaves the first for the second. If another card stands at
    // the destination, CardsSwappedEventData is the fitting record.
    int OriginCardId = 0;
    SlotId OriginSlotId{};
    SlotId DestinationSlotId{};
};
BOOST_DESCRIBE_STRUCT(CardMovedEventData, (PlayerEventData), (OriginCardId, OriginSlotId, DestinationSlotId))

struct CardsSwappedEventData : EventOf<PlayerEventData, EventType::CardsSwappedEvent>
{
    // The origin card stood on the origin slot and the destination card on the destination slot
    // before the swap. Afterwards card 4 from slot A is on slot B, and card 9 from slot B is on
    // slot A.
    int OriginCardId = 0;
    int DestinationCardId = 0;
    SlotId OriginSlotId{};
    SlotId DestinationSlotId{};
};
BOOST_DESCRIBE_STRUCT(CardsSwappedEventData, (PlayerEventData),
                      (OriginCardId, DestinationCardId, OriginSlotId, DestinationSlotId))

struct CardExhaustedEventData : EventOf<PlayerEventData, EventType::CardExhaustedEvent>
{
    int CardId = 0;
    Summary CardSummary{};
    BattleEngine::SlotId SlotId{};
};
BOOST_DESCRIBE_STRUCT(CardExhaustedEventData, (PlayerEventData), (CardId, CardSummary, SlotId))

struct CardCleansedEventData : EventOf<PlayerEventData, EventType::CardCleansedEvent>
{
    int CardId = 0;
    Summary CardSummary{};
    BattleEngine::SlotId SlotId{};
};
BOOST_DESCRIBE_STRUCT(CardCleansedEventData, (PlayerEventData), (CardId, CardSummary, SlotId))

struct CardDiscardedFromSlotEventData : EventOf<CardEventData, EventType::CardDiscardedFromSlotEvent>
{
    // Has no meaningful default, unlike the reason of a skill flip discard below, so the sender
    // must choose it.
    DiscardReason Reason{};
    BattleEngine::SlotId SlotId{};
};
BOOST_DESCRIBE_STRUCT(CardDiscardedFromSlotEventData, (CardEventData), (Reason, SlotId))

struct CardDiscardedFromSkillFlipEventData
    : EventOf<CardEventData, EventType::CardDiscardedFromSkillFlipEvent>
{
    // Preset, because this event stands for just one cause; a sender can leave it alone.
    DiscardReason Reason = DiscardReason::SkillFlipDrawn;
};
BOOST_DESCRIBE_STRUCT(CardDiscardedFromSkillFlipEventData, (CardEventData), (Reason))

/// The card has left its slot for the deck.
struct CardRecalledEventData : EventOf<PlayerEventData, EventType::CardRecalledEvent>
{
    int CardId = 0;
    BattleEngine::SlotId SlotId{};
    // The deck's size including the recalled card: with 11 cards before, this is 12.
    int FinalDeckCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(CardRecalledEventData, (PlayerEventData), (CardId, SlotId, FinalDeckCardCount))

/// A resilient card returned to the hand.
struct ResilientCardAppliedEventData : EventOf<CardEventData, EventType::ResilientCardAppliedEvent>
{
    // The full card and not just its id, since it is in the hand again and no longer described by
    // a deployed card.
    BattleEngine::CardDto CardDto;
    int HandFinalCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(ResilientCardAppliedEventData, (CardEventData), (CardDto, HandFinalCardCount))

/// A card that a skill flip drew. It is effective when its assist value was added to the dueler's force.
struct DuelSkillFlipDrawnCard
{
    // Needed because the drawn cards of both duelers share one list in DuelCompletedEventData.
    int PlayerId = 0;
    CardDto DrawnCard;
    bool IsEffective = false;
};
// The empty parentheses mean that there is no base. The entry is needed all the same, so that
// generic code can descend into the list of drawn cards.
BOOST_DESCRIBE_STRUCT(DuelSkillFlipDrawnCard, (), (PlayerId, DrawnCard, IsEffective))

struct DuelCompletedEventData : EventOf<EventData, EventType::DuelCompletedEvent>
{
    int DuelRoundNumber = 0;
    int AttackerPlayerId = 0;
    int DefenderPlayerId = 0;
    // Any of these three cards may be absent, so test them before use.
    std::optional<DeployedCardDto> AttackerMainCard{};
    std::optional<DeployedCardDto> DefenderMainCard{};
    std::optional<DeployedCardDto> DefenderGoalkeeperCard{};
    std::vector<PersonalAttribute> AttackerPersonalAttributes;
    std::vector<PersonalAttribute> DefenderPersonalAttributes;
    // Holds the cards of both players in one sequence. Keep its order: splitting it by player
    // would lose how their draws followed each other.
    std::vector<DuelSkillFlipDrawnCard> OrderedSkillFlipDrawnCards;
    int AttackerFinalDeckCardCount = 0;
    int DefenderFinalDeckCardCount = 0;
    BattleEngine::DuelResult DuelResult{};
    BattleEngine::DuelConclusionReason DuelConclusionReason{};
    // Totals at the end of the duel, with the assist values of effective skill flip cards already
    // included. A drawn card that isn't effective is in the list but not in the force.
    int AttackerFinalForce = 0;
    int DefenderFinalForce = 0;
    Summary DuelCompleteSummary{};
};
BOOST_DESCRIBE_STRUCT(DuelCompletedEventData, (EventData),
                      (DuelRoundNumber, AttackerPlayerId, DefenderPlayerId, AttackerMainCard,
                       DefenderMainCard, DefenderGoalkeeperCard, AttackerPersonalAttributes,
                       DefenderPersonalAttributes, OrderedSkillFlipDrawnCards, AttackerFinalDeckCardCount,
                       DefenderFinalDeckCardCount, DuelResult, DuelConclusionReason, AttackerFinalForce,
                       DefenderFinalForce, DuelCompleteSummary))

/// The player has won a duel as its defender.
struct CounterAttackEventData : EventOf<PlayerEventData, EventType::CounterAttackedEvent>
{};
// The event itself is the message; the base's player says who countered.
BOOST_DESCRIBE_STRUCT(CounterAttackEventData, (PlayerEventData), ())

/// The ball has reached the penalty area that the player attacks.
struct GoalOpportunityCreatedEventData : EventOf<PlayerEventData, EventType::GoalOpportunityCreatedEvent>
{};
BOOST_DESCRIBE_STRUCT(GoalOpportunityCreatedEventData, (PlayerEventData), ())

struct GoalScoredEventData : EventOf<PlayerEventData, EventType::GoalScoredEvent>
{
    // The scorer's own total after this goal. A player who goes from 1 to 2 sends 2.
    int PlayerFinalGoalCount = 0;
    /// Neither player had scored before.
    bool IsFirstGoal = false;
    /// The scorer's id in the card catalogue, not in the battle.
    std::optional<int> GoalScorerCardId{};
};
BOOST_DESCRIBE_STRUCT(GoalScoredEventData, (PlayerEventData),
                      (PlayerFinalGoalCount, IsFirstGoal, GoalScorerCardId))

}
