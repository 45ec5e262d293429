#pragma once

#include "Battle/BattleVocabulary.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <vector>

namespace OlvexApp {

enum class EAbilityTriggerResult
{
    Success = 0,
    FailedByTrigger = 1,
    FailedByFormation = 2,
    FailedByFunction = 3,
    FailedByTrait = 4
};

struct MatchPlacement
{
    /// On the side of the player who recorded the match.
    bool Self = false;
    EMatchSlot Slot{};
};
BOOST_DESCRIBE_STRUCT(MatchPlacement, (), (Self, Slot))

/// An ability in a recorded match, and what came of it.
struct MatchAbilityTriggerEvent
{
    EAbilityTriggerResult Result{};
    int SourceId = 0;
    std::optional<MatchPlacement> Source;
    std::vector<MatchPlacement> Targets;
};
BOOST_DESCRIBE_STRUCT(MatchAbilityTriggerEvent, (), (Result, SourceId, Source, Targets))

}
