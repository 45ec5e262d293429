/*
 * Pins ShuffleList and Random to fixed results, so that a change in the sequence of a seed is
 * noticed, also for seeds at the limits of int.
 */
#include "Rules/Random.h"

#include <gmock/gmock.h>

#include <limits>
#include <numeric>

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

std::vector<int> ShuffledOneToTen(int seed)
{
    std::vector<int> numbers(10);
    std::iota(numbers.begin(), numbers.end(), 1);
    ShuffleList(numbers, seed);
    return numbers;
}

// Counts from 1: for number 3 two samples are dropped and the third is returned.
int RawSample(int seed, int number)
{
    Random random(seed);
    while (--number > 0) random.InternalSample();
    return random.InternalSample();
}

}

// The orders that the server's moderator comes to.
TEST(RandomTest, ShufflesAsTheModeratorDoes)
{
    EXPECT_THAT(ShuffledOneToTen(1234), ElementsAre(1, 6, 2, 10, 5, 8, 7, 3, 9, 4));
    EXPECT_THAT(ShuffledOneToTen(0), ElementsAre(1, 5, 6, 9, 3, 2, 4, 7, 10, 8));
}

TEST(RandomTest, WrapsAt32Bits)
{
    EXPECT_EQ(RawSample(0, 1), 1559595546);
    EXPECT_EQ(RawSample(std::numeric_limits<int>::max(), 3), 1649316172);
    // The smallest int has no positive counterpart in 32 bits and is expected to act as the
    // largest one.
    EXPECT_EQ(RawSample(std::numeric_limits<int>::min(), 3), 1649316172);
}
