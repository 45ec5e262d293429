#pragma once

#include "Account/UserSession.h"
#include "Networking/RestAPI.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

struct NewPlayer
{
    QString AccessToken;
    UserInfo User;
};
BOOST_DESCRIBE_STRUCT(NewPlayer, (), (AccessToken, User))

/// Begins a session for a player whom the server has never seen.
inline Task<> SignIn()
{
    UserSession::SetAuthorization("");
    const auto player = co_await RestAPI::Get<NewPlayer>("/api/v1/auth/login");
    UserSession::SetAuthorization("Bearer " + player.AccessToken);
    const auto session = std::make_shared<UserSession>();
    session->UserInfo = player.User;
    UserSession::SetCurrent(session);
}

}
