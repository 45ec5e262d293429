#pragma once

#include "Account/UserSession.h"
#include "RestAPI/AuthRecords.h"

namespace OlvexApp {

/// The signed-in player with all that the server knows of them.
class UserProfile : public UserSession
{
public:
    /// How players of this server sign in. None before the boot; a failure leaves it as it was.
    static Task<> LoadAuthSetting();
    static const std::shared_ptr<RestAPI::Auth::AuthSetting>& AuthSetting() { return s_AuthSetting; }
    static bool IsSmsAuth();

private:
    static inline std::shared_ptr<RestAPI::Auth::AuthSetting> s_AuthSetting;
};

}
