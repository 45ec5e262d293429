/*
 * Declares an answer that wraps one list of shared friend items.
 */
#pragma once

#include "Account/FriendItem.h"

#include <memory>
#include <vector>

namespace OlvexApp::RestAPI::Friends {

struct UserListResp
{
    std::vector<std::shared_ptr<FriendItem>> Items;
};
BOOST_DESCRIBE_STRUCT(UserListResp, (), (Items))

}
