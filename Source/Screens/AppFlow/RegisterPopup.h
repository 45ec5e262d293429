#pragma once

#include "DateTime.h"
#include "Event.h"
#include "Manager/Popup.h"
#include "Motion/InProgressAnimationHandler.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"

namespace OlvexApp {

/// Base of the windows in which players prove who they are: a one-time code goes to their phone number or
/// e-mail address, and they type it here. The device remembers the last request, so that both windows go on
/// with a code that is still good.
class RegisterPopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(OlvexApp::InputField* valueField MEMBER m_ValueField)
    Q_PROPERTY(OlvexApp::InputField* codeField MEMBER m_CodeField)
    Q_PROPERTY(OlvexApp::BaseButton* requestButton MEMBER m_RequestButton)
    Q_PROPERTY(OlvexApp::BaseButton* verifyButton MEMBER m_VerifyButton)
    Q_PROPERTY(OlvexApp::BaseButton* closeButton MEMBER m_CloseButton)
    Q_PROPERTY(OlvexApp::InProgressAnimationHandler* progress MEMBER m_Progress)
    Q_PROPERTY(bool isSmsAuth READ IsSmsAuth CONSTANT)
    Q_PROPERTY(QString timeLeft MEMBER m_TimeLeft NOTIFY timeLeftChanged)

public:
    Event<> OnSucceed;
    Event<> OnUserClosed;

    /// How long a code is valid. Until then the player can't request another one.
    static TimeSpan GetRetryTime();

signals:
    void timeLeftChanged();

protected:
    void OnCreated() override;
    void OnStarted() override;

    virtual Task<> RequestCode() = 0;
    /// Sends the code that the player has typed.
    virtual Task<> VerifyCode() = 0;

    /// True if players register with a phone number, and false for an e-mail address.
    static bool IsSmsAuth();
    QString Value() const { return m_ValueField->Text(); }
    QString Code() const { return m_CodeField->Text(); }
    /// Keeps the player from closing the window before the answer is there.
    template <class T>
    Task<T> ShowProgress(Task<T> work)
    {
        co_await m_Progress->WaitForTaskWithAnimation(work);
        co_return co_await std::move(work);
    }

    /// Remembers that a code was sent to this phone number or e-mail address, and begins the countdown.
    void BeginRequestTimer(const QString& value);
    /// Fills in the code if the server has returned it, as it does without a message service. Otherwise
    /// empties the field, for an earlier code is no longer valid.
    void ShowCode(std::optional<int> code);
    void ResetRequestTime();

    virtual void RefuseValue();
    /// Sends an event to the analytics service, with "SignIn:" or "SignUp:" in front.
    virtual void Report(const QString& event) const = 0;

private:
    Task<> Request(BaseButton*);
    Task<> Verify(BaseButton*);
    void RefuseCode();
    void GiveUp(BaseButton*);

    /// Returns whether a code is still valid.
    bool ShowTimeLeft();
    Routine CountDown();

    InputField* m_ValueField = nullptr;
    InputField* m_CodeField = nullptr;
    BaseButton* m_RequestButton = nullptr;
    BaseButton* m_VerifyButton = nullptr;
    BaseButton* m_CloseButton = nullptr;
    InProgressAnimationHandler* m_Progress = nullptr;
    /// The last code that `ShowCode` has filled in. It is a secret, so it never goes to the disk.
    static inline QString s_SentCode;
    /// When the last code expires, in `Frames::RealTime()`: the player may correct the device's clock
    /// meanwhile.
    double m_CodeEnd = 0;
    /// "01:29", or nothing.
    QString m_TimeLeft;
    RoutineHandle m_CountDown;
};

}
