/*
 * Holds the running counts of both players as plain data, with a text form for reading. All counts
 * start at zero, and nothing here checks them against each other.
 */
#pragma once

#include <QString>

#include <boost/describe/class.hpp>

#include <vector>

namespace BattleEngine {

/// What one player has done in a battle.
struct PlayerStatsDto
{
    int PlayerId = 0;
    int HandCardDraws = 0;
    int SkillFlipCardDraws = 0;
    int CardDeploys = 0;
    int CardMoves = 0;
    int CardSwaps = 0;
    int BallPasses = 0;
    int AbilityTriggers = 0;
    int Opportunities = 0;
    int ShotBlocks = 0;
    int Goals = 0;
    int YellowCards = 0;
    /// For each goal, the scorer's id in the card catalogue.
    std::vector<int> GoalScorerCardIds{};

    QString ToString() const;
};
// A new count has to be named here to be seen through Boost.Describe, and in ToString to appear in
// the text.
BOOST_DESCRIBE_STRUCT(PlayerStatsDto, (),
                      (PlayerId, HandCardDraws, SkillFlipCardDraws, CardDeploys, CardMoves, CardSwaps,
                       BallPasses, AbilityTriggers, Opportunities, ShotBlocks, Goals, YellowCards,
                       GoalScorerCardIds))

struct ScoreboardDto
{
    PlayerStatsDto PlayerStatsDtoA;
    PlayerStatsDto PlayerStatsDtoB;

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(ScoreboardDto, (), (PlayerStatsDtoA, PlayerStatsDtoB))

}
