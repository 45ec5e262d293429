/*
 * Reads the server's forecast of a battle's rewards and answers what an outcome does to the
 * player's trophies and arena. The forecast holds trophy totals rather than differences.
 */
#include "Matchmaking/MatchResultData.h"

#include "Economy/EconomyExtensions.h"
#include "JsonHelper.h"

namespace OlvexApp {

std::optional<MatchRewardPredictionDTO>
ReadRewardPrediction(const BattleEngine::BattleFinishedEventData& result, bool isPlayerA)
{
    const auto& prediction = isPlayerA ? result.BattleRewardPredictionA : result.BattleRewardPredictionB;
    // Checked first, so that a missing forecast isn't logged as an error.
    if (prediction.IsNull()) return {};
    try {
        return JsonHelper::Deserialize<MatchRewardPredictionDTO>(prediction);
    } catch (const Exception& failure) {
        Log::Exception(failure);
        return {};
    }
}

int TrophiesAfter(const MatchRewardPredictionDTO& prediction, EMatchResult outcome)
{
    switch (outcome) {
    case EMatchResult::Self: return prediction.WiningTrophy;
    case EMatchResult::Opponent: return prediction.LossingTrophy;
    default: return prediction.TiedTrophy;
    }
}

bool LeadsToNewArena(const MatchRewardPredictionDTO& prediction, EMatchResult outcome, const IRoadDTO& road)
{
    using EconomyExtensions::GetRoadScoreLevel;
    // With 390 trophies now, 420 after a win and a level that starts at 400, this is true.
    return GetRoadScoreLevel(road, TrophiesAfter(prediction, outcome)) >
           GetRoadScoreLevel(road, prediction.CurrentTrophy);
}

}
