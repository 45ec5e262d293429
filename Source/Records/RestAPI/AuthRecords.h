/*
 * Declares the answers to sign-up, sign-in, login and account recovery. Sign-up and sign-in take
 * two steps: the first answer may carry a one-time code, the second an access token. Each answer
 * has a status enum of its own with fixed numbers, so the same number can mean different things in
 * two records.
 */
#pragma once

#include "Account/UserInfo.h"

#include <boost/describe.hpp>

#include <memory>

namespace OlvexApp::RestAPI::Auth {

// Starts at 1, so zero is neither of the two. `AuthSetting` names its default for that reason
// instead of using empty braces.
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

struct SignUpResp
{
    enum class SignUpStatus
    {
        Success = 0
    };

    SignUpStatus Status = SignUpStatus::Success;
    /// The one-time code, if the server doesn't send it in a message.
    std::optional<int> Otp{};
};
BOOST_DESCRIBE_STRUCT(SignUpResp, (), (Status, Otp))

struct SignUpVerifyResp
{
    enum class SignUpVerifyStatus
    {
        Success = 0,
        PhoneAlreadyTaken = 1
    };

    SignUpVerifyStatus Status = SignUpVerifyStatus::Success;
    /// The name and the token of the account that has the phone number already.
    QString Name{};
    QString AccessToken{};
};
BOOST_DESCRIBE_STRUCT(SignUpVerifyResp, (), (Status, Name, AccessToken))

struct SignInResp
{
    enum class SignInStatus
    {
        Success = 0,
        UserNotFound = 1
    };

    SignInStatus Status = SignInStatus::Success;
    /// Like `SignUpResp::Otp`.
    std::optional<int> Otp{};
};
BOOST_DESCRIBE_STRUCT(SignInResp, (), (Status, Otp))

struct SignInVerifyResp
{
    enum class SignInVerifyStatus
    {
        Success = 0
    };

    SignInVerifyStatus Status = SignInVerifyStatus::Success;
    QString AccessToken{};
};
BOOST_DESCRIBE_STRUCT(SignInVerifyResp, (), (Status, AccessToken))

struct LoginResp
{
    enum class ELoginStatus
    {
        LoggedIn = 0,
        AnonymousUserCreated = 1,
        AccessTokenRefreshed = 2,
        Invalid = 100
    };

    ELoginStatus Status = ELoginStatus::LoggedIn;
    /// A new token. Empty when the current one stays valid.
    QString AccessToken{};
    QString Username{};
    // The type needs its namespace, because the member has the same name and C++ forbids a name to
    // change its meaning within a class. Null until it is filled.
    std::shared_ptr<OlvexApp::UserInfo> UserInfo{};

    // Only this member has another name in JSON: "user".
    static constexpr JsonName JsonNames[] = {{"UserInfo", "user"}};
};
BOOST_DESCRIBE_STRUCT(LoginResp, (), (Status, AccessToken, Username, UserInfo))

struct RecoverResp
{
    enum class ERecoverStatus
    {
        NoUserFound = 0,
        AnonymousUserFound = 1,
        RegisteredUserFound = 2
    };

    // Zero is the negative result here, whereas zero means success in the records above.
    ERecoverStatus Status = ERecoverStatus::NoUserFound;
    QString AccessToken{};
    QString Username{};
};
BOOST_DESCRIBE_STRUCT(RecoverResp, (), (Status, AccessToken, Username))

}
