/*
 * Gives out looks from a queue, where each look that is given out goes back to the end.
 */
#include "Events/Lottery/LotteryLooks.h"

#include <algorithm>

namespace OlvexApp {

LotteryLooks::LotteryLooks(const Looks& remembered, const std::set<int>& listed, int lookCount)
{
    std::deque<int> inUse;
    for (const auto& [lottery, look] : remembered) {
        if (!listed.contains(lottery) || look < 0 || look >= lookCount) continue;
        m_Looks[lottery] = look;
        if (std::ranges::count(inUse, look) == 0) inUse.push_back(look);
    }
    for (int look = 0; look < lookCount; ++look)
        if (std::ranges::count(inUse, look) == 0) m_Next.push_back(look);
    // With 3 looks and 2 and 0 remembered in this order, the queue is 1, 2, 0: the free look comes
    // first.
    m_Next.insert(m_Next.end(), inUse.begin(), inUse.end());
}

int LotteryLooks::Of(int lotteryId)
{
    if (const int* const known = m_Looks.Find(lotteryId)) return *known;
    // Needs a lookCount above 0, or the queue is empty.
    const int look = m_Next.front();
    m_Next.pop_front();
    m_Next.push_back(look);
    m_Looks[lotteryId] = look;
    return look;
}

}
