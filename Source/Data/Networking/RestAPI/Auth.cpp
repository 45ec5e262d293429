#include "Networking/RestAPI/Auth.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI {

Task<Auth::AuthSetting> Auth::GetAuthSetting(std::stop_token ct)
{
    return Get<AuthSetting>("/api/v1/auth/authentication-setting", ct);
}

Task<Auth::RecoverResp> Auth::Recover(std::stop_token ct)
{
    return Get<RecoverResp>("/api/v1/auth/recover", ct);
}

}
