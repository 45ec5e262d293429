#pragma once

#include "Economy/EconomyEnumerations.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

struct RewardDTO
{
    int Id = 0;
    int DesignId = 0;
    ERewardType Type{};
    ERewardStatus Status{};
    /// Where on the road it stands.
    int Score = 0;
    int Amount = 0;
    int UnlockLevel = 0;
    /// Names the card, {"cardId":"17"}, or the pack, {"cardSetId":"3"}.
    RawJson Payload{};
};
BOOST_DESCRIBE_STRUCT(RewardDTO, (), (Id, DesignId, Type, Status, Score, Amount, UnlockLevel, Payload))

}
