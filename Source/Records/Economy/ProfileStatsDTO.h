/*
 * Holds a player's totals of games and goals, with the JSON name of each.
 */
#pragma once

#include "JsonRecord.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

struct ProfileStatsDTO
{
    int GamesPlayed = 0;
    int GamesWon = 0;
    int GamesWonFlawless = 0;
    int GoalsScored = 0;
    int GoalsConceded = 0;

    /* The left name is the member's and the right one the JSON's. After renaming a member, change
       only the left one. */
    static constexpr JsonName JsonNames[] = {
        {"GamesPlayed", "totalPlayedGame"},
        {"GamesWon", "totalWinningGame"},
        {"GamesWonFlawless", "totalWinningByTowGoalsVsZero"},
        {"GoalsScored", "totalScoredGoals"},
        {"GoalsConceded", "totalConcededGoals"},
    };
};
BOOST_DESCRIBE_STRUCT(ProfileStatsDTO, (),
                      (GamesPlayed, GamesWon, GamesWonFlawless, GoalsScored, GoalsConceded))

}
