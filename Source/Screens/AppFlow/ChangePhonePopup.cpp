/*
 * Changes the phone number in two steps. `RequestOtp` sends the new number and, if the server
 * accepts it, starts a countdown that blocks further requests for a while. `VerifyOtp` submits the
 * code through `ChangePhone`, a free coroutine that can outlive the popup. On success that
 * coroutine shows a final notice, which leads to a logout and a new sign-in.
 */
#include "AppFlow/ChangePhonePopup.h"

#include "Account/UserSession.h"
#include "App.h"
#include "AppFlow/ContactInput.h"
#include "Dialogs/DialogPopup.h"
#include "Frames.h"
#include "IRemoteConfig.h"
#include "Manager/UIManager.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI/User.h"
#include "Storage/UserPref.h"
#include "Texts/StringHelper.h"
#include "ValidateHelper.h"

#include <cmath>

namespace OlvexApp {

using StringHelper::Translate;

void ChangePhonePopup::Open() { UIManager::Instance()->OpenPopup<ChangePhonePopup>(); }

void ChangePhonePopup::OnCreated()
{
    m_RequestOtpButton->OnClickThrottle.Add(this, &ChangePhonePopup::RequestOtp);
    m_VerifyOtpButton->OnClickThrottle.Add(this, &ChangePhonePopup::VerifyOtp);
    m_CloseButton->OnClick.Add({this, [this](BaseButton*) { Close(); }});
    m_OldPhoneField->SetMode(ContactInput::PhoneNumber());
    m_NewPhoneField->SetMode(ContactInput::PhoneNumber());
    m_VerifyField->SetMode(ContactInput::OneTimeCode());
    // Filled in from the session for the player to see; `RequestOtp` sends only the new number.
    m_OldPhoneField->SetText(UserSession::Current()->UserInfo.PhoneNumber);
    App::AllowLongAbsences(this);
}

Task<> ChangePhonePopup::RequestOtp(BaseButton*)
{
    // Blocks a second request while this one is under way. It is released below for success and
    // failure alike, and after a success `CountDown` blocks it again.
    m_RequestOtpButton->SetInteractable(false);
    QString error;
    std::optional<int> code;
    try {
        const auto answer = co_await RestAPI::User::UpdatePhone(m_NewPhoneField->Text());
        if (!answer) {
            error = Translate(QStringLiteral("err_unknown"));
        } else if (answer->Status != 0) {
            error = Translate(answer->Status == 1 ? QStringLiteral("err_phone_taken")
                                                  : QStringLiteral("err_server"));
        } else {
            // Reached only with status 0. An accepted number can still come without a code, so
            // `error` and not `code` decides whether the request succeeded.
            code = answer->Otp;
        }
    } catch (const HttpRequestException& failure) {
        // Code 400 is taken to mean a malformed number and gets its own text; for other codes the
        // message of the exception is shown.
        error = failure.ResponseCode() == 400 ? Translate(QStringLiteral("err_phone_invalid"))
                                              : failure.ErrorMessage;
    } catch (const Exception& failure) {
        Log::Exception(failure);
        error = Translate(QStringLiteral("err_unknown"));
    }
    m_RequestOtpButton->SetInteractable(true);
    if (error.isEmpty()) {
        // Fills in the code if the answer holds one, and otherwise clears what was left from an
        // earlier try.
        m_VerifyField->SetText(code ? QString::number(*code) : QString());
        StartRoutine(CountDown());
    } else {
        DialogPopup::Error(error);
    }
}

Routine ChangePhonePopup::CountDown()
{
    // Falls back to 120 seconds, both without a remote config and as the default handed to it.
    // With zero or less the loop below is skipped and the button is free again at once.
    const double wait =
        IRemoteConfig::Current ? IRemoteConfig::Current->GetFloat("otp-retry-time", 120) : 120;
    const double end = Frames::RealTime() + wait;
    m_RequestOtpButton->SetInteractable(false);
    // The rest is measured against a fixed end, not counted down, so late frames don't add up to a
    // longer wait.
    for (double left = wait; left > 0; left = end - Frames::RealTime()) {
        // Rounds up and takes off one, so the display starts just below the full wait and ends at
        // zero. With 120 seconds left it gives 119, shown as "1 : 59"; with 0.4 left it gives 0,
        // shown as "0 : 0". Seconds get no leading zero: 65 is "1 : 5".
        const int seconds = int(std::ceil(left)) - 1;
        m_TimeLeft = QStringLiteral("%1 : %2").arg(seconds / 60).arg(seconds % 60);
        emit timeLeftChanged();
        co_await FrameSeconds(1, FrameClock::Real);
    }
    m_TimeLeft.clear();
    emit timeLeftChanged();
    m_RequestOtpButton->SetInteractable(true);
}

static void SignInAgain()
{
    // Stored before the logout, under the key for the whole device.
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING, true);
    UserSession::Current()->Logout(QFlags(ELogoutFlags::DeleteToken) |
                                   ELogoutFlags::DeleteRemoteSavePendings);
}

/// No member, for the server may change the number after the popup has closed.
static Task<std::shared_ptr<RestAPI::User::VerifyPhoneResp>> ChangePhone(QString phone, int code)
{
    // Taken before the request, so it belongs to the login that asked. If that login ends while
    // the server works, the notice is left out, for its callback would log out whoever is signed
    // in by then.
    const std::stop_token login = UserSession::LoginEnd();
    const auto answer = co_await RestAPI::User::VerifyPhone(phone, code);
    if (answer && answer->Status == 0 && !login.stop_requested()) {
        UIManager::Instance()->ShowFinalNotice(Translate(QStringLiteral("title_change_phone_terminate")),
                                               Translate(QStringLiteral("msg_change_phone_terminate")),
                                               &SignInAgain);
    }
    co_return answer;
}

Task<> ChangePhonePopup::VerifyOtp(BaseButton*)
{
    // Holds the number only once `VerifyCode` has returned true; with false, nothing is sent.
    int code = 0;
    if (!ValidateHelper::VerifyCode(m_VerifyField->Text(), code)) {
        DialogPopup::Error(Translate(QStringLiteral("err_verify_invalid")));
        co_return;
    }
    // The number is passed by value, so the coroutine keeps its own copy and doesn't depend on the
    // field.
    const auto verification = ChangePhone(m_NewPhoneField->Text(), code);
    // The same task is awaited twice: here for the animation, and below for its answer.
    co_await m_Progress->WaitForTaskWithAnimation(verification);
    const auto answer = co_await verification;
    if (!answer) {
        DialogPopup::Error(Translate(QStringLiteral("err_unknown")));
        co_return;
    }
    switch (answer->Status) {
    // Nothing is left to do, because `ChangePhone` itself handles success.
    case 0: break;
    case 1: DialogPopup::Error(Translate(QStringLiteral("err_verify_invalid"))); break;
    case 2: DialogPopup::Error(Translate(QStringLiteral("err_verify_maxretryexceed"))); break;
    default: DialogPopup::Error(Translate(QStringLiteral("err_server"))); break;
    }
}

}
