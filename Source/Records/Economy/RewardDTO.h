#pragma once

#include "Economy/EconomyEnumerations.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

#include <optional>

namespace OlvexApp {

struct RewardDTO
{
    int Id = 0;
    int DesignId = 0;
    ERewardType Type{};
    ERewardStatus Status{};
    /// The score at which the reward stands on its road.
    int Score = 0;
    int Amount = 0;
    int UnlockLevel = 0;
    /// Names the card or the pack.
    RawJson Payload{};
};
BOOST_DESCRIBE_STRUCT(RewardDTO, (), (Id, DesignId, Type, Status, Score, Amount, UnlockLevel, Payload))

/// The JSON object that names a reward's card, {"cardId":"17"}, or its pack, {"cardSetId":"3"}.
RawJson PayloadOf(ERewardType type, int item);
/// None for a reward without an item, and, with an error in the log, for a payload that lacks it.
std::optional<int> ItemIn(const RawJson& payload, ERewardType type);

}
