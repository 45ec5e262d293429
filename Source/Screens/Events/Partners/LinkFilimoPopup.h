#pragma once

#include "Events/ExternalLink.h"
#include "Manager/AwaitedPopup.h"
#include "Widgets/InputField.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Links the player's account with the one at the partner, by a code that the partner gives.
class LinkFilimoPopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InputField* codeInput MEMBER m_CodeInput)
    /// The button's texts: page 0 has the usual one, page 1 `submitButtonSentText`.
    Q_PROPERTY(OlvexApp::PageSelector* submitButtonTextState MEMBER m_SubmitButtonTextState)
    /// Shown while the code is being sent. Its dots move.
    Q_PROPERTY(QString submitButtonSentText MEMBER m_SubmitButtonSentText NOTIFY changed)
    /// Empty while there is no error.
    Q_PROPERTY(QString error MEMBER m_Error NOTIFY changed)

public:
    static constexpr int Length = 10;
    static constexpr char Pattern[] = "^([ACEFGHJKLMNPRSTUWXYZ2346789]{10})$";

    /// Ends with true when the player has closed it, and with false when the game has cleared it away.
    static Task<bool> Open();

    Q_INVOKABLE void SubmitCode();
    Q_INVOKABLE void OpenFilimoURL();
    Q_INVOKABLE void OpenVideoGuide();

    void OnSubmitError(CrossLinkErrorReason reason);

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    bool IsSending() const { return m_SubmitButtonTextState->CurrentPage == 1; }
    Routine ShowSending();

    InputField* m_CodeInput = nullptr;
    PageSelector* m_SubmitButtonTextState = nullptr;
    QString m_SubmitButtonSentText;
    QString m_Error;
};

}
