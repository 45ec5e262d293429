/*
 * Fetches the list of avatars and changes the avatar by its id.
 */
#pragma once

#include "RestAPI/AvatarsRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Avatars {

Task<std::shared_ptr<ListResp>> List(std::stop_token ct = {});
Task<std::shared_ptr<ChangeResp>> Change(int id, std::stop_token ct = {});

}
