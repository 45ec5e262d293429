#include "Account/UserProfile.h"

#include "Networking/RestAPI/Auth.h"

namespace OlvexApp {

Task<> UserProfile::LoadAuthSetting() { s_AuthSetting = co_await RestAPI::Auth::GetAuthSetting(); }

bool UserProfile::IsSmsAuth()
{
    return !s_AuthSetting || s_AuthSetting->AuthenticationType != RestAPI::Auth::EAuthenticationType::Email;
}

}
