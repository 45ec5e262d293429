/*
 * Shows the trophy, level and VIP roads to a player, and pays the rewards claimed on them. The
 * levels are built once from `Numbers` and shared by all players, while the rewards are worked out
 * anew for each call, since their status depends on the player. `ClaimRoadReward` uses the same
 * status as the roads on show, so a player can claim just what is shown as claimable.
 */
#include "Economy/Roads.h"

#include "CollectionHelper.h"
#include "Economy/CardPacks.h"
#include "Economy/Rewards.h"
#include "Http/HttpAnswer.h"

#include <limits>

using namespace OlvexApp;

namespace LocalServer {

// With starts at 0, 100 and 250, 120 trophies give 2. Arenas count from 1, and a score below the
// first start gives 0.
int ArenaAt(int trophies) { return LevelAt(Numbers().Arenas, trophies, &Arena::StartScore); }

int ArenaOf(const PlayerEconomy& economy) { return ArenaAt(economy.Trophies.Score); }

int VipLevelOf(const PlayerEconomy& economy)
{
    return LevelAt(Numbers().VipLevels, economy.Vip.Score, &VipLevel::StartScore);
}

// Levels

static TrophyLevelDTO LevelOf(const Arena& arena, int)
{
    TrophyLevelDTO level;
    level.StartScore = arena.StartScore;
    level.EntranceBonusScore = arena.EntranceBonus;
    level.IsCheckpoint = arena.IsCheckpoint;
    level.ClubFund = PerMinute(arena.IdleIncome);
    level.Battle = arena.BattleReward.ToAmounts();
    return level;
}

// Collects what opens at this level by searching the tables of tokens, packs and daily slots for
// its number. If two resources open at the same level, the later one in `AllResources` is shown.
static UserLevelDTO LevelOf(int startScore, int number)
{
    UserLevelDTO level;
    level.StartScore = startScore;
    for (const EResourceType resource : AllResources)
        if (Numbers().TokenLevels.Of(resource) == number) level.Resource = resource;
    for (const CardPack& pack : CardPacks())
        if (pack.Tier.UnlockLevel == number) level.CardSets.push_back(pack.Id);
    const int slot = CollectionHelper::FindIndex(
        Numbers().DailySlots, [&](const DailySlot& slot) { return slot.UnlockLevel == number; });
    // Slots are shown from 1, so index 0 becomes slot 1. A negative index means that no slot opens
    // here.
    if (slot >= 0) level.DailyRewardSlot = slot + 1;
    return level;
}

static VipLevelDTO LevelOf(const VipLevel& vip, int)
{
    VipLevelDTO level;
    level.StartScore = vip.StartScore;
    level.ClubFund = PerMinute(vip.IdleIncome);
    level.DailyReward = vip.DailyReward.ToAmounts();
    level.Battle = vip.BattleReward.ToAmounts();
    return level;
}

// The element's type selects the `LevelOf` overload. The overloads must stay above this template:
// for a plain `int`, a later one wouldn't be found.
template <class Level, class List>
static std::vector<std::shared_ptr<Level>> LevelsOf(const List& numbers)
{
    std::vector<std::shared_ptr<Level>> levels;
    for (const auto& level : numbers) {
        const int number = int(levels.size()) + 1;
        levels.push_back(std::make_shared<Level>(LevelOf(level, number)));
        levels.back()->Id = levels.back()->No = number;
        levels.back()->EndScore = std::numeric_limits<int>::max();
        // A level ends where the next one starts, so its end is known only one step later. Starts
        // of 0, 100 and 250 give ends of 100, 250 and the largest `int`, which the last level
        // keeps.
        if (number > 1) levels[number - 2]->EndScore = levels.back()->StartScore;
    }
    return levels;
}

// Rewards

/// Nothing is paid before the player can use it.
static int UnlockLevelOf(const RoadReward& reward)
{
    if (reward.Type == ERewardType::CardPack) return PackOf(reward.Item).Tier.UnlockLevel;
    // The cast takes the reward's type as a resource's number, so both enums must agree on the
    // currencies. A level of 0 is raised to 1.
    return std::max(1, Numbers().TokenLevels.Of(static_cast<EResourceType>(reward.Type)));
}

static std::vector<std::shared_ptr<RewardDTO>> RewardsOf(const std::vector<RoadReward>& rewards,
                                                         const RoadProgress& progress, int level)
{
    std::vector<std::shared_ptr<RewardDTO>> shown;
    for (const RoadReward& reward : rewards) {
        RewardDTO& dto = *shown.emplace_back(std::make_shared<RewardDTO>());
        // The id is the row's place in the table, counted from 1, and is what `Claimed` stores.
        // Moving a row would make old claims point to another reward.
        dto.Id = int(shown.size());
        dto.Type = reward.Type;
        dto.Score = reward.Score;
        dto.Amount = reward.Amount;
        dto.UnlockLevel = UnlockLevelOf(reward);
        dto.Payload = PayloadOf(reward.Type, reward.Item);
        // The first match wins: a paid reward stays claimed whatever the level, and a locked one
        // stays locked however high the score. `BestScore` decides the rest, so a reward reached
        // at 300 can still be claimed after a fall to 250.
        dto.Status = CollectionHelper::Contains(progress.Claimed, dto.Id) ? ERewardStatus::Claimed
                     : level < dto.UnlockLevel                            ? ERewardStatus::Locked
                     : progress.BestScore < dto.Score                     ? ERewardStatus::Unlocked
                                                                          : ERewardStatus::Claimable;
    }
    return shown;
}

template <class Level>
static RoadDTO<Level> RoadOf(const std::vector<std::shared_ptr<Level>>& levels,
                             const std::vector<RoadReward>& rewards, const RoadProgress& progress,
                             const PlayerEconomy& economy)
{
    RoadDTO<Level> road;
    road.Levels = levels;
    // The level road's level unlocks the rewards of all three roads, not the level on the road
    // shown.
    road.Rewards = RewardsOf(rewards, progress, economy.Level());
    // Sorting comes after the ids are given, so they still name table rows. Rewards with equal
    // scores keep the table's order.
    std::ranges::stable_sort(road.Rewards, {}, [](const auto& reward) { return reward->Score; });
    road.UserCurrentScore = progress.Score;
    road.UserMaximumScore = progress.BestScore;
    road.UserLevel = LevelAt(levels, progress.Score, [](const auto& level) { return level->StartScore; });
    return road;
}

RoadDTO<TrophyLevelDTO> TrophyRoadFor(const PlayerEconomy& economy)
{
    // Made at the first call and kept. The returned road shares these level objects, so changing
    // one would change it for everybody.
    static const auto levels = LevelsOf<TrophyLevelDTO>(Numbers().Arenas);
    return RoadOf(levels, Numbers().TrophyRewards, economy.Trophies, economy);
}

RoadDTO<UserLevelDTO> LevelRoadFor(const PlayerEconomy& economy)
{
    static const auto levels = LevelsOf<UserLevelDTO>(Numbers().LevelStarts);
    return RoadOf(levels, Numbers().LevelRewards, economy.Experience, economy);
}

RoadDTO<VipLevelDTO> VipRoadFor(const PlayerEconomy& economy)
{
    static const auto levels = LevelsOf<VipLevelDTO>(Numbers().VipLevels);
    return RoadOf(levels, Numbers().VipRewards, economy.Vip, economy);
}

// Any other value counts as VIP here. `ClaimRoadReward` calls `Road` first, which throws for an
// unknown road.
static const std::vector<RoadReward>& RewardsOf(ERoadType road)
{
    return road == ERoadType::Trophy  ? Numbers().TrophyRewards
           : road == ERoadType::Level ? Numbers().LevelRewards
                                      : Numbers().VipRewards;
}

std::optional<CardPacksClaimDTO> ClaimRoadReward(PlayerEconomy& economy, const RoadRewardClaim& claim)
{
    RoadProgress& progress = economy.Road(claim.RoadType);
    // This list is still in the table's order, unlike the one that `RoadOf` sorts, so reward 3 is
    // at index 2.
    const auto rewards = RewardsOf(RewardsOf(claim.RoadType), progress, economy.Level());
    if (!CollectionHelper::InRange(rewards, claim.RewardId - 1))
        throw HttpRefusal(400, QStringLiteral("The road has no reward %1.").arg(claim.RewardId));
    const RewardDTO& reward = *rewards[claim.RewardId - 1];
    if (reward.Status != ERewardStatus::Claimable)
        throw HttpRefusal(400, QStringLiteral("The reward is %1.").arg(EnumName(reward.Status)));
    progress.Claimed.push_back(reward.Id);
    return Pay(economy, reward.Type, reward.Amount, reward.Payload);
}

}
