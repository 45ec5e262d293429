#include "AppFlow/RegisterPopup.h"

#include "Account/UserProfile.h"
#include "App.h"
#include "AppFlow/ContactInput.h"
#include "Dialogs/DialogPopup.h"
#include "Frames.h"
#include "Networking/HttpRequestException.h"
#include "Storage/UserPref.h"
#include "Texts/StringHelper.h"
#include "ValidateHelper.h"

#include <QTime>

namespace OlvexApp {

using StringHelper::Translate;

static const QString OTP_LAST_REQUEST_TIME = QStringLiteral("OtpLastRequestTime");
static const QString OTP_LAST_REQUEST_VALUE = QStringLiteral("OtpLastRequestValue");

bool RegisterPopup::IsSmsAuth() { return UserProfile::IsSmsAuth(); }

TimeSpan RegisterPopup::GetRetryTime()
{
    return std::chrono::seconds(UserProfile::AuthSetting()->OtpLifetimeInSeconds);
}

void RegisterPopup::OnCreated()
{
    m_RequestButton->OnClickThrottle.Add(this, &RegisterPopup::Request);
    m_VerifyButton->OnClickThrottle.Add(this, &RegisterPopup::Verify);
    m_CloseButton->OnClick.Add({this, &RegisterPopup::GiveUp});
    m_ValueField->SetMode(IsSmsAuth() ? ContactInput::PhoneNumber() : ContactInput::EmailAddress());
    m_CodeField->SetMode(ContactInput::OneTimeCode());

    const TimeSpan elapsed =
        UtcClock::now() - Storage::UserPref::GetDateTime(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_TIME);
    // If the device's clock was set back, the player needn't wait until it has caught up.
    if (elapsed >= TimeSpan()) m_CodeEnd = Frames::RealTime() + TotalSeconds(GetRetryTime() - elapsed);
    if (ShowTimeLeft()) {
        m_ValueField->SetText(Storage::UserPref::GetString(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_VALUE));
        m_CodeField->SetText(s_SentCode);
    }
    App::AllowLongAbsences(this);
}

void RegisterPopup::OnStarted()
{
    Popup::OnStarted();
    m_CountDown = StartRoutine(CountDown());
}

void RegisterPopup::GiveUp(BaseButton*)
{
    Close();
    OnUserClosed.Raise();
}

// The time for a code

bool RegisterPopup::ShowTimeLeft()
{
    const double left = m_CodeEnd - Frames::RealTime();
    const bool isValid = left > 0;
    m_TimeLeft =
        isValid ? QTime(0, 0).addMSecs(int(left * 1000)).toString(QStringLiteral("mm:ss")) : QString();
    m_RequestButton->SetInteractable(!isValid);
    emit timeLeftChanged();
    return isValid;
}

Routine RegisterPopup::CountDown()
{
    while (ShowTimeLeft()) co_await FrameSeconds(1, FrameClock::Real);
}

void RegisterPopup::BeginRequestTimer(const QString& value)
{
    m_CodeEnd = Frames::RealTime() + TotalSeconds(GetRetryTime());
    Storage::UserPref::SetDateTime(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_TIME, UtcClock::now());
    Storage::UserPref::SetString(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_VALUE, value);
    m_CountDown.Stop();
    m_CountDown = StartRoutine(CountDown());
}

void RegisterPopup::ResetRequestTime()
{
    m_CodeEnd = 0;
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_TIME);
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, OTP_LAST_REQUEST_VALUE);
    s_SentCode.clear();
    ShowTimeLeft();
}

void RegisterPopup::ShowCode(std::optional<int> code)
{
    s_SentCode = code ? QString::number(*code) : QString();
    m_CodeField->SetText(s_SentCode);
}

// The two steps

static QString StatusOf(const HttpRequestException& failure)
{
    return QStringLiteral("ProtocolError:%1").arg(failure.ResponseCode());
}

Task<> RegisterPopup::Request(BaseButton*)
{
    m_RequestButton->SetInteractable(false);
    try {
        co_await RequestCode();
    } catch (const HttpRequestException& failure) {
        if (failure.ResponseCode() == 400) {
            RefuseValue();
        } else {
            DialogPopup::Error(failure.ErrorMessage);
            Report(QStringLiteral("RequestCode:") + StatusOf(failure));
        }
    } catch (const Exception& failure) {
        Log::Exception(failure);
        Report(QStringLiteral("RequestCode:ErrorUnknown"));
    }
    ShowTimeLeft();
}

void RegisterPopup::RefuseValue()
{
    DialogPopup::Error(
        Translate(IsSmsAuth() ? QStringLiteral("err_phone_invalid") : QStringLiteral("err_email_invalid")));
}

Task<> RegisterPopup::Verify(BaseButton*)
{
    int code = 0;
    if (!ValidateHelper::VerifyCode(Code(), code)) {
        RefuseCode();
        Report(QStringLiteral("Confirmed:ErrorInvalidCode"));
        co_return;
    }
    try {
        co_await VerifyCode();
    } catch (const HttpRequestException& failure) {
        if (failure.ResponseCode() == 400) {
            RefuseCode();
        } else {
            DialogPopup::Error(failure.ErrorMessage);
        }
        Report(QStringLiteral("Confirmed:") + StatusOf(failure));
    } catch (const Exception& failure) {
        Log::Exception(failure);
        Report(QStringLiteral("Confirmed:ErrorUnknown"));
    }
}

void RegisterPopup::RefuseCode()
{
    DialogPopup::Error(Translate(IsSmsAuth() ? QStringLiteral("err_verify_invalid")
                                             : QStringLiteral("err_verify_invalid_email")));
}

}
