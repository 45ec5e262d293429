/*
 * Finds the highest score on a road and keeps it, so rewards and levels must be filled in before
 * the first call.
 */
#include "Economy/RoadDTO.h"

#include <algorithm>

namespace OlvexApp {

int IRoadDTO::LastRoadScore() const
{
    if (m_LastRoadScore >= 0) return m_LastRoadScore;
    int last = 0;
    for (const auto& reward : Rewards) last = std::max(last, reward->Score);
    for (const auto& level : GetLevels()) last = std::max(last, level->StartScore);
    return m_LastRoadScore = last;
}

}
