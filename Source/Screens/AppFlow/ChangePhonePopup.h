/*
 * Ties the form's QML widgets to the two steps of the change, requesting a code and verifying it.
 * QML hands over the widgets through the properties, and they must be set before `OnCreated`,
 * which uses them without a null check. The countdown reaches QML as text through `timeLeft`.
 */
#pragma once

#include "Manager/Popup.h"
#include "Motion/InProgressAnimationHandler.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"

namespace OlvexApp {

/// Moves a registered account to another phone number. Afterwards the player signs in with the new one.
class ChangePhonePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InputField* oldPhoneField MEMBER m_OldPhoneField)
    Q_PROPERTY(OlvexApp::InputField* newPhoneField MEMBER m_NewPhoneField)
    Q_PROPERTY(OlvexApp::InputField* verifyField MEMBER m_VerifyField)
    Q_PROPERTY(OlvexApp::BaseButton* requestOtpButton MEMBER m_RequestOtpButton)
    Q_PROPERTY(OlvexApp::BaseButton* verifyOtpButton MEMBER m_VerifyOtpButton)
    Q_PROPERTY(OlvexApp::BaseButton* closeButton MEMBER m_CloseButton)
    Q_PROPERTY(OlvexApp::InProgressAnimationHandler* progress MEMBER m_Progress)
    Q_PROPERTY(QString timeLeft MEMBER m_TimeLeft NOTIFY timeLeftChanged)

public:
    static void Open();

signals:
    // Must be emitted by hand after each change to `m_TimeLeft` in C++, or bindings in QML keep
    // the old text.
    void timeLeftChanged();

protected:
    void OnCreated() override;

private:
    Task<> RequestOtp(BaseButton*);
    Task<> VerifyOtp(BaseButton*);
    // Disables the request button at its start and enables it at its end, so only one should run
    // at a time.
    Routine CountDown();

    InputField* m_OldPhoneField = nullptr;
    InputField* m_NewPhoneField = nullptr;
    InputField* m_VerifyField = nullptr;
    BaseButton* m_RequestOtpButton = nullptr;
    BaseButton* m_VerifyOtpButton = nullptr;
    BaseButton* m_CloseButton = nullptr;
    InProgressAnimationHandler* m_Progress = nullptr;
    /// The time until the player may request another code: "1 : 59", or nothing.
    QString m_TimeLeft;
};

}
