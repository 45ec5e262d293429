#pragma once

#include "JsonRecord.h"

#include <boost/describe/class.hpp>

#include <QString>

namespace OlvexApp {

/// Another player: a friend, or somebody who may become one.
struct FriendItem
{
    int UserId = 0;
    QString Name;
    /// The avatar's id.
    int Avatar = 0;
    int Trophy = 0;
    bool IsOnline = false;
    QString FriendCode;

    static constexpr JsonName JsonNames[] = {{"FriendCode", "fc"}};
};
BOOST_DESCRIBE_STRUCT(FriendItem, (), (UserId, Name, Avatar, Trophy, IsOnline, FriendCode))

}
