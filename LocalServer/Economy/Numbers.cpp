/*
 * Keeps the figures of the economy in one constant table, and turns named amounts of resources
 * into values that loops can use. The table is built at the first call of `Numbers` and read
 * through a reference. Idle income and match rewards pick the row of an arena or VIP level by its
 * number minus one, so the order of the rows is what gives each its number. From a row they read
 * amounts through `Of`, one resource at a time.
 */
#include "Economy/Numbers.h"

namespace LocalServer {

using enum OlvexApp::EOlvexShowEventActions;
using enum OlvexApp::ERewardType;
using OlvexApp::EResourceType;
using namespace std::chrono_literals;

// Lets callers loop over `AllResources` instead of naming each field. `PredictMatch` reads an
// arena's row and a VIP row with the same resource this way: in arena 2 at VIP level 2, gold gives
// 260 and 20, together 280. `TokenA` gives 5 and 0 there, because that VIP row names no amount for
// it.
int Resources::Of(EResourceType resource) const
{
    // The unit depends on the column that the amounts come from, and nothing is converted here. In
    // arena 1, `.Gold = 53` is idle income for 100 minutes, so 0.53 a minute or 254.4 in a full
    // cycle of 8 hours, but `.Gold = 250` beside it is for a single battle. Two such battles give
    // 500 gold and 10 `TokenA`, which are the gold and token costs of the first tier.
    switch (resource) {
    case EResourceType::Gold: return Gold;
    case EResourceType::TokenA: return TokenA;
    case EResourceType::TokenB: return TokenB;
    case EResourceType::TokenC: return TokenC;
    case EResourceType::Gem: return Gem;
    case EResourceType::NotSet: break;
    }
    // Reached by `NotSet`, and by a number outside the enumeration. A resource that is added
    // without a case of its own would end here too: its amounts in the table would count as 0 in a
    // newcomer's wallet, in idle income and in battle rewards, with no error to show for it.
    return 0;
}

// Keeps only resources with an amount other than 0, so `{.Gold = 1000, .TokenA = 20}` becomes two
// entries, and a `Resources` of zeros becomes an empty map. That differs from `Income`, which has
// an entry for every resource, even at 0. Code that reads the result must expect a resource to be
// missing; code that needs all of them can loop over `AllResources` and ask `Of`.
Amounts Resources::ToAmounts() const
{
    Amounts amounts;
    // The amount is declared inside the condition, so that one lookup both tests and stores it.
    // Anything other than 0 passes the test, so a negative amount would be kept.
    for (const EResourceType resource : OlvexApp::AllResources)
        if (const int amount = Of(resource)) amounts[resource] = amount;
    return amounts;
}

// Puts each number into two neighbouring fields of the score. `Points(10, 10)` fills all four with
// 10, while `Points(50, 0)` gives 50, 50, 0, 0, which is how linking an account brings nothing in
// the world cup.
static std::shared_ptr<OlvexApp::OlvexShowScore> Points(int show, int worldCup)
{
    // The values are matched to the fields of `OlvexShowScore` by position, both show values
    // before both world cup values. Reordering those fields could still compile, and would swap
    // points between the contests. Each call makes its own object, but copies of the returned
    // pointer share it, and a `const` table doesn't by itself protect what a pointer in it leads
    // to. Code that wants to alter a score needs an object of its own, such as the one
    // `PredictMatch` makes.
    return std::make_shared<OlvexApp::OlvexShowScore>(
        OlvexApp::OlvexShowScore{show, show, worldCup, worldCup});
}

// The static table is built only once, even if several threads call this first, and lives until
// the program ends, so references into it can be kept. Some lists must change together. Each entry
// of `LevelStarts` has a level reward at the same score. `TokenB` opens at level 5, which starts
// at 270, where a `TokenB` reward lies and the second tier unlocks; level 11 and 560 do the same
// for `TokenC`. `TrophyRewards` isn't sorted: after 5300 it goes on at 295, so the next entry
// needn't be the next reward.
const EconomyNumbers& Numbers()
{
    // clang-format off
    static const EconomyNumbers numbers{
        // A newcomer can buy two packs at once, and two battles pay for one more. The card is a star of the last
        // packs.
        .NewcomersWallet = {.Gold = 1000, .TokenA = 20},
        .NewcomersIdleTime = 4h,
        .Welcome = {.Gold = 300, .MinutesOfIncome = 60, .Card = 96},
        .AgeAndProvinceReward = {.Gold = 500, .Gem = 10},

        .IdleCycle = 8h,
        .RewardableBattlesPerDay = 12,
        // The first win leads to a reward, the third into the second arena. For beginners a win after a loss always
        // reaches the next reward; among the legends one win makes up for one loss.
        .TrophiesForAWin = 20,
        .TrophiesForADraw = 8,
        .DailySlots = {
            // level   pays          price
            {1, Gold, 200},
            {1, Instant, 60},
            {1, TokenA, 10,          200, EResourceType::Gold},
            {2, Gem, 5},
            {3, Gold, 150},
            {4, Instant, 480,        80, EResourceType::TokenA},
        },

        // New cards alone bring experience. Level 2 comes with the second or third pack, the next packs with the
        // fifth, and the last level with the last card.
        .NewCardExperience = {10, 20, 50},
        .LevelStarts = {0, 130, 180, 225, 270, 320, 370, 420, 470, 515,
                        560, 650, 745, 845, 945, 1050, 1155, 1260, 1365, 1470},
        .LevelRewards = {
            {0, Gold, 200},
            {130, Gem, 5},
            {180, Gold, 300},
            {225, Gem, 5},
            {270, TokenB, 10},
            {320, Gold, 200},
            {370, Gem, 20},
            {420, Instant, 120},
            {470, Gold, 400},
            {515, CardPack, 1, 4},
            {560, TokenC, 30},
            {650, CardPack, 1, 7},
            {745, Gem, 30},
            {845, Instant, 240},
            {945, CardPack, 1, 5},
            {1050, TokenC, 40},
            {1155, Gold, 2500},
            {1260, Gem, 50},
            {1365, CardPack, 1, 8},
            {1470, Gem, 300},
        },

        .Arenas = {
            // trophies: from, bonus, for a loss   idle income in 100 minutes                     for a battle
            {0,    0,  4,   {.Gold = 53,  .TokenA = 1, .TokenB = 2, .TokenC = 1},             {.Gold = 250, .TokenA = 5, .TokenB = 5, .TokenC = 2}},
            {60,   5,  5,   {.Gold = 60,  .TokenA = 2, .TokenB = 2, .TokenC = 1},             {.Gold = 260, .TokenA = 5, .TokenB = 5, .TokenC = 2}},
            {250,  0,  10,  {.Gold = 70,  .TokenA = 3, .TokenB = 3, .TokenC = 1},             {.Gold = 275, .TokenA = 5, .TokenB = 5, .TokenC = 2}},
            {450,  10, 12,  {.Gold = 80,  .TokenA = 4, .TokenB = 3, .TokenC = 2},             {.Gold = 300, .TokenA = 5, .TokenB = 5, .TokenC = 3}, true},
            {700,  0,  13,  {.Gold = 93,  .TokenA = 5, .TokenB = 4, .TokenC = 2},             {.Gold = 330, .TokenA = 5, .TokenB = 5, .TokenC = 3}},
            {1000, 15, 14,  {.Gold = 105, .TokenA = 5, .TokenB = 4, .TokenC = 2},             {.Gold = 365, .TokenA = 5, .TokenB = 5, .TokenC = 4}},
            {1350, 15, 15,  {.Gold = 120, .TokenA = 6, .TokenB = 5, .TokenC = 3},             {.Gold = 405, .TokenA = 6, .TokenB = 6, .TokenC = 4}, true},
            {1750, 20, 16,  {.Gold = 138, .TokenA = 6, .TokenB = 5, .TokenC = 3, .Gem = 1},   {.Gold = 450, .TokenA = 6, .TokenB = 6, .TokenC = 5}},
            {2200, 20, 17,  {.Gold = 155, .TokenA = 7, .TokenB = 6, .TokenC = 4, .Gem = 1},   {.Gold = 500, .TokenA = 6, .TokenB = 7, .TokenC = 5}},
            {2700, 25, 18,  {.Gold = 175, .TokenA = 7, .TokenB = 6, .TokenC = 5, .Gem = 1},   {.Gold = 560, .TokenA = 7, .TokenB = 7, .TokenC = 6}, true},
            {3250, 25, 19,  {.Gold = 200, .TokenA = 8, .TokenB = 7, .TokenC = 6, .Gem = 2},   {.Gold = 625, .TokenA = 7, .TokenB = 8, .TokenC = 7}},
            {4000, 50, 20,  {.Gold = 230, .TokenA = 8, .TokenB = 8, .TokenC = 7, .Gem = 2},   {.Gold = 700, .TokenA = 8, .TokenB = 8, .TokenC = 8}},
        },
        .TrophyRewards = {
            {0, CardPack, 1, 1}, {20, Gold, 150}, {35, TokenA, 10}, {50, Gem, 5}, {65, Gold, 100},
            {80, Instant, 60}, {95, Gem, 5}, {110, Gold, 150}, {120, Gold, 250}, {135, TokenA, 5},
            {150, Gem, 5}, {160, Gold, 150}, {170, Gem, 10}, {185, Gold, 150}, {200, TokenA, 5},
            {220, CardPack, 1, 2}, {245, Gold, 200}, {270, TokenA, 15}, {320, Gold, 400}, {380, TokenB, 10},
            {430, CardPack, 1, 3},
            {480, Gold, 500}, {550, Instant, 120}, {620, Gem, 15}, {680, TokenB, 15},
            {720, SingleCard, 1, 8}, {800, Gold, 700}, {900, TokenB, 20}, {980, CardPack, 1, 4},
            {1050, Gem, 20}, {1150, TokenC, 10}, {1250, Gold, 1000}, {1330, CardPack, 1, 5},
            {1400, Instant, 240}, {1500, TokenC, 15}, {1600, Gold, 1200}, {1700, SingleCard, 1, 64},
            {1800, Gem, 30}, {1950, TokenC, 20}, {2100, CardPack, 1, 7},
            {2250, Gold, 1800}, {2400, Instant, 480}, {2600, SingleCard, 1, 16},
            {2750, TokenC, 30}, {2900, Gem, 40}, {3100, CardPack, 1, 8},
            {3300, Gold, 2500}, {3550, TokenC, 40}, {3800, CardPack, 1, 9},
            {4050, Gem, 60}, {4400, Gold, 4000}, {4800, TokenC, 60}, {5300, Gem, 100},
            // Small rewards, so that the next one is never far away.
            {295, Gem, 3}, {350, Gold, 100}, {405, Gem, 3}, {455, Gold, 100}, {503, Gem, 3}, {527, Gold, 100},
            {573, Gem, 3}, {597, Gold, 100}, {650, Gem, 3}, {700, Gold, 100}, {747, Gem, 3}, {773, Gold, 100},
            {825, Gem, 3}, {850, Gold, 100}, {875, Gem, 3}, {927, Gold, 100}, {953, Gem, 3}, {1003, Gold, 100},
            {1027, Gem, 3}, {1075, Gold, 100}, {1100, Gem, 3}, {1125, Gold, 100}, {1175, Gem, 3}, {1200, Gold, 100},
            {1225, Gem, 3}, {1277, Gold, 100}, {1303, Gem, 3}, {1353, Gold, 100}, {1377, Gem, 3}, {1425, Gold, 100},
            {1450, Gem, 3}, {1475, Gold, 100}, {1525, Gem, 3}, {1550, Gold, 100}, {1575, Gem, 3}, {1625, Gold, 100},
            {1650, Gem, 3}, {1675, Gold, 100}, {1725, Gem, 3}, {1750, Gold, 100}, {1775, Gem, 3}, {1830, Gold, 100},
            {1860, Gem, 3}, {1890, Gold, 100}, {1920, Gem, 3}, {1980, Gold, 100}, {2010, Gem, 3}, {2040, Gold, 100},
            {2070, Gem, 3}, {2130, Gold, 100}, {2160, Gem, 3}, {2190, Gold, 100}, {2220, Gem, 3}, {2280, Gold, 100},
            {2310, Gem, 3}, {2340, Gold, 100}, {2370, Gem, 3}, {2429, Gold, 100}, {2457, Gem, 3}, {2486, Gold, 100},
            {2514, Gem, 3}, {2543, Gold, 100}, {2571, Gem, 3}, {2630, Gold, 100}, {2660, Gem, 3}, {2690, Gold, 100},
            {2720, Gem, 3}, {2780, Gold, 100}, {2810, Gem, 3}, {2840, Gold, 100}, {2870, Gem, 3}, {2929, Gold, 100},
            {2957, Gem, 3}, {2986, Gold, 100}, {3014, Gem, 3}, {3043, Gold, 100}, {3071, Gem, 3}, {3129, Gold, 100},
            {3157, Gem, 3}, {3186, Gold, 100}, {3214, Gem, 3}, {3243, Gold, 100}, {3271, Gem, 3}, {3328, Gold, 100},
            {3356, Gem, 3}, {3383, Gold, 100}, {3411, Gem, 3}, {3439, Gold, 100}, {3467, Gem, 3}, {3494, Gold, 100},
            {3522, Gem, 3}, {3578, Gold, 100}, {3606, Gem, 3}, {3633, Gold, 100}, {3661, Gem, 3}, {3689, Gold, 100},
            {3717, Gem, 3}, {3744, Gold, 100}, {3772, Gem, 3}, {3828, Gold, 100}, {3856, Gem, 3}, {3883, Gold, 100},
            {3911, Gem, 3}, {3939, Gold, 100}, {3967, Gem, 3}, {3994, Gold, 100}, {4022, Gem, 3}, {4079, Gold, 100},
            {4108, Gem, 3}, {4138, Gold, 100}, {4167, Gem, 3}, {4196, Gold, 100}, {4225, Gem, 3}, {4254, Gold, 100},
            {4283, Gem, 3}, {4312, Gold, 100}, {4342, Gem, 3}, {4371, Gold, 100}, {4429, Gem, 3}, {4457, Gold, 100},
            {4486, Gem, 3}, {4514, Gold, 100}, {4543, Gem, 3}, {4571, Gold, 100}, {4600, Gem, 3}, {4629, Gold, 100},
            {4657, Gem, 3}, {4686, Gold, 100}, {4714, Gem, 3}, {4743, Gold, 100}, {4771, Gem, 3}, {4829, Gold, 100},
            {4859, Gem, 3}, {4888, Gold, 100}, {4918, Gem, 3}, {4947, Gold, 100}, {4976, Gem, 3}, {5006, Gold, 100},
            {5035, Gem, 3}, {5065, Gold, 100}, {5094, Gem, 3}, {5124, Gold, 100}, {5153, Gem, 3}, {5182, Gold, 100},
            {5212, Gem, 3}, {5241, Gold, 100}, {5271, Gem, 3},
        },

        .RedeemScores = {10, 20, 40, 30},
        .VipLevels = {
            // score  idle income in 100 minutes    for a battle    in a daily slot
            {0},
            {10,   {.Gold = 10},                  {.Gold = 20},    {.Gold = 50}},
            {50,   {.Gold = 20},                  {.Gold = 40},    {.Gold = 100, .TokenA = 2}},
            {120,  {.Gold = 30, .TokenA = 1},     {.Gold = 60},    {.Gold = 150, .TokenA = 4, .Gem = 1}},
            {220,  {.Gold = 45, .TokenA = 1},     {.Gold = 80},    {.Gold = 200, .TokenA = 6, .Gem = 2}},
            {360,  {.Gold = 60, .TokenA = 2},     {.Gold = 100},   {.Gold = 275, .TokenA = 8, .Gem = 3}},
            {550,  {.Gold = 75, .TokenA = 2},     {.Gold = 125},   {.Gold = 350, .TokenA = 10, .Gem = 4}},
            {800,  {.Gold = 95, .TokenA = 3},     {.Gold = 150},   {.Gold = 450, .TokenA = 12, .Gem = 5}},
            {1150, {.Gold = 115, .TokenA = 3},    {.Gold = 175},   {.Gold = 550, .TokenA = 15, .Gem = 6}},
            {1600, {.Gold = 140, .TokenA = 4},    {.Gold = 200},   {.Gold = 700, .TokenA = 18, .Gem = 8}},
            {2200, {.Gold = 170, .TokenA = 5},    {.Gold = 250},   {.Gold = 900, .TokenA = 22, .Gem = 10}},
        },
        .VipRewards = {
            {0, Gem, 10}, {10, Gold, 300}, {30, CardPack, 1, 1},
            {50, TokenA, 20}, {85, Instant, 120}, {120, Gem, 25}, {170, CardPack, 1, 3},
            {220, Gold, 1000}, {290, TokenB, 20}, {360, SingleCard, 1, 88}, {450, Gem, 40},
            {550, CardPack, 1, 6}, {670, Instant, 240}, {800, TokenC, 20}, {970, Gold, 2500},
            {1150, SingleCard, 1, 24}, {1370, Gem, 60}, {1600, CardPack, 1, 9}, {1900, TokenC, 40},
            {2200, Gem, 150},
        },

        // Points in the show, and in the world cup. Linking a partner's account counts only in the show.
        .ContestPoints = {
            {BattleRewarded, Points(10, 10)},
            {CardRedeemed, Points(30, 30)},
            {FilimoLinked, Points(50, 0)},
        },
        .WeeksPrizes = {{{.Gold = 1000, .Gem = 15}, {.Gold = 700, .Gem = 10}, {.Gold = 400, .Gem = 5}}},
        .SeasonsPrizes = {{{.Gold = 3000, .Gem = 50}, {.Gold = 2000, .Gem = 30}, {.Gold = 1000, .Gem = 20}}},

        .Cup = {.Price = 250,
                .Prizes = {
                    {.FromRank = 1, .ToRank = 1, .GemRewardCount = 30, .GoldRewardCount = 1500},
                    {.FromRank = 2, .ToRank = 3, .GemRewardCount = 15, .GoldRewardCount = 1000},
                    {.FromRank = 4, .ToRank = 8, .GoldRewardCount = 700},
                    {.FromRank = 9, .ToRank = 16, .GoldRewardCount = 400},
                    {.FromRank = 17, .ToRank = 31, .GoldRewardCount = 100},
                }},

        // Each token comes with the packs that cost it.
        .TokenLevels = {.TokenA = 1, .TokenB = 5, .TokenC = 11},
        .CardsPerPack = 4,
        .GemOffer = {.Buy = 4, .Receive = 5},
        .Tiers = {
            {.UnlockLevel = 1,
             .GoldCost = 500, .TokenType = EResourceType::TokenA, .TokenCost = 10, .GemCost = 50,
             .SelectionRates = {65, 27, 8},
             .CardsOfEachPack = {6, 5, 1}},
            {.UnlockLevel = 5,
             .GoldCost = 2000, .TokenType = EResourceType::TokenB, .TokenCost = 60, .GemCost = 100,
             .SelectionRates = {60, 30, 10},
             .CardsOfEachPack = {5, 4, 1}},
            {.UnlockLevel = 11,
             .GoldCost = 8000, .TokenType = EResourceType::TokenC, .TokenCost = 100, .GemCost = 350,
             .SelectionRates = {55, 33, 12},
             .CardsOfEachPack = {5, 3, 2}},
        },
        .RefundPercent = {8, 10, 12},
        .ForOwnedCard = 500,

        // A player with one match in each half hour wins about every seventh lottery.
        .Lottery = {.Chance = 100, .ForAMatch = 120, .ForACard = 250,
                    .Rivals = 10, .RivalsChances = 2, .Prizes = {750, 400, 200}},
    };
    // clang-format on
    return numbers;
}

}
