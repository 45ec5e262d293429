#include "AppFlow/SignInPopup.h"

#include "Account/UserSession.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "Manager/UIManager.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Auth.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

SignInPopup* SignInPopup::Open() { return UIManager::Instance()->OpenPopup<SignInPopup>(); }

void SignInPopup::Report(const QString& event) const { Analytics::DesignEvent("SignIn:" + event); }

void SignInPopup::RefuseValue()
{
    RegisterPopup::RefuseValue();
    Report(QStringLiteral("RequestCode:ErrorNotValidPhone"));
}

Task<> SignInPopup::RequestCode()
{
    // The player may change the text during the call.
    const QString value = Value();
    const auto answer = RestAPI::Present(co_await RestAPI::Auth::SignIn(value));
    ShowCode(answer->Otp);
    switch (answer->Status) {
    case RestAPI::Auth::SignInResp::SignInStatus::Success:
        Report(QStringLiteral("RequestCode:Success"));
        BeginRequestTimer(value);
        break;
    case RestAPI::Auth::SignInResp::SignInStatus::UserNotFound:
        Report(QStringLiteral("RequestCode:UserNotFound"));
        if (IsSmsAuth()) {
            DialogPopup::Info(Translate(QStringLiteral("title_phone_number_not_found")),
                              Translate(QStringLiteral("lbl_phone_number_not_found")));
        } else {
            DialogPopup::Info(Translate(QStringLiteral("title_email_not_found")),
                              Translate(QStringLiteral("lbl_email_not_found")));
        }
        break;
    }
}

Task<> SignInPopup::VerifyCode()
{
    const auto answer = RestAPI::Present(co_await ShowProgress(RestAPI::Auth::SignInVerify(Value(), Code())));
    if (answer->Status != RestAPI::Auth::SignInVerifyResp::SignInVerifyStatus::Success) co_return;
    UserSession::SetAuthorization(QStringLiteral("Bearer ") + answer->AccessToken);
    ResetRequestTime();
    Report(QStringLiteral("Confirmed:Success"));
    Close();
    OnSucceed.Raise();
}

}
