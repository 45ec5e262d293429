#pragma once

#include "Account/UserProfile.h"
#include "Manager/Popup.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Settings for the sounds and the account, and links to the support and to social networks.
class SettingPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString userAuthValue READ UserAuthValue NOTIFY changed)
    /// Not every server has ids for the support.
    Q_PROPERTY(bool hasSupportId MEMBER m_HasSupportId NOTIFY changed)
    Q_PROPERTY(bool isSmsAuth READ IsSmsAuth CONSTANT)
    Q_PROPERTY(bool musicMuted READ MusicMuted NOTIFY changed)
    Q_PROPERTY(bool sfxMuted READ SfxMuted NOTIFY changed)
    Q_PROPERTY(OlvexApp::PageSelector* registerationSelector MEMBER m_RegisterationSelector)
    Q_PROPERTY(OlvexApp::PageSelector* socialButtonsState MEMBER m_SocialButtonsState)

public:
    static void Open();
    void BackPressed() override { Close(); }

    /// The phone number or the e-mail address.
    const QString& UserAuthValue() const { return m_UserAuthValue; }
    static bool IsSmsAuth() { return UserProfile::IsSmsAuth(); }
    static bool MusicMuted();
    static bool SfxMuted();

    // What the template's buttons call.

    Q_INVOKABLE void ToggleMusic();
    Q_INVOKABLE void ToggleSfx();
    Q_INVOKABLE void EditPhone();
    Q_INVOKABLE void SignUp();
    Q_INVOKABLE void LogOut() { FireAndForget(AskAndLogOut()); }
    /// `place` is "Support", "WhatsApp", "Telegram", "Instagram", "Eitaa" or "Rubika".
    Q_INVOKABLE void OpenLink(const QString& place);

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnShown() override;

private:
    void Draw();
    void OnPhoneUpdated(const UserAuthValueUpdatedEvent& event);
    Task<> AskAndLogOut();

    PageSelector* m_RegisterationSelector = nullptr;
    PageSelector* m_SocialButtonsState = nullptr;
    QString m_UserAuthValue;
    bool m_HasSupportId = false;
};

}
