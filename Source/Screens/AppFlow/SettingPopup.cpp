#include "AppFlow/SettingPopup.h"

#include "Analytics/Analytics.h"
#include "App.h"
#include "AppFlow/ChangePhonePopup.h"
#include "AppFlow/SignUpPopup.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteConfig.h"
#include "Settings/GlobalData.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

#include <QDesktopServices>

namespace OlvexApp {

using StringHelper::Translate;

void SettingPopup::Open() { UIManager::Instance()->OpenPopup<SettingPopup>(); }

void SettingPopup::OnCreated()
{
    EventHub<UserAuthValueUpdatedEvent>::Subscribe({this, &SettingPopup::OnPhoneUpdated});
    RedrawOnSync(this, &SettingPopup::Draw);
}

void SettingPopup::OnShown()
{
    Draw();
    Analytics::DesignEvent("Menu:Settings:Opened");
}

void SettingPopup::Draw()
{
    const auto player = UserProfile::Current();
    m_UserAuthValue = player->UserAuthValue();
    m_HasSupportId = !player->UserInfo.SupportId.isEmpty();
    m_RegisterationSelector->SetPage(
        player->IsRegistered() ? QStringLiteral("Registered") : QStringLiteral("SignUp"), false);
    m_SocialButtonsState->SetPage(GlobalData::Get().FeatureFlags.IraqSocialButtons ? 1 : 0, false);
    emit changed();
}

// Sounds

bool SettingPopup::MusicMuted() { return SoundManager::MusicMuted(); }

bool SettingPopup::SfxMuted() { return SoundManager::SfxMuted(); }

static QString OnOrOff(bool isOn) { return isOn ? QStringLiteral("on") : QStringLiteral("off"); }

void SettingPopup::ToggleMusic()
{
    const bool wasMuted = MusicMuted();
    SoundManager::Instance()->SetMusicMuted(!wasMuted);
    Analytics::DesignEvent("Menu:Hamburger menu:Settings:Music:Turn " + OnOrOff(wasMuted));
    emit changed();
}

void SettingPopup::ToggleSfx()
{
    const bool wasMuted = SfxMuted();
    SoundManager::Instance()->SetSfxMuted(!wasMuted);
    Analytics::DesignEvent("Menu:Hamburger menu:Settings:SFX:Turn " + OnOrOff(wasMuted));
    emit changed();
}

// The account

void SettingPopup::OnPhoneUpdated(const UserAuthValueUpdatedEvent& event)
{
    m_UserAuthValue = event.Value;
    emit changed();
}

void SettingPopup::EditPhone() { ChangePhonePopup::Open(); }

void SettingPopup::SignUp()
{
    const auto showValue = [this] { m_RegisterationSelector->SetPage(QStringLiteral("Registered"), true); };
    SignUpPopup::Open()->OnSucceed.Add({this, showValue});
}

Task<> SettingPopup::AskAndLogOut()
{
    const auto player = UserProfile::Current();
    // Players who aren't registered can't sign in to this account again.
    const QString question = Translate(player->IsRegistered() ? QStringLiteral("msg_logout")
                                                              : QStringLiteral("msg_logout_unregistered"));
    const auto answer = co_await DialogPopup::YesOrNo(Translate(QStringLiteral("lbl_logout")), question);
    if (answer != DialogPopup::Yes) co_return;
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING, true);
    player->Logout(QFlags(ELogoutFlags::DeleteToken) | ELogoutFlags::DeleteRemoteSavePendings);
    Analytics::DesignEvent("Menu:Hamburger menu:Settings:Log Out");
    Close();
}

// The people behind the game

void SettingPopup::OpenLink(const QString& place)
{
    Analytics::DesignEvent("Menu:Settings:" + place);
    const QString id = "link-" + place.toLower();
    const QString link = RemoteConfig::GetLink(id);
    if (link.trimmed().isEmpty())
        return Log::Warning(QStringLiteral("link for id='%1' is not added to remote config.").arg(id));
    App::SignalStartingBackgroundActivity();
    QDesktopServices::openUrl(QUrl(link));
}

}
