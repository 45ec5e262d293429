/*
 * Holds how a match ended, from the local player's side: who won and why, the predicted rewards,
 * and the counts of both teams. The described members make up the JSON form, in which `JsonNames`
 * renames the two team records. What the description leaves out stays with the client.
 */
#pragma once

#include "Battle/BattleVocabulary.h"
#include "Battle/MatchRewardDTO.h"
#include "Contracts/BattleReconnectDto.h"
#include "JsonRecord.h"
#include "Realtime/MatchMakingRecords.h"

#include <cstdint>

namespace OlvexApp {

BOOST_DEFINE_ENUM_CLASS(EMatchEndReason, Finished, RedCard, Surrendered)

struct MatchEnd
{
    struct PlayerData
    {
        /// The id of the card that has scored, for each goal.
        std::vector<int> GoalScorers;
        int Opportunities = 0;
        int Clearances = 0;
        int CardsPlayed = 0;
        int CardsMoved = 0;
        int Passes = 0;
        int AbilitiesUsed = 0;

        // Derived from the list, so it can't disagree with it: the scorers 7, 7 and 12 make three
        // goals.
        int NumScores() const { return int(GoalScorers.size()); }
    };

    std::int64_t StartedTicks = 0;
    // An unset result is a draw and an unset reason is `Finished`, since both are the first of
    // their enums.
    EMatchResult Result{};
    EMatchEndReason Reason{};
    std::shared_ptr<MatchRewardPredictionDTO> RewardPrediction;
    std::shared_ptr<MatchRewardPredictionDTO> OpponentRewardPrediction;
    std::shared_ptr<PlayerData> Self;
    std::shared_ptr<PlayerData> Opponent;

    // Known to the client alone.
    std::shared_ptr<const BattleEngine::BattleReconnectDto> MatchStart;
    BattleStreamState::ELobbyRoom Room{};

    static constexpr JsonName JsonNames[] = {{"Self", "selfStats"}, {"Opponent", "opponentStats"}};
};
BOOST_DESCRIBE_STRUCT(MatchEnd::PlayerData, (),
                      (GoalScorers, Opportunities, Clearances, CardsPlayed, CardsMoved, Passes,
                       AbilitiesUsed))
BOOST_DESCRIBE_STRUCT(MatchEnd, (),
                      (StartedTicks, Result, Reason, RewardPrediction, OpponentRewardPrediction, Self,
                       Opponent))

}
