#pragma once

#include <boost/describe/class.hpp>

#include <functional>
#include <vector>

namespace BattleEngine {

/// The seeds of a whole battle, drawn by the moderator in one go.
struct SeedPoolDto
{
    int InitialShuffleSeedA = 0;
    int InitialShuffleSeedB = 0;
    int InitialTossSeedA = 0;
    int InitialTossSeedB = 0;
    std::vector<int> AttackerRoundSeeds;
    std::vector<int> DefenderRoundSeeds;

    static SeedPoolDto Create(const std::function<int()>& generateSeed, int roundCount);
};
BOOST_DESCRIBE_STRUCT(SeedPoolDto, (),
                      (InitialShuffleSeedA, InitialShuffleSeedB, InitialTossSeedA, InitialTossSeedB,
                       AttackerRoundSeeds, DefenderRoundSeeds))

}
