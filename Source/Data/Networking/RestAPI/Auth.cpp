/*
 * Builds the calls for registration, sign-in and the account of this device. Signing up and
 * signing in take two steps: the first call sends the contact, the second sends it again together
 * with the code, as "otp". All calls but RefreshDevice go past the EconomyQueue, so their failures
 * reach only the caller and log nobody out. Where a record is expected, an empty answer gives a
 * null pointer.
 */
#include "Networking/RestAPI/Auth.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Auth {

Task<std::shared_ptr<AuthSetting>> GetAuthSetting(std::stop_token ct)
{
    return Get<std::shared_ptr<AuthSetting>>("/api/v1/auth/authentication-setting", std::move(ct));
}

Task<std::shared_ptr<SignUpResp>> SignUp(QString contact, std::stop_token ct)
{
    return Post<std::shared_ptr<SignUpResp>>("/api/v1/auth/signup", {{"value", contact}}, std::move(ct));
}

Task<std::shared_ptr<SignUpVerifyResp>> SignUpVerify(QString contact, QString code, std::stop_token ct)
{
    return Post<std::shared_ptr<SignUpVerifyResp>>("/api/v1/auth/signup/verify",
                                                   {{"value", contact}, {"otp", code}}, std::move(ct));
}

Task<std::shared_ptr<SignInResp>> SignIn(QString contact, std::stop_token ct)
{
    return Post<std::shared_ptr<SignInResp>>("/api/v1/auth/signin", {{"value", contact}}, std::move(ct));
}

Task<std::shared_ptr<SignInVerifyResp>> SignInVerify(QString contact, QString code, std::stop_token ct)
{
    return Post<std::shared_ptr<SignInVerifyResp>>("/api/v1/auth/signin/verify",
                                                   {{"value", contact}, {"otp", code}}, std::move(ct));
}

Task<std::shared_ptr<LoginResp>> Login(std::stop_token ct)
{
    return Get<std::shared_ptr<LoginResp>>("/api/v1/auth/login", std::move(ct));
}

Task<std::shared_ptr<RecoverResp>> Recover(std::stop_token ct)
{
    return Get<std::shared_ptr<RecoverResp>>("/api/v1/auth/recover", std::move(ct));
}

// Goes through the EconomyQueue, so a failure logs the player out. Without a type for Get, the
// answer isn't read.
Task<> RefreshDevice(std::stop_token ct)
{
    return Get("/api/v1/auth/refresh-device", std::move(ct), EconomyRelated);
}

}
