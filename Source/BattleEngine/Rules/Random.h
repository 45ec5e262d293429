#pragma once

#include <array>
#include <utility>
#include <vector>

namespace BattleEngine {

/// A subtractive random generator. The server's moderator uses the same one: the same seed must put a deck
/// into the same order on both sides.
class Random
{
public:
    explicit Random(int seed);

    /// 0 to 2147483646.
    int InternalSample();
    /// Below the bound, which is at least 0.
    int Next(int bound);

private:
    std::array<int, 56> m_SeedArray{};
    int m_Next = 0;
    int m_Partner = 21;
};

template <class T>
void ShuffleList(std::vector<T>& list, int seed)
{
    Random random(seed);
    for (int rest = static_cast<int>(list.size()); rest > 1; --rest)
        std::swap(list[random.Next(rest)], list[rest - 1]);
}

}
