/*
 * Holds how a battle ended, or that it hasn't. The named factories keep the three fields
 * consistent: a running battle has neither result nor reason, and an ended one has both. Building
 * results through them avoids mixed states.
 */
#pragma once

#include "Contracts/Enumerations.h"

#include <QString>

#include <boost/describe/class.hpp>

#include <optional>

namespace BattleEngine {

struct BattleResultDto
{
    /* The factories fill the fields by position, so their order here must stay as it is. */
    bool HasEnded = false;
    std::optional<BattleResultType> ResultType;
    std::optional<BattleEndReason> EndReason;

    static BattleResultDto NotYetEnded() { return {}; }
    static BattleResultDto EndedByMaxGoals(BattleResultType type)
    {
        return {true, type, BattleEndReason::ReachedMaxGoals};
    }
    static BattleResultDto EndedByMaxRounds(BattleResultType type)
    {
        return {true, type, BattleEndReason::ReachedMaxRounds};
    }
    static BattleResultDto EndedBySurrender(BattleResultType type)
    {
        return {true, type, BattleEndReason::PlayerSurrendered};
    }
    static BattleResultDto EndedByRedCard(BattleResultType type)
    {
        return {true, type, BattleEndReason::PlayerReceivedRedCard};
    }
    /* Takes no result type, because a forced stop is always recorded as abandoned. */
    static BattleResultDto EndedByForceStop()
    {
        return {true, BattleResultType::BattleAbandoned, BattleEndReason::ModeratorForceStoppedTheBattle};
    }

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(BattleResultDto, (), (HasEnded, ResultType, EndReason))

}
