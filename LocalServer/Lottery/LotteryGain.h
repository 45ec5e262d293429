#pragma once

#include <boost/describe/class.hpp>

namespace LocalServer {

/// The lottery score that a test gives a player.
struct LotteryGain
{
    /// The player's `UserInfo::Id`.
    int UserId = 0;
    int Score = 0;
};
BOOST_DESCRIBE_STRUCT(LotteryGain, (), (UserId, Score))

}
