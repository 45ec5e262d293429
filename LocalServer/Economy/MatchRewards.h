#pragma once

#include "Battle/MatchRewardDTO.h"
#include "Contracts/ModeratorRequests.h"
#include "Economy/Economies.h"

#include <functional>

/// The rewards of matches.
namespace LocalServer {

/// What the player's next match will bring. The trophies depend on its result. All else is the same for a
/// victory, a defeat or a draw, but is paid only if somebody scores, and not to a player who has surrendered
/// or got a red card.
OlvexApp::MatchRewardPredictionDTO PredictMatch(const PlayerEconomy& economy);

/// Counts a finished match in the statistics of its players, and pays what `finish` has predicted for them:
/// friendly matches and scenarios have no prediction, and pay nothing. All of it is saved together. The
/// predictions then contain the number of rewardable battles that are really left. `whenPaid` is called for
/// each player whom the match has paid a reward, before all of it is saved.
///
/// Never throws. If saving fails, removes the predictions, so that they don't promise rewards that weren't
/// paid.
void SettleMatch(const Database& database, const Economies& economies,
                 BattleEngine::BattleFinishRequestDto& finish,
                 const std::function<void(int playerId)>& whenPaid = {});

}
