#pragma once

#include <boost/describe/class.hpp>

namespace LocalServer {

/// What a test gives a player.
struct LotteryGain
{
    /// As in the player's `UserInfo`.
    int UserId = 0;
    int Score = 0;
};
BOOST_DESCRIBE_STRUCT(LotteryGain, (), (UserId, Score))

}
