#pragma once

#include "Account/UserSession.h"
#include "Networking/RestAPI/Auth.h"

namespace OlvexApp {

/// Begins a session for a player whom the server has never seen.
inline Task<> SignIn()
{
    UserSession::SetAuthorization("");
    const auto player = co_await RestAPI::Auth::Login();
    UserSession::SetAuthorization("Bearer " + player->AccessToken);
    const auto session = std::make_shared<UserSession>();
    session->UserInfo = *player->UserInfo;
    UserSession::SetCurrent(session);
}

}
