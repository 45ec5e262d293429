#pragma once

#include "Contracts/BattleResultDto.h"
#include "Contracts/CardDto.h"
#include "Contracts/RewardPrediction.h"
#include "Contracts/ScoreboardDto.h"

#include <vector>

namespace BattleEngine {

/// What one player gets for a new round.
struct PlayerRoundStartDto
{
    int PlayerId = 0;
    bool IsAttacker = false;
    /// For shuffling the player's deck: client and moderator must get the same order.
    int Seed = 0;
    /// The player may deploy a goalkeeper.
    bool HasGkRights = false;
    int EnergyRefill = 0;
    int DrawCardCount = 0;

    static PlayerRoundStartDto Attacker(int playerId, int seed, int energyRefill, int drawCardCount)
    {
        return {playerId, true, seed, false, energyRefill, drawCardCount};
    }
    static PlayerRoundStartDto Defender(int playerId, int seed, bool hasGkRights, int energyRefill,
                                        int drawCardCount)
    {
        return {playerId, false, seed, hasGkRights, energyRefill, drawCardCount};
    }
};
BOOST_DESCRIBE_STRUCT(PlayerRoundStartDto, (),
                      (PlayerId, IsAttacker, Seed, HasGkRights, EnergyRefill, DrawCardCount))

struct RoundStartRequestDto
{
    int RoundNumber = 0;
    PlayerRoundStartDto AttackerRoundStartDto;
    PlayerRoundStartDto DefenderRoundStartDto;
};
BOOST_DESCRIBE_STRUCT(RoundStartRequestDto, (), (RoundNumber, AttackerRoundStartDto, DefenderRoundStartDto))

/// A duel as the moderator has decided it. The skill-flip cards stand in the order in which they were drawn.
struct DuelRequestDto
{
    int DuelRoundNumber = 0;
    int AttackerPlayerId = 0;
    int DefenderPlayerId = 0;
    int AttackerCardId = 0;
    int DefenderCardId = 0;
    int GoalkeeperCardId = 0;
    std::vector<ActiveCardDto> AttackerSkillFlipCards;
    std::vector<ActiveCardDto> DefenderSkillFlipCards;
    BattleEngine::DuelResult DuelResult{};
    BattleEngine::DuelConclusionReason DuelConclusionReason{};
    /// How many seconds the moderator waits while the clients show the duel.
    float DuelWaitTime = 0;
};
BOOST_DESCRIBE_STRUCT(DuelRequestDto, (),
                      (DuelRoundNumber, AttackerPlayerId, DefenderPlayerId, AttackerCardId, DefenderCardId,
                       GoalkeeperCardId, AttackerSkillFlipCards, DefenderSkillFlipCards, DuelResult,
                       DuelConclusionReason, DuelWaitTime))

struct RoundEndRequestDto
{
    int RoundNumber = 0;
    bool IsGoalScored = false;
    bool IsMatchFinished = false;
    bool DefenderClaimedTheBall = false;
    int RoundDefenderPlayerId = 0;
    /// The card that should take the ball; without it the first one that can takes it.
    std::optional<int> RoundDefenderCardId;
};
BOOST_DESCRIBE_STRUCT(RoundEndRequestDto, (),
                      (RoundNumber, IsGoalScored, IsMatchFinished, DefenderClaimedTheBall,
                       RoundDefenderPlayerId, RoundDefenderCardId))

struct BattleFinishRequestDto
{
    BattleEngine::BattleResultDto BattleResultDto;
    PlayerStatsDto PlayerStatsA;
    PlayerStatsDto PlayerStatsB;
    RewardPrediction BattleRewardPredictionA;
    RewardPrediction BattleRewardPredictionB;
};
BOOST_DESCRIBE_STRUCT(BattleFinishRequestDto, (),
                      (BattleResultDto, PlayerStatsA, PlayerStatsB, BattleRewardPredictionA,
                       BattleRewardPredictionB))

// Only recordings hold the following two.

struct ContinueBattleAfterDuelRequestDto
{
    bool IsGoalScored = false;
    int NewAttackerPlayerId = 0;
    int NewDefenderPlayerId = 0;
    bool DuelDefenderClaimedTheBall = false;
    int DuelDefenderPlayerId = 0;
    std::optional<int> DuelDefenderMainCardId;
};
BOOST_DESCRIBE_STRUCT(ContinueBattleAfterDuelRequestDto, (),
                      (IsGoalScored, NewAttackerPlayerId, NewDefenderPlayerId, DuelDefenderClaimedTheBall,
                       DuelDefenderPlayerId, DuelDefenderMainCardId))

struct ScenarioRestartPlayerTurnRequestDto
{
    int PlayerId = 0;
    int TurnNumber = 0;
    bool IsFastTurn = false;
};
BOOST_DESCRIBE_STRUCT(ScenarioRestartPlayerTurnRequestDto, (), (PlayerId, TurnNumber, IsFastTurn))

}
