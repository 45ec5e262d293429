#pragma once

#include "RestAPI/AuthRecords.h"
#include "Task.h"

#include <stop_token>

/// Registration and login.
namespace OlvexApp::RestAPI::Auth {

/// How players sign in on this server: by phone or by e-mail.
Task<std::shared_ptr<AuthSetting>> GetAuthSetting(std::stop_token ct = {});
/// A contact is a phone number or an e-mail address, depending on that setting.
Task<std::shared_ptr<SignUpResp>> SignUp(QString contact, std::stop_token ct = {});
Task<std::shared_ptr<SignUpVerifyResp>> SignUpVerify(QString contact, QString code, std::stop_token ct = {});
Task<std::shared_ptr<SignInResp>> SignIn(QString contact, std::stop_token ct = {});
Task<std::shared_ptr<SignInVerifyResp>> SignInVerify(QString contact, QString code, std::stop_token ct = {});
/// Signs in with the stored token. When there is none, the server creates a new account.
Task<std::shared_ptr<LoginResp>> Login(std::stop_token ct = {});
/// The account that was last used on this device.
Task<std::shared_ptr<RecoverResp>> Recover(std::stop_token ct = {});
/// From now on, `Recover` returns the current account on this device.
Task<> RefreshDevice(std::stop_token ct = {});

}
