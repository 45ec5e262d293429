/*
 * Fills a seed pool from a generator that the caller supplies.
 */
#include "Contracts/SeedPoolDto.h"

namespace BattleEngine {

// The order of the calls decides which seed goes where, so changing it changes the pool a given
// generator yields. Two rounds take 2 * 2 + 4 = 8 calls.
SeedPoolDto SeedPoolDto::Create(const std::function<int()>& generateSeed, int roundCount)
{
    SeedPoolDto pool;
    for (int round = 0; round < roundCount; ++round) {
        pool.AttackerRoundSeeds.push_back(generateSeed());
        pool.DefenderRoundSeeds.push_back(generateSeed());
    }
    pool.InitialShuffleSeedA = generateSeed();
    pool.InitialShuffleSeedB = generateSeed();
    pool.InitialTossSeedA = generateSeed();
    pool.InitialTossSeedB = generateSeed();
    return pool;
}

}
