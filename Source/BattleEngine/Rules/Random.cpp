#include "Rules/Random.h"

#include "Exceptions.h"

#include <cstdint>
#include <cstdlib>
#include <limits>

namespace BattleEngine {

namespace {

constexpr int Modulus = std::numeric_limits<int>::max();
constexpr int SeedConstant = 161803398;

/// The difference wraps at 32 bits. Below 0 the modulus is added.
int Subtract(int a, int b)
{
    const auto difference = static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b);
    const auto wrapped = static_cast<std::int32_t>(difference);
    return wrapped < 0 ? wrapped + Modulus : wrapped;
}

}

Random::Random(int seed)
{
    const int distance = seed == std::numeric_limits<int>::min() ? Modulus : std::abs(seed);
    int last = SeedConstant - distance;
    int next = 1;
    m_SeedArray[55] = last;
    for (int i = 1; i < 55; ++i) {
        const int place = 21 * i % 55;
        m_SeedArray[place] = next;
        next = Subtract(last, next);
        last = m_SeedArray[place];
    }
    for (int round = 0; round < 4; ++round)
        for (int i = 1; i < 56; ++i)
            m_SeedArray[i] = Subtract(m_SeedArray[i], m_SeedArray[1 + (i + 30) % 55]);
}

int Random::InternalSample()
{
    m_Next = m_Next == 55 ? 1 : m_Next + 1;
    m_Partner = m_Partner == 55 ? 1 : m_Partner + 1;
    const int sample = Subtract(m_SeedArray[m_Next], m_SeedArray[m_Partner]);
    m_SeedArray[m_Next] = sample == Modulus ? Modulus - 1 : sample;
    return m_SeedArray[m_Next];
}

int Random::Next(int bound)
{
    if (bound < 0) throw OlvexApp::ArgumentException(QStringLiteral("bound must not be negative"));
    const double sample = InternalSample() * (1.0 / Modulus);
    return static_cast<int>(sample * bound);
}

}
