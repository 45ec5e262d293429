#include "AppFlow/SignUpPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Manager/UIManager.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Auth.h"
#include "Texts/StringHelper.h"
#include "ValidateHelper.h"

namespace OlvexApp {

using RestAPI::Auth::SignUpResp;
using RestAPI::Auth::SignUpVerifyResp;
using StringHelper::Translate;

static QString KindOfValue()
{
    return UserProfile::IsSmsAuth() ? QStringLiteral("Phone") : QStringLiteral("Email");
}

SignUpPopup* SignUpPopup::Open() { return UIManager::Instance()->OpenPopup<SignUpPopup>(); }

void SignUpPopup::OnCreated()
{
    RegisterPopup::OnCreated();
    OnUserClosed.Add(&SignUpPopup::NotifyFailed);
}

void SignUpPopup::NotifySuccess()
{
    DialogPopup::Info(Translate(QStringLiteral("lbl_signup_success_title")),
                      Translate(IsSmsAuth() ? QStringLiteral("lbl_signup_success")
                                            : QStringLiteral("lbl_signup_success_email")));
}

void SignUpPopup::NotifyFailed()
{
    DialogPopup::Info(Translate(QStringLiteral("lbl_signup_failed_title")),
                      Translate(QStringLiteral("lbl_signup_failed")));
}

void SignUpPopup::Report(const QString& event) const { Analytics::DesignEvent("SignUp:" + event); }

void SignUpPopup::RefuseValue()
{
    RegisterPopup::RefuseValue();
    Report(QStringLiteral("RequestCode:ErrorNotValid") + KindOfValue());
}

Task<> SignUpPopup::RequestCode()
{
    // The player may change the text during the call.
    const QString typed = Value(), value = typed.toLower();
    if (!IsSmsAuth() && !ValidateHelper::EmailRgx(value)) {
        RefuseValue();
        co_return;
    }
    const auto answer = RestAPI::Present(co_await RestAPI::Auth::SignUp(value));
    ShowCode(answer->Otp);
    if (answer->Status != SignUpResp::SignUpStatus::Success) co_return;
    Report(QStringLiteral("RequestCode:Success"));
    BeginRequestTimer(typed);
}

Task<> SignUpPopup::VerifyCode()
{
    const QString value = Value();
    const auto answer = RestAPI::Present(co_await ShowProgress(RestAPI::Auth::SignUpVerify(value, Code())));
    ResetRequestTime();
    switch (answer->Status) {
    case SignUpVerifyResp::SignUpVerifyStatus::Success:
        Report(QStringLiteral("Confirmed:Success"));
        Close();
        EventHub<UserAuthValueUpdatedEvent>::Publish({value});
        OnSucceed.Raise();
        NotifySuccess();
        break;
    case SignUpVerifyResp::SignUpVerifyStatus::PhoneAlreadyTaken: co_await OfferOtherAccount(*answer); break;
    }
}

Task<> SignUpPopup::OfferOtherAccount(SignUpVerifyResp other)
{
    Report(QStringLiteral("Confirmed:") + KindOfValue() + QStringLiteral("AlreadyTaken"));
    const QString title = Translate(IsSmsAuth() ? QStringLiteral("lbl_phone_already_exist_title")
                                                : QStringLiteral("lbl_email_already_exist_title"));
    const QString question = StringHelper::TranslateTemplate(
        IsSmsAuth() ? QStringLiteral("lbl_phone_already_exist") : QStringLiteral("lbl_email_already_exist"),
        {{"{USERNAME}", other.Name}});
    if (co_await DialogPopup::YesOrNo(title, question) != DialogPopup::Yes) {
        NotifyFailed();
        Close();
        co_return;
    }
    UserSession::SetAuthorization(QStringLiteral("Bearer ") + other.AccessToken);
    // Leads to the welcome screen and ends this popup. The call after it still reaches the server.
    UserSession::Current()->Logout(ELogoutFlags::DeleteRemoteSavePendings);
    FireAndForget(RestAPI::Auth::RefreshDevice());
}

}
