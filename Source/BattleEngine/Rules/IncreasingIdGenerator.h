/*
 * Hands out consecutive ids, starting one above `lastUsedId`, so at 1 by default.
 */
#pragma once

namespace BattleEngine {

class IncreasingIdGenerator
{
public:
    explicit IncreasingIdGenerator(int lastUsedId = 0) : m_LastUsedId(lastUsedId) {}

    int GenerateNewId() { return ++m_LastUsedId; }
    int LastUsedId() const { return m_LastUsedId; }

private:
    int m_LastUsedId;
};

}
