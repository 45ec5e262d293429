/*
 * Declares two answers about avatars: the active id with the owned ids and the avatars themselves,
 * and the status of a change.
 */
#pragma once

#include "Account/Avatar.h"

#include <memory>
#include <vector>

namespace OlvexApp::RestAPI::Avatars {

struct ListResp
{
    int ActiveId = 0;
    std::vector<int> OwnedItems{};
    std::vector<std::shared_ptr<Avatar>> Items{};
};
BOOST_DESCRIBE_STRUCT(ListResp, (), (ActiveId, OwnedItems, Items))

struct ChangeResp
{
    bool Status = false;
};
BOOST_DESCRIBE_STRUCT(ChangeResp, (), (Status))

}
