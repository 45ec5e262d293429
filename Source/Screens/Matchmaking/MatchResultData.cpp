#include "Matchmaking/MatchResultData.h"

#include "JsonHelper.h"

namespace OlvexApp {

std::optional<MatchRewardPredictionDTO>
ReadRewardPrediction(const BattleEngine::BattleFinishedEventData& result, bool isPlayerA)
{
    const auto& prediction = isPlayerA ? result.BattleRewardPredictionA : result.BattleRewardPredictionB;
    if (prediction.IsNull()) return {};
    try {
        return JsonHelper::Deserialize<MatchRewardPredictionDTO>(prediction);
    } catch (const Exception& failure) {
        Log::Exception(failure);
        return {};
    }
}

}
