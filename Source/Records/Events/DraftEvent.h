/*
 * Holds the settings of a draft event and the player's standing in it, as records that are read by
 * way of their Boost descriptions. DraftEvent is the input of DraftPicking, which takes the
 * choices of each pick from its card pools and buckets and weighs bucket cards by its rarity and
 * tier chances. The player's side is separate: DraftEventUserData joins the state of the deck with
 * score and rank. A new field must also go into the description below its type, or code that walks
 * the descriptions won't see it.
 */
#pragma once

#include "Cards/DigitalCard.h"
#include "DateTime.h"
#include "Economy/EconomyEnumerations.h"
#include "Events/Leaderboard.h"
#include "JsonRecord.h"
#include "OrderedMap.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <memory>
#include <vector>

namespace OlvexApp {

enum class EDraftEventStatus
{
    Draft = 10,
    InQueue = 15,
    Running = 20,
    Summary = 30,
    Finished = 40
};
BOOST_DESCRIBE_ENUM(EDraftEventStatus, Draft, InQueue, Running, Summary, Finished)

enum class EDraftDeckStatus
{
    Payed = 10,
    Active = 20,
    // Both mean that the player has no deck.
    Abandoned = 30,
    // The same value as Abandoned, so a switch can't have a case for each of them.
    Idle = 30,
    Expired = 60
};
BOOST_DESCRIBE_ENUM(EDraftDeckStatus, Payed, Active, Abandoned, Idle, Expired)

/// A pool of cards for the later picks.
struct DraftBucket
{
    int Id = 0;
    QString Name{};
    std::vector<int> Cards{};
    // A weight against the other plain buckets that are still to be drawn, not a percentage. With
    // 30 and 10 the first comes up three times in four, and 0 is never drawn. Personal attribute
    // buckets are chosen without it.
    int Chance = 0;
    bool IsPersonalAttribute = false;
    // DraftPicking compares only the first entry with the deck. With an empty list the bucket
    // serves just as a last reserve.
    std::vector<EPersonalAttrib> AvailablePersonalAttributes{};

    // Pairs a member's name with its key in the JSON where the two differ.
    static constexpr JsonName JsonNames[] = {{"Cards", "CardIds"}};

    void OnDeserialized() { RichText::MakePlain(Name); }
};
BOOST_DESCRIBE_STRUCT(DraftBucket, (),
                      (Id, Name, Cards, Chance, IsPersonalAttribute, AvailablePersonalAttributes))

/// The rewards for the players from one rank to another.
struct DraftRewardGroup
{
    int FromRank = 0;
    int ToRank = 0;
    int GemRewardCount = 0;
    int GoldRewardCount = 0;
    int TokenARewardCount = 0;
    int TokenBRewardCount = 0;
    int TokenCRewardCount = 0;

    /// Throws for a type that isn't a resource.
    int GetResourceRewardAmount(EResourceType type) const;
};
BOOST_DESCRIBE_STRUCT(DraftRewardGroup, (),
                      (FromRank, ToRank, GemRewardCount, GoldRewardCount, TokenARewardCount,
                       TokenBRewardCount, TokenCRewardCount))

struct DraftEvent
{
    int Id = 0;
    QString Name;
    EDraftEventStatus Status = EDraftEventStatus::Running;
    DateTime StartTime;
    DateTime SummaryStartTime;
    DateTime DraftLockDownTime;
    DateTime BattleLockDownTime;
    int DraftCost = 0;
    EResourceType DraftCostType{};
    /// By the rarity's number in battles, which counts from 1.
    OrderedMap<int, int> RarityCardChances;
    // By the TierId of the card's pack. The chance multiplies that of the rarity, so 0 keeps a
    // card from being drawn from a bucket.
    OrderedMap<int, int> TierCardChances;
    // What the picks offer: the first, the premium ones, the goalkeeper's, and the others.
    std::vector<int> OlvexShowCards;
    std::vector<int> PremiumCards;
    std::vector<int> GoalkeeperCards;
    // The entries must not be null, as DraftPicking dereferences each. An offered group shares the
    // bucket with this list.
    std::vector<std::shared_ptr<DraftBucket>> Buckets;
    std::vector<std::shared_ptr<DraftRewardGroup>> RewardGroups;
    // The player needs a new deck after this number of battles, or of defeats.
    int PlayCountLimit = 0;
    int LossCountLimit = 0;

    static constexpr JsonName JsonNames[] = {
        {"OlvexShowCards", "OlvexShowCardIds"},
        {"PremiumCards", "PremiumCardIds"},
        {"GoalkeeperCards", "GoalkeeperCardIds"},
        {"RewardGroups", "LeaderboardRewardGroups"},
        {"PlayCountLimit", "MatchCountToEliminateTheDeck"},
        {"LossCountLimit", "MatchLossCountToEliminateTheDeck"},
    };

    void OnDeserialized() { RichText::MakePlain(Name); }

    // Both return 1 for a rarity or tier without an entry.
    int GetRarityChance(EDigitalCardRarity rarity) const;
    int GetTierChance(int tier) const;
};
BOOST_DESCRIBE_STRUCT(DraftEvent, (),
                      (Id, Name, Status, StartTime, SummaryStartTime, DraftLockDownTime, BattleLockDownTime,
                       DraftCost, DraftCostType, RarityCardChances, TierCardChances, OlvexShowCards,
                       PremiumCards, GoalkeeperCards, Buckets, RewardGroups, PlayCountLimit, LossCountLimit))

struct DraftUserState
{
    // Starts as 0, which is none of the named values.
    EDraftDeckStatus Status{};
    int PlayCount = 0;
    int LostCount = 0;

    static constexpr JsonName JsonNames[] = {
        {"PlayCount", "PlayedDraftBattles"},
        {"LostCount", "LostDraftBattles"},
    };
};
BOOST_DESCRIBE_STRUCT(DraftUserState, (), (Status, PlayCount, LostCount))

struct DraftUserLeaderboard
{
    int Score = 0;
    int Rank = 0;
};
BOOST_DESCRIBE_STRUCT(DraftUserLeaderboard, (), (Score, Rank))

/// Where the player stands in the event.
struct DraftEventUserData
{
    // Both pointers are null until the data fills them, so check them before use.
    std::shared_ptr<DraftUserState> State;
    std::shared_ptr<DraftUserLeaderboard> Leaderboard;

    static constexpr JsonName JsonNames[] = {{"State", "DraftDeck"}};
};
BOOST_DESCRIBE_STRUCT(DraftEventUserData, (), (State, Leaderboard))

struct DraftLeaderboardItem : LeaderboardEntryDto
{
    QString SupportId;
};
// Naming the base class here makes the fields of LeaderboardEntryDto part of the description.
BOOST_DESCRIBE_STRUCT(DraftLeaderboardItem, (LeaderboardEntryDto), (SupportId))

struct DraftLeaderboard
{
    std::vector<std::shared_ptr<DraftLeaderboardItem>> TopPlayerScores;
    std::shared_ptr<DraftLeaderboardItem> UserScore;
};
BOOST_DESCRIBE_STRUCT(DraftLeaderboard, (), (TopPlayerScores, UserScore))

struct DraftDeck
{
    std::vector<int> Cards;

    static constexpr JsonName JsonNames[] = {{"Cards", "CardIds"}};
};
BOOST_DESCRIBE_STRUCT(DraftDeck, (), (Cards))

}
