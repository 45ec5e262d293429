#pragma once

#include "OrderedMap.h"

#include <deque>
#include <set>

namespace OlvexApp {

/// Which of several looks each listed lottery has. It keeps its look for as long as it stays listed.
class LotteryLooks
{
public:
    /// Maps each lottery's id to the index of its look.
    using Looks = OrderedMap<int, int>;

    /// Ignores remembered looks that no longer exist, and those of lotteries that are no longer listed.
    LotteryLooks(const Looks& remembered, const std::set<int>& listed, int lookCount);

    /// A new lottery gets a look that no other has. If there is none, it gets the one that was given out the
    /// longest ago.
    int Of(int lotteryId);

    const Looks& All() const { return m_Looks; }

private:
    Looks m_Looks;
    std::deque<int> m_Next;
};

}
