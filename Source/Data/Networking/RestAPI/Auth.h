#pragma once

#include "RestAPI/AuthRecords.h"
#include "Task.h"

#include <stop_token>

/// Who the player is.
namespace OlvexApp::RestAPI::Auth {

/// How players of this server sign in.
Task<AuthSetting> GetAuthSetting(std::stop_token ct = {});
/// The account that was last used on this device.
Task<RecoverResp> Recover(std::stop_token ct = {});

}
