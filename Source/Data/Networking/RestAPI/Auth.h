#pragma once

#include "RestAPI/AuthRecords.h"
#include "Task.h"

#include <stop_token>

/// Registration and login.
namespace OlvexApp::RestAPI::Auth {

/// How players of this server sign in.
Task<std::shared_ptr<AuthSetting>> GetAuthSetting(std::stop_token ct = {});
/// A contact is a phone number or an e-mail address, as the setting says.
Task<std::shared_ptr<SignUpResp>> SignUp(QString contact, std::stop_token ct = {});
Task<std::shared_ptr<SignUpVerifyResp>> SignUpVerify(QString contact, QString code, std::stop_token ct = {});
Task<std::shared_ptr<SignInResp>> SignIn(QString contact, std::stop_token ct = {});
Task<std::shared_ptr<SignInVerifyResp>> SignInVerify(QString contact, QString code, std::stop_token ct = {});
/// Signs in with the stored token, or makes a new account without one.
Task<std::shared_ptr<LoginResp>> Login(std::stop_token ct = {});
/// The account that was last used on this device.
Task<std::shared_ptr<RecoverResp>> Recover(std::stop_token ct = {});
/// From now on this device recovers the present account.
Task<> RefreshDevice(std::stop_token ct = {});

}
