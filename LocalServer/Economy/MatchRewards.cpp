/*
 * Predicts what a match can bring, and settles it when it is over. `PredictMatch` writes down the
 * trophies for each result and the reward, and `SettleMatch` finds such a prediction as JSON in
 * the finish request. Each side is then counted in the statistics and gets its trophies and its
 * reward through `Economies::Change`, both sides within one transaction. Trophies and items are
 * paid as predicted, whereas the number of battles left is read again from the economy after
 * payment.
 */
#include "Economy/MatchRewards.h"

#include "Battle/BattleVocabulary.h"
#include "Draft/DraftEntries.h"
#include "Economy/DailyCycle.h"
#include "Economy/Roads.h"
#include "JsonHelper.h"
#include "Log.h"
#include "Show/Contests.h"

using namespace BattleEngine;
using namespace OlvexApp;

namespace LocalServer {

/// Nobody falls below the last checkpoint.
static int TrophiesAfterLoss(int trophies, int arena)
{
    const auto& arenas = Numbers().Arenas;
    int floor = 0;
    // The arenas are in rising order, so the last checkpoint among the first `arena` rows, the
    // player's own included, sets the floor. With 455 trophies in arena 4, a loss of 12 would give
    // 443, but the checkpoint at 450 holds. In arena 5, 705 falls to 692, since that arena is no
    // checkpoint.
    for (const Arena& passed : std::span(arenas).first(arena))
        if (passed.IsCheckpoint) floor = passed.StartScore;
    return std::max(floor, trophies - arenas[arena - 1].TrophiesForALoss);
}

MatchRewardPredictionDTO PredictMatch(const PlayerEconomy& economy)
{
    const int trophies = economy.Trophies.Score;
    const int arena = ArenaOf(economy);
    const Resources& amount = Numbers().Arenas[arena - 1].BattleReward;
    const Resources& vipAmount = Numbers().VipLevels[VipLevelOf(economy) - 1].BattleReward;
    const int battlesLeft = BattleRewardsFor(economy).RewardableBattleInThisCycle;

    auto reward = std::make_shared<MatchRewardDTO>();
    // Counts this match as used already: 12 battles left before it become 11. `PayReward` replaces
    // the number with the real one.
    reward->RemainingRewardableBattle = std::max(0, battlesLeft - 1);
    for (const EResourceType resource : AllResources) {
        const MatchRewardDTO::Item item{resource, amount.Of(resource), vipAmount.Of(resource)};
        if (battlesLeft > 0 && economy.IsUnlocked(resource) && item.Amount + item.VipAmount > 0)
            reward->Items.push_back(std::make_shared<MatchRewardDTO::Item>(item));
    }
    std::shared_ptr<OlvexShowScore> points;
    if (battlesLeft > 0)
        points = std::make_shared<OlvexShowScore>(PointsFor(economy, EOlvexShowEventActions::BattleRewarded));
    return {.Reward = reward,
            .CurrentTrophy = trophies,
            .WiningTrophy = trophies + Numbers().TrophiesForAWin,
            .LossingTrophy = TrophiesAfterLoss(trophies, arena),
            .TiedTrophy = trophies + Numbers().TrophiesForADraw,
            .OlvexShowScore = points};
}

/// The result from the view of player A or B.
static EMatchResult ResultOf(const BattleResultDto& battle, bool isPlayerA)
{
    if (battle.ResultType != BattleResultType::PlayerAWins &&
        battle.ResultType != BattleResultType::PlayerBWins)
        return EMatchResult::Draw;
    const bool hasAWon = battle.ResultType == BattleResultType::PlayerAWins;
    // When B wins, B's own view compares false with false, and so is `Self`.
    return hasAWon == isPlayerA ? EMatchResult::Self : EMatchResult::Opponent;
}

static void Count(ProfileStatsDTO& stats, EMatchResult result, int goals, int conceded)
{
    const bool isWon = result == EMatchResult::Self;
    stats.GamesPlayed += 1;
    stats.GamesWon += isWon;
    // 2:0 is flawless, but 1:0 and 3:1 aren't.
    stats.GamesWonFlawless += isWon && goals >= 2 && conceded == 0;
    stats.GoalsScored += goals;
    stats.GoalsConceded += conceded;
}

/// The trophies may have changed since the prediction, so adds the difference that it promised.
static void PayTrophies(PlayerEconomy& economy, const MatchRewardPredictionDTO& prediction,
                        EMatchResult result)
{
    const int before = prediction.CurrentTrophy;
    const int after = result == EMatchResult::Self       ? prediction.WiningTrophy
                      : result == EMatchResult::Opponent ? prediction.LossingTrophy
                                                         : prediction.TiedTrophy;
    // A match in a draft goes to the draft's count instead of the trophy road, and brings no
    // entrance bonus here.
    if (economy.Draft.IsPlaying)
        return CountDraftMatch(economy, after - before, result == EMatchResult::Opponent);
    const int arena = ArenaAt(after);
    // The bonus comes on top of the promised difference: going from 50 to 70 passes the start of
    // arena 2 at 60, so 20 + 5 trophies are added.
    const int bonus = arena > ArenaAt(before) ? Numbers().Arenas[arena - 1].EntranceBonus : 0;
    economy.Advance(ERoadType::Trophy, after - before + bonus);
}

/// False when there is nothing to pay.
static bool PayReward(PlayerEconomy& economy, MatchRewardDTO& reward)
{
    if (reward.Items.empty()) return false;
    for (const auto& item : reward.Items) economy.Gain(item->ResourceType, item->Amount + item->VipAmount);
    AddPoints(economy, EOlvexShowEventActions::BattleRewarded);
    UseRewardableBattle(economy);
    // Must follow `UseRewardableBattle`, or this match would still be among those left.
    reward.RemainingRewardableBattle = BattleRewardsFor(economy).RewardableBattleInThisCycle;
    return true;
}

/// Whether the match has paid.
static bool Settle(PlayerEconomy& economy, EMatchResult result, bool hasGivenUp, int goals, int conceded,
                   RewardPrediction& predicted)
{
    Count(economy.Matches, result, goals, conceded);
    // The statistics come before this check, so that matches without a prediction count there too.
    if (predicted.IsNull()) return false;
    auto prediction = JsonHelper::Deserialize<MatchRewardPredictionDTO>(predicted);
    // Only the reward and the points are dropped, and `PayReward` then stops at the empty list.
    // The defeat still costs its trophies.
    if (hasGivenUp) {
        prediction.Reward->Items.clear();
        prediction.OlvexShowScore = nullptr;
    }
    PayTrophies(economy, prediction, result);
    // Without a goal `PayReward` isn't called, so the match uses up no rewardable battle.
    const bool isPaid = goals + conceded > 0 && PayReward(economy, *prediction.Reward);
    predicted = RawJson(JsonHelper::SerializeUTF8(prediction));
    return isPaid;
}

void SettleMatch(const Database& database, const Economies& economies, BattleFinishRequestDto& finish,
                 const std::function<void(int playerId)>& whenPaid)
{
    const PlayerStatsDto& a = finish.PlayerStatsA;
    const PlayerStatsDto& b = finish.PlayerStatsB;
    const auto settle = [&](const PlayerStatsDto& own, const PlayerStatsDto& other,
                            RewardPrediction& prediction) {
        // Simple opponents own nothing.
        if (own.PlayerId <= 0) return;
        // Tells the sides apart by address, so `settle` must be given `a` and `b` themselves, not
        // copies.
        const EMatchResult result = ResultOf(finish.BattleResultDto, &own == &a);
        const auto reason = finish.BattleResultDto.EndReason;
        // A player who just closes the game gets a red card.
        const bool hasGivenUp =
            result == EMatchResult::Opponent && (reason == BattleEndReason::PlayerSurrendered ||
                                                 reason == BattleEndReason::PlayerReceivedRedCard);
        const bool isPaid = economies.Change(own.PlayerId, [&](PlayerEconomy& economy) {
            return Settle(economy, result, hasGivenUp, own.Goals, other.Goals, prediction);
        });
        if (isPaid && whenPaid) whenPaid(own.PlayerId);
    };
    try {
        Transaction changes(database);
        settle(a, b, finish.BattleRewardPredictionA);
        settle(b, a, finish.BattleRewardPredictionB);
        changes.Commit();
    } catch (...) {
        Log::Error(QStringLiteral("[Economy] A match between %1 and %2 isn't paid: %3")
                       .arg(a.PlayerId)
                       .arg(b.PlayerId)
                       .arg(Log::CurrentExceptionText()));
        // `Settle` may have rewritten the predictions already, and the transaction covers only the
        // database. An exception from `whenPaid` ends up here too.
        finish.BattleRewardPredictionA = finish.BattleRewardPredictionB = {};
    }
}

}
