#pragma once

#include <QHashFunctions>

namespace OlvexApp {

/// Two values whose order doesn't matter. Nothing uses it yet.
template <class T>
struct UnorderedPair
{
    T X{};
    T Y{};

    friend bool operator==(const UnorderedPair& a, const UnorderedPair& b)
    {
        return (a.X == b.X && a.Y == b.Y) || (a.X == b.Y && a.Y == b.X);
    }
    friend std::size_t qHash(const UnorderedPair& pair, std::size_t seed = 0)
    {
        return qHashMultiCommutative(seed, pair.X, pair.Y);
    }
};

}
