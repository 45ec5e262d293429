#pragma once

#include "Contracts/ScoreboardDto.h"
#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

/// The statistics of both players. It counts the battle's events, and raises `OnScoreboardChanged` for each
/// event that it counts.
class Scoreboard
{
public:
    Scoreboard(const ScoreboardDto& scoreboard, BattleEventPublisher& eventPublisher);
    Scoreboard(const Scoreboard&) = delete;

    /// 0 for an unknown player.
    int GetPlayerGoalCount(int playerId) const { return GetPlayerNumber(playerId, &PlayerStatsDto::Goals); }
    int GetPlayerYellowCardCount(int playerId) const
    {
        return GetPlayerNumber(playerId, &PlayerStatsDto::YellowCards);
    }

    const ScoreboardDto& ToDto() const { return m_Scoreboard; }

private:
    using Counter = int PlayerStatsDto::*;

    template <class Event>
    void Count(BattleEventPublisher::Trigger<Event>& trigger, Counter counter);
    void IncreasePlayerNumber(int playerId, Counter counter, int amount = 1);
    int GetPlayerNumber(int playerId, Counter counter) const;
    PlayerStatsDto* FindPlayerStats(int playerId);

    ScoreboardDto m_Scoreboard;
    BattleEventPublisher& m_EventPublisher;
};

}
