#pragma once

#include "Manager/MenuAccess.h"
#include "Networking/RestAPI/Auth.h"
#include "Networking/RestAPI/Server.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

class RegisterPopup;

/// The gate between the boot and the player's account. It asks for the user agreement once, waits while the
/// server is closed, and finds out who the player is. Every logout leads here.
class WelcomeMenu : public Menu, public MenuAccess<WelcomeMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* pendingObject MEMBER m_PendingObject)
    Q_PROPERTY(QQuickItem* waitingObject MEMBER m_WaitingObject)
    Q_PROPERTY(QQuickItem* userAgreement MEMBER m_UserAgreement)
    Q_PROPERTY(OlvexApp::BaseButton* signinButton MEMBER m_SigninButton)
    Q_PROPERTY(OlvexApp::BaseButton* createUserButton MEMBER m_CreateUserButton)
    Q_PROPERTY(OlvexApp::BaseButton* agreeButton MEMBER m_AgreeButton)

public:
    void OnLostFocus() override;

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    Task<> UpdateView();
    Task<> Agree(BaseButton*);
    Task<> CheckForPendingAndContinue();
    Task<> CheckServerStatus();
    Task<> Follow(RestAPI::Server::EStatus status);
    Task<> CheckRecoveryDevice();
    Task<> OfferRecovery(RestAPI::Auth::RecoverResp account);
    void Recover(const RestAPI::Auth::RecoverResp& account);

    /// Tells the player something, and then asks the server again.
    void ShowNotice(const QString& titleId, const QString& textId, Handler<> whenClosed = {});
    RegisterPopup* SignIn();
    void CreateNewUser();
    void LogIn();

    /// Shown while the player chooses between signing in and a new account.
    QQuickItem* m_PendingObject = nullptr;
    QQuickItem* m_UserAgreement = nullptr;
    /// Shown while the server is asked.
    QQuickItem* m_WaitingObject = nullptr;
    BaseButton* m_SigninButton = nullptr;
    BaseButton* m_CreateUserButton = nullptr;
    BaseButton* m_AgreeButton = nullptr;
    bool m_SignInPending = false;
    /// The server has been in standby: what the boot has loaded may be old.
    bool m_WasStandby = false;
};

}
