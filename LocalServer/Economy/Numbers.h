#pragma once

#include "Economy/CardSetDTO.h"
#include "Events/DraftEvent.h"
#include "Events/OlvexShowEvent.h"

#include <array>
#include <chrono>
#include <vector>

/// The numbers that make the economy easy or hard: how much players earn, what things cost, and how soon the
/// next goal comes. Their values are in Numbers.cpp.
namespace LocalServer {

using Amounts = OlvexApp::OrderedMap<OlvexApp::EResourceType, int>;

struct Resources
{
    int Gold = 0;
    int TokenA = 0;
    int TokenB = 0;
    int TokenC = 0;
    int Gem = 0;

    int Of(OlvexApp::EResourceType resource) const;
    /// Leaves out the amounts that are 0.
    Amounts ToAmounts() const;
};

inline constexpr std::array AllRarities{OlvexApp::EDigitalCardRarity::Basic,
                                        OlvexApp::EDigitalCardRarity::Advance,
                                        OlvexApp::EDigitalCardRarity::Premium};

/// A number for each rarity, in the order of `AllRarities`.
using ByRarity = std::array<int, AllRarities.size()>;

/// A row's place is its id, which players' games keep. Add new ones at the end.
struct RoadReward
{
    int Score;
    OlvexApp::ERewardType Type;
    /// Minutes of idle income for `Instant`.
    int Amount = 1;
    /// The id of the card or the pack.
    int Item = 0;
};

struct Arena
{
    int StartScore;
    /// Trophies for reaching the arena.
    int EntranceBonus;
    int TrophiesForALoss;
    /// What a player earns in 100 minutes.
    Resources IdleIncome;
    Resources BattleReward;
    /// Players who have reached this arena never fall below it.
    bool IsCheckpoint = false;
};

struct VipLevel
{
    int StartScore;
    /// What a player earns in 100 minutes, in addition to the arena's income.
    Resources IdleIncome{};
    Resources BattleReward{};
    /// Added to the daily slots that pay these resources.
    Resources DailyReward{};
};

struct DailySlot
{
    int UnlockLevel;
    OlvexApp::ERewardType Type;
    int Amount;
    int Price = 0;
    OlvexApp::EResourceType PaymentType = OlvexApp::EResourceType::Gold;
};

/// Three packs that unlock together and cost the same.
struct Tier
{
    int UnlockLevel;
    int GoldCost;
    OlvexApp::EResourceType TokenType;
    int TokenCost;
    int GemCost;
    /// In percent.
    ByRarity SelectionRates;
    /// The number of different cards that a pack can contain.
    ByRarity CardsOfEachPack;
};

struct EconomyNumbers
{
    Resources NewcomersWallet;
    /// A newcomer can claim the idle income of this time at once.
    std::chrono::minutes NewcomersIdleTime;
    struct
    {
        int Gold;
        int MinutesOfIncome;
        int Card;
    } Welcome;
    Resources AgeAndProvinceReward;

    /// Idle income that isn't claimed grows for this time, then it stops.
    std::chrono::minutes IdleCycle;
    int RewardableBattlesPerDay;
    int TrophiesForAWin;
    int TrophiesForADraw;
    std::vector<DailySlot> DailySlots;

    ByRarity NewCardExperience;
    std::vector<int> LevelStarts;
    std::vector<RoadReward> LevelRewards;
    std::vector<Arena> Arenas;
    std::vector<RoadReward> TrophyRewards;
    /// For basic, advanced, premium and world cup cards.
    std::array<int, 4> RedeemScores;
    std::vector<VipLevel> VipLevels;
    std::vector<RoadReward> VipRewards;

    OlvexApp::OlvexShowScoreSetting ContestPoints;
    /// The prizes for the first three places.
    std::array<Resources, 3> WeeksPrizes;
    std::array<Resources, 3> SeasonsPrizes;

    /// The daily cup.
    struct
    {
        /// In gold.
        int Price;
        std::vector<OlvexApp::DraftRewardGroup> Prizes;
    } Cup;

    /// For each token, the player's level that unlocks it.
    Resources TokenLevels;
    int CardsPerPack;
    OlvexApp::CardSetDTO::BuyMultiple GemOffer;
    std::vector<Tier> Tiers;
    /// The percentage of the pack's price that the player gets back for a card they own already.
    ByRarity RefundPercent;
    /// Gold that the player gets if a reward is a card they own already.
    int ForOwnedCard;

    struct
    {
        /// The score that makes one chance.
        int Chance;
        int ForAMatch;
        int ForACard;
        /// Invented players, and how many chances each of them has.
        int Rivals;
        int RivalsChances;
        /// Gold, for the first winner and the next ones.
        std::vector<int> Prizes;
    } Lottery;
};

const EconomyNumbers& Numbers();

}
