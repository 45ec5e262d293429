#include "AppFlow/WelcomeMenu.h"

#include "Account/UserSession.h"
#include "App.h"
#include "AppFlow/BootMenu.h"
#include "AppFlow/LoginMenu.h"
#include "AppFlow/RegisterPopup.h"
#include "Dialogs/DialogPopup.h"
#include "Networking/RestAPI.h"
#include "Scene.h"
#include "Sound/SoundManager.h"
#include "Storage/UserPref.h"
#include "Texts/StringHelper.h"

#include <QDesktopServices>

namespace OlvexApp {

using RestAPI::Auth::RecoverResp;
using RestAPI::Server::EStatus;
using ERecoverStatus = RecoverResp::ERecoverStatus;
using StringHelper::Translate;

static bool HasToken() { return !UserSession::Authorization().trimmed().isEmpty(); }

/// True if somebody has played on this device and hasn't logged out. Their token may be missing all the same,
/// since not every device has a key ring.
static bool HasPlayer()
{
    return !Storage::UserPref::GetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING, true);
}

void WelcomeMenu::OnCreated()
{
    m_SigninButton->OnClick.Add({this, [this](BaseButton*) { SignIn(); }});
    m_CreateUserButton->OnClick.Add({this, [this](BaseButton*) { CreateNewUser(); }});
    m_AgreeButton->OnClickThrottle.Add(this, &WelcomeMenu::Agree);
}

void WelcomeMenu::OnStarted() { FireAndForget(UpdateView()); }

void WelcomeMenu::OnLostFocus()
{
    for (QQuickItem* const part : {m_PendingObject, m_UserAgreement, m_WaitingObject}) SetActive(part, false);
}

Task<> WelcomeMenu::UpdateView()
{
    SoundManager::Instance()->PlayMusicSolo(SoundManager::NoMusic);
    SetActive(m_PendingObject, false);
    const bool isAccepted =
        Storage::UserPref::GetBool(Storage::WHOLE_DEVICE, Storage::USER_AGREEMENT_ACCEPTED);
    SetActive(m_UserAgreement, !isAccepted && !HasToken());
    if (!isAccepted) {
        if (!HasToken()) co_return;
        // Players who have an account have agreed before.
        Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::USER_AGREEMENT_ACCEPTED, true);
    }
    co_await CheckForPendingAndContinue();
}

Task<> WelcomeMenu::Agree(BaseButton*)
{
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::USER_AGREEMENT_ACCEPTED, true);
    SetActive(m_UserAgreement, false);
    co_await CheckForPendingAndContinue();
}

Task<> WelcomeMenu::CheckForPendingAndContinue()
{
    // Players who have a token have chosen their account, even if the first load with it has failed.
    m_SignInPending =
        !HasToken() && Storage::UserPref::GetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING);
    if (!Storage::UserPref::CutBool(Storage::WHOLE_DEVICE, Storage::LOADING_FAILURE)) {
        co_await CheckServerStatus();
        co_return;
    }
    UIManager::Instance()->ClearPopupStack();
    ShowNotice(QStringLiteral("lbl_loading_failure_title"), QStringLiteral("lbl_loading_failure"));
}

Task<> WelcomeMenu::CheckServerStatus()
{
    try {
        const EStatus status = co_await RestAPI::Server::Status();
        co_await Follow(status);
    } catch (const OwnerGone&) {
        throw;
    } catch (...) {
        Log::CurrentException();
        ShowNotice(QStringLiteral("lbl_loading_failure_title"), QStringLiteral("lbl_loading_failure"));
    }
}

Task<> WelcomeMenu::Follow(EStatus status)
{
    switch (status) {
    case EStatus::Ok:
        SetActive(m_PendingObject, m_SignInPending);
        if (m_SignInPending) break;
        if (!HasToken()) {
            co_await CheckRecoveryDevice();
        } else if (std::exchange(m_WasStandby, false)) {
            BootMenu::Open(false);
        } else {
            LogIn();
        }
        break;
    case EStatus::ForceUpdate:
        UIManager::Instance()->ClearPopupStack();
        ShowNotice(QStringLiteral("title_force_update"), QStringLiteral("msg_force_update"), [] {
            const QString store = App::StorePageURL();
            if (!store.trimmed().isEmpty()) QDesktopServices::openUrl(QUrl(store));
        });
        break;
    case EStatus::StandbyMode:
        m_WasStandby = true;
        UIManager::Instance()->ClearPopupStack();
        ShowNotice(QStringLiteral("title_standby"), QStringLiteral("msg_standby"));
        break;
    default: throw ArgumentOutOfRangeException(QStringLiteral("Status: nobody knows %1.").arg(int(status)));
    }
}

void WelcomeMenu::ShowNotice(const QString& titleId, const QString& textId, Handler<> whenClosed)
{
    const auto goOn = [this, whenClosed](DialogPopup::EButtons) {
        whenClosed();
        FireAndForget(CheckServerStatus());
    };
    DialogPopup::Info(Translate(titleId), Translate(textId), {this, goOn});
}

Task<> WelcomeMenu::CheckRecoveryDevice()
{
    const auto account = RestAPI::Present(co_await RestAPI::Auth::Recover());
    switch (account->Status) {
    case ERecoverStatus::NoUserFound: LogIn(); break;
    case ERecoverStatus::AnonymousUserFound:
        // A wrong answer would cost the player's team.
        HasPlayer() ? Recover(*account) : co_await OfferRecovery(*account);
        break;
    case ERecoverStatus::RegisteredUserFound: co_await OfferRecovery(*account); break;
    default:
        throw ArgumentOutOfRangeException(
            QStringLiteral("Status: nobody knows %1.").arg(int(account->Status)));
    }
}

Task<> WelcomeMenu::OfferRecovery(RecoverResp account)
{
    const bool isRegistered = account.Status == ERecoverStatus::RegisteredUserFound;
    const QString question = StringHelper::TranslateTemplate(
        isRegistered ? QStringLiteral("lbl_recover_registered") : QStringLiteral("lbl_recover_anonymous"),
        {{"{USERNAME}", account.Username}});
    const auto answer =
        co_await DialogPopup::YesOrNo(Translate(QStringLiteral("lbl_recover_title")), question);
    if (!answer) co_return;
    if (answer != DialogPopup::Yes) {
        CreateNewUser();
    } else if (!isRegistered) {
        Recover(account);
    } else if (RegisterPopup* const window = SignIn()) {
        // The player may have no code yet, but hasn't given up the account.
        window->OnUserClosed.Add({this, [=, this] { FireAndForget(OfferRecovery(account)); }});
    }
}

void WelcomeMenu::Recover(const RecoverResp& account)
{
    UserSession::SetAuthorization(QStringLiteral("Bearer ") + account.AccessToken);
    LogIn();
}

RegisterPopup* WelcomeMenu::SignIn()
{
    auto* const window =
        dynamic_cast<RegisterPopup*>(UIManager::Instance()->OpenPopup(QStringLiteral("SignInPopup")));
    if (window) window->OnSucceed.Add({this, &WelcomeMenu::LogIn});
    return window;
}

void WelcomeMenu::CreateNewUser()
{
    UserSession::SetAuthorization({});
    LogIn();
}

void WelcomeMenu::LogIn() { LoginMenu::Open(false); }

}
