#pragma once

#include "RestAPI/FriendsRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Friends {

Task<UserListResp> Mine(std::stop_token ct = {});
Task<UserListResp> Suggested(std::stop_token ct = {});
/// The players who have sent this player a friend request.
Task<UserListResp> Pending(std::stop_token ct = {});
Task<UserListResp> Search(QString text, std::stop_token ct = {});
Task<> BreakUp(int userId, std::stop_token ct = {});
Task<> Accept(int userId, std::stop_token ct = {});
/// Also succeeds if this player has asked the other one before.
Task<> Request(int userId, std::stop_token ct = {});
Task<> Reject(int userId, std::stop_token ct = {});

}
