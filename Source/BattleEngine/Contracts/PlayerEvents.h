/*
 * Records what has happened to one side of a battle, as plain data without behaviour. EventOf ties
 * each struct to one EventType value, and VisitEvent uses the concrete struct to hand the event to
 * its listener, so a new struct also needs a place in that list. Some events carry card data,
 * while others carry only a count or a Summary, which is text for debugging. Boost.Describe sees
 * just the members named in the macro after each struct. A field added to a struct has to be named
 * there too, or code that walks the description passes over it.
 */
#pragma once

#include "Contracts/CardSetDto.h"
#include "Contracts/EventData.h"

/// Events of one side: its role, rights and energy, its deck, hand and discard pile.
namespace BattleEngine {

struct PlayerRoleUpdatedEventData : EventOf<PlayerEventData, EventType::PLayerRoleUpdatedEvent>
{
    bool IsAttacker = false;
};
BOOST_DESCRIBE_STRUCT(PlayerRoleUpdatedEventData, (PlayerEventData), (IsAttacker))

struct PlayerGkSlotUpdatedEventData : EventOf<PlayerEventData, EventType::PlayerGkRightsUpdatedEvent>
{
    // The braces value-initialize the slot, so a default-constructed event never holds an
    // indeterminate one.
    SlotId GkSlotId{};
    bool HasGkRights = false;
};
BOOST_DESCRIBE_STRUCT(PlayerGkSlotUpdatedEventData, (PlayerEventData), (GkSlotId, HasGkRights))

struct PermissionsUpdatedEventData : EventOf<PlayerEventData, EventType::PermissionsUpdatedEvent>
{
    Summary PermissionsSummary{};
};
BOOST_DESCRIBE_STRUCT(PermissionsUpdatedEventData, (PlayerEventData), (PermissionsSummary))

struct EnergyUpdatedEventData : EventOf<PlayerEventData, EventType::EnergyUpdatedEvent>
{
    int EnergyAmount = 0;
    /// Positive for a gain.
    int SignedChangeAmount = 0;
    EnergyUpdateReason Reason{};
};
BOOST_DESCRIBE_STRUCT(EnergyUpdatedEventData, (PlayerEventData), (EnergyAmount, SignedChangeAmount, Reason))

struct CardSetsInitializedEventData : EventOf<PlayerEventData, EventType::CardSetsInitializedEvent>
{
    // A Summary copies its value when it is built, so each of these has to be made from the set in
    // the state the event tells of. One left unset gives a null text, which is written to JSON as
    // an empty string.
    Summary DeckSummary{};
    Summary HandSummary{};
    Summary DiscardPileSummary{};
};
BOOST_DESCRIBE_STRUCT(CardSetsInitializedEventData, (PlayerEventData),
                      (DeckSummary, HandSummary, DiscardPileSummary))

struct CardsDrawnToHandEventData : EventOf<PlayerEventData, EventType::CardsDrawnToHandEvent>
{
    // The drawn cards travel as data, but the deck they came from is told only by its count.
    std::vector<CardDto> DrawnCards;
    int FinalDeckCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(CardsDrawnToHandEventData, (PlayerEventData), (DrawnCards, FinalDeckCardCount))

struct CardDrawnToSkillFlipEventData : EventOf<PlayerEventData, EventType::CardDrawnToSkillFlipEvent>
{
    Summary CardSummary{};
};
BOOST_DESCRIBE_STRUCT(CardDrawnToSkillFlipEventData, (PlayerEventData), (CardSummary))

struct CardExtractedFromHandEventData : EventOf<PlayerEventData, EventType::CardExtractedFromHandEvent>
{
    int FinalHandCardCount = 0;
    int CardId = 0;
    Summary HandSummary{};
};
BOOST_DESCRIBE_STRUCT(CardExtractedFromHandEventData, (PlayerEventData),
                      (FinalHandCardCount, CardId, HandSummary))

struct PlayerHandUpdatedEventData : EventOf<PlayerEventData, EventType::HandUpdatedEvent>
{
    // This is text for reading. Code that needs the size of the hand takes FinalHandCardCount and
    // need not create the text.
    Summary HandSummary{};
    int FinalHandCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerHandUpdatedEventData, (PlayerEventData), (HandSummary, FinalHandCardCount))

struct DeckUpdatedEventData : EventOf<PlayerEventData, EventType::DeckUpdatedEvent>
{
    int DeckCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(DeckUpdatedEventData, (PlayerEventData), (DeckCardCount))

struct DiscardPileUpdatedEventData : EventOf<PlayerEventData, EventType::DiscardPileUpdatedEvent>
{
    int DiscardPileCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(DiscardPileUpdatedEventData, (PlayerEventData), (DiscardPileCardCount))

/// The whole discard pile has been shuffled into the deck.
struct OnPlayerDeckRevitalizedEventData : EventOf<PlayerEventData, EventType::PlayerDeckRevitalizedEvent>
{
    // Unlike the two count-only events above, this one carries both sets of cards in full.
    CardSetDto NewCardsFromDiscardPile{};
    CardSetDto OrderedDeckCardsAfterShuffle{};
    int FinalDeckCardCount = 0;
};
BOOST_DESCRIBE_STRUCT(OnPlayerDeckRevitalizedEventData, (PlayerEventData),
                      (NewCardsFromDiscardPile, OrderedDeckCardsAfterShuffle, FinalDeckCardCount))

}
