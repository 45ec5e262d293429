#pragma once

#include "Task.h"

#include <boost/describe.hpp>

#include <QString>

#include <stop_token>

/// Who the player is.
namespace OlvexApp::RestAPI::Auth {

enum class EAuthenticationType
{
    SMS = 1,
    Email = 2
};
BOOST_DESCRIBE_ENUM(EAuthenticationType, SMS, Email)

struct AuthSetting
{
    EAuthenticationType AuthenticationType = EAuthenticationType::SMS;
    int OtpLifetimeInSeconds = 0;
};
BOOST_DESCRIBE_STRUCT(AuthSetting, (), (AuthenticationType, OtpLifetimeInSeconds))

struct RecoverResp
{
    enum class ERecoverStatus
    {
        NoUserFound = 0,
        AnonymousUserFound = 1,
        RegisteredUserFound = 2
    };

    ERecoverStatus Status = ERecoverStatus::NoUserFound;
    QString AccessToken;
    QString Username;
};
BOOST_DESCRIBE_STRUCT(RecoverResp, (), (Status, AccessToken, Username))

/// How players of this server sign in.
Task<AuthSetting> GetAuthSetting(std::stop_token ct = {});
/// The account that was last used on this device.
Task<RecoverResp> Recover(std::stop_token ct = {});

}
