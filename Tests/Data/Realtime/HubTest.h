#pragma once

#include "Account/UserSession.h"
#include "ServerTest.h"
#include "StartedApp.h"

namespace OlvexApp {

/// A player who has just signed in.
class HubTest : public ServerTest
{
protected:
    HubTest()
    {
        const QByteArray login = Server.Send("GET", "/api/v1/auth/login").Body;
        const auto answer = JsonHelper::DeserializeUTF8<LoginAnswer>(login);
        UserSession::SetAuthorization("Bearer " + answer.AccessToken);
        const auto session = std::make_shared<UserSession>();
        session->UserInfo = answer.UserInfo;
        UserSession::SetCurrent(session);
    }
    ~HubTest() override { UserSession::SetCurrent(nullptr); }

private:
    struct LoginAnswer
    {
        QString AccessToken;
        OlvexApp::UserInfo UserInfo;

        BOOST_DESCRIBE_CLASS(LoginAnswer, (), (AccessToken, UserInfo), (), ())
    };
};

}
