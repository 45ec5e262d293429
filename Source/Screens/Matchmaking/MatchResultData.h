#pragma once

#include "Battle/BattleVocabulary.h"
#include "Battle/MatchRewardDTO.h"
#include "Contracts/FlowEvents.h"
#include "Economy/RoadDTO.h"
#include "Networking/PendingChange.h"
#include "Realtime/MatchMakingRecords.h"
#include "Task.h"

namespace OlvexApp {

/// The result of a battle, for the landing screen. What the player will see there is loaded while the
/// battle's end is shown.
struct MatchResultData
{
    bool IsPlayerA = false;
    BattleEngine::BattleFinishedEventData Result{};
    // Done from the beginning for draft matches
    Task<> FetchTrophyRoad{};
    Task<> FetchProfileStats{};
    BattleStreamState::ELobbyRoom MatchType{};
    /// The server has paid the rewards already. The player's wallet gets them when they are shown.
    std::shared_ptr<const PendingChange> Rewards{};
};

/// The rewards that the server announces to this player at the battle's end. None if it sends nothing, or
/// nothing that can be read.
std::optional<MatchRewardPredictionDTO>
ReadRewardPrediction(const BattleEngine::BattleFinishedEventData& result, bool isPlayerA);

/// The player's trophies after the match.
int TrophiesAfter(const MatchRewardPredictionDTO& prediction, EMatchResult outcome);
/// Whether these trophies open another arena of the trophy road.
bool LeadsToNewArena(const MatchRewardPredictionDTO& prediction, EMatchResult outcome, const IRoadDTO& road);

}
