#pragma once

#include "Contracts/Enumerations.h"

#include <boost/describe/class.hpp>

namespace BattleEngine {

/// How many seconds the moderator leaves the clients to show the moments of a battle.
struct ClientWaitTimesDto
{
    struct DuelWaitTimesDto
    {
        float NoDuelBannerTime = 0;
        float InitialTime = 0;
        float GoalkeeperCardTime = 0;
        float SkillFlipCardTime = 0;
    };

    float InitialTossTime = 0;
    DuelWaitTimesDto DuelWaitTimes;
    float RoundEndTime = 0;
    float GoalScoreTime = 0;
};
BOOST_DESCRIBE_STRUCT(ClientWaitTimesDto::DuelWaitTimesDto, (),
                      (NoDuelBannerTime, InitialTime, GoalkeeperCardTime, SkillFlipCardTime))
BOOST_DESCRIBE_STRUCT(ClientWaitTimesDto, (), (InitialTossTime, DuelWaitTimes, RoundEndTime, GoalScoreTime))

/// The rules of one battle. Most of them are used by the moderator only.
struct BattleSettingsDto
{
    /// Who runs the engine that holds this state, and so which player is the local one.
    BattleEngine::BattleEngineMode BattleEngineMode{};
    int DeckSize = 0;
    /// Is added to the attack of cards in the back row, so it is negative.
    int BackRowAttackPenalty = 0;
    int GoalsToWin = 0;
    int MaxRounds = 0;
    int AttackerFirstRoundDrawCount = 0;
    int DefenderFirstRoundDrawCount = 0;
    int OtherRoundsDrawCount = 0;
    int FirstRoundAttackerEnergy = 0;
    int FirstRoundDefenderEnergy = 0;
    int OtherRoundsEnergyRefill = 0;
    int TurnTimeoutSeconds = 0;
    int FastTurnTimeoutSeconds = 0;
    /// The first round waits no longer than this for a player who hasn't connected.
    int JoinedLockWaitSeconds = 0;
    // The moderator ends a turn so much later than the players' clocks do: their last messages need time to
    // arrive.
    int TurnTimeoutBufferSeconds = 0;
    int FastTurnTimeoutBufferSeconds = 0;
    /// The length of any turn in which the player can do nothing.
    int FastTurnNoActionTimeoutSeconds = 0;
    ClientWaitTimesDto ClientWaitTimes;

    BattleSettingsDto PrepareCloneForPlayer(BattleEngine::BattleEngineMode mode) const;
};
BOOST_DESCRIBE_STRUCT(BattleSettingsDto, (),
                      (BattleEngineMode, DeckSize, BackRowAttackPenalty, GoalsToWin, MaxRounds,
                       AttackerFirstRoundDrawCount, DefenderFirstRoundDrawCount, OtherRoundsDrawCount,
                       FirstRoundAttackerEnergy, FirstRoundDefenderEnergy, OtherRoundsEnergyRefill,
                       TurnTimeoutSeconds, FastTurnTimeoutSeconds, JoinedLockWaitSeconds,
                       TurnTimeoutBufferSeconds, FastTurnTimeoutBufferSeconds, FastTurnNoActionTimeoutSeconds,
                       ClientWaitTimes))

}
