/*
 * Uses the settings popup as a player does, by pressing its named buttons, and checks what
 * follows: sound states, addresses given to the browser, reported events, dialogs and the page of
 * the account. The fixture opens the popup before each test and keeps a pointer to it, which is
 * good only while the popup is open. Answers of the server that matter are planned before the
 * client loads them.
 */
#include "AppFlow/SettingPopup.h"

#include "AppFlow/ChangePhonePopup.h"
#include "AppFlow/SignUpPopup.h"
#include "Browser.h"
#include "LogLines.h"
#include "Networking/RemoteConfig.h"
#include "PlayerTest.h"
#include "Sound/SoundManager.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace testing;

namespace OlvexApp {

class SettingPopupTest : public PlayerTest
{
protected:
    SettingPopupTest()
    {
        SettingPopup::Open();
        Frames::Step(0);
        m_Popup = Popup<SettingPopup>();
    }

    /// The name of the page that shows the account.
    std::string Page() const
    {
        return m_Popup->property("registerationSelector")
            .value<PageSelector*>()
            ->CurrentPageName()
            .toStdString();
    }

    SettingPopup* m_Popup;
};

TEST_F(SettingPopupTest, TurnsTheSoundsOnAndOff)
{
    const auto isOn = [this](const char* button) { return Part(m_Popup, button)->property("on").toBool(); };
    Press(m_Popup, "MusicButton");
    EXPECT_FALSE(isOn("MusicButton"));
    EXPECT_TRUE(isOn("SoundButton"));
    EXPECT_TRUE(SoundManager::MusicMuted());
    EXPECT_TRUE(IsReported("Menu:Hamburger menu:Settings:Music:Turn off"));
    Press(m_Popup, "MusicButton");
    EXPECT_TRUE(isOn("MusicButton"));
    EXPECT_TRUE(IsReported("Menu:Hamburger menu:Settings:Music:Turn on"));

    Press(m_Popup, "SoundButton");
    // Syncing once more shows that the choice has been kept and doesn't just live in the button.
    SoundManager::Instance()->SyncMuteStates();
    EXPECT_TRUE(SoundManager::SfxMuted()) << "also after a restart";
    EXPECT_FALSE(isOn("SoundButton"));
    Press(m_Popup, "SoundButton");
    EXPECT_TRUE(IsReported("Menu:Hamburger menu:Settings:SFX:Turn on"));
}

TEST_F(SettingPopupTest, LeadsToThePeopleBehindTheGame)
{
    Browser browser;
    Server.Plan(
        {.Path = "/api/v1/server/config", .Body = R"({"items":{"link-telegram":"https://t.example/a"}})"});
    ResultOf(RemoteConfig::Load());
    Press(m_Popup, "Telegram");
    Press(m_Popup, "Eitaa");
    // Telegram's address comes from the planned config. Eitaa is missing there, so the one in
    // GlobalData is used.
    EXPECT_THAT(browser.Shown,
                ElementsAre("https://t.example/a", *GlobalData::Get().Links.Find("link-eitaa")));

    // Instagram has an address in neither place: the browser still counts 2 pages, a line is
    // logged, and the press is reported all the same.
    const LogLines log;
    Press(m_Popup, "Instagram");
    EXPECT_EQ(browser.Shown.size(), 2);
    EXPECT_TRUE(log.Get().contains("link for id='link-instagram' is not added to remote config."));
    EXPECT_TRUE(IsReported("Menu:Settings:Instagram"));
}

TEST_F(SettingPopupTest, ShowsTheNumberOnceItIsRegistered)
{
    EXPECT_EQ(Page(), "SignUp");
    Press(m_Popup, "SignUpButton");
    const auto* const window = Popup<SignUpPopup>();
    window->property("valueField").value<InputField*>()->SetText("09120000123");
    window->property("requestButton").value<BaseButton*>()->Press();
    const auto* const code = window->property("codeField").value<InputField*>();
    // The test types no code. The field is filled by itself, and verifying has to wait for that.
    WaitUntil([&] { return !code->Text().isEmpty(); });
    window->property("verifyButton").value<BaseButton*>()->Press();
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_signup_success_title"));
    Answer(DialogPopup::Confirm);
    EXPECT_EQ(Page(), "Registered");
    EXPECT_EQ(m_Popup->UserAuthValue(), "09120000123");

    Press(m_Popup, "ExitButton");
    // A registered player is asked with this text; one without a number gets
    // `msg_logout_unregistered`, as the last test shows.
    EXPECT_EQ(Dialog()->Text(), Translate("msg_logout"));
    Answer(DialogPopup::No);
    Press(m_Popup, "EditPhoneButton");
    EXPECT_TRUE(Popup<ChangePhonePopup>());
}

TEST_F(SettingPopupTest, ShowsWhatThePlayerQuotesToTheSupport)
{
    Press(m_Popup, "SupportId");
    EXPECT_EQ(QGuiApplication::clipboard()->text(), m_Player->UserInfo.SupportId);
    EXPECT_TRUE(Part(m_Popup, "SupportId")->isVisible());

    // Another server has no such ids.
    m_Player->UserInfo.SupportId.clear();
    // The popup learns of the changed id through this event, not from the field itself.
    EventHub<DataSyncedEvent>::Publish({});
    EXPECT_FALSE(Part(m_Popup, "SupportId")->isVisible());
}

TEST_F(SettingPopupTest, LeavesTheAccountWhenThePlayerIsSure)
{
    const auto token = UserSession::Authorization();
    // The check at the start of the second round proves that answering No has kept the login. Only
    // Yes ends it.
    for (const auto answer : {DialogPopup::No, DialogPopup::Yes}) {
        EXPECT_EQ(UserSession::Authorization(), token);
        Press(m_Popup, "ExitButton");
        EXPECT_EQ(Dialog()->Text(), Translate("msg_logout_unregistered"));
        Answer(answer);
        Frames::Step(0);
    }
    EXPECT_EQ(UserSession::Authorization(), "");
    EXPECT_TRUE(Storage::UserPref::GetBool(Device, "SignInPending"));
    EXPECT_EQ(Menu(), "WelcomeMenu");
    EXPECT_FALSE(Popup<SettingPopup>());
}

}
