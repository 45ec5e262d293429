/*
 * Follows the start of the game from the film through boot and welcome to the login, and checks
 * which questions the player is asked on the way. A test prepares stored flags, an account or
 * planned answers of the server, opens a menu and then answers dialogs. An answer must be planned
 * before the dialog is confirmed, as confirming sends the next request. Counts of requests show
 * whether a step was repeated, skipped or held back. Some of the film's tests hold the game's
 * clock in their own hand, while the film runs on by itself.
 */
#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "AppFlow/SignInPopup.h"
#include "GameTest.h"
#include "Scenery/VideoPlayer.h"
#include "Settings/GlobalData.h"
#include "SignIn.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"

using namespace testing;

namespace OlvexApp {

// The helpers set up what the device or the server already knows. A test that opens WelcomeMenu
// directly has had no boot, so nothing that a boot loads has been asked for.
class FirstMinuteTest : public GameTest
{
protected:
    static QString Translate(const char* id) { return StringHelper::Translate(QString::fromLatin1(id)); }

    /// As on a device on which somebody has played before.
    static void AcceptAgreement() { Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true); }

    /// The player has an account, but isn't loaded yet.
    static void KeepAccount()
    {
        ResultOf(SignIn());
        UserSession::SetCurrent(nullptr);
    }

    // Plans a single answer; the questions after it get the server's usual one, that it is open.
    void AnswerStatus(int status)
    {
        Server.Plan({.Path = StatusPath, .Body = QStringLiteral("{\"status\":%1}").arg(status)});
    }

    std::size_t Asked(const QString& path) { return Server.Requests(path).size(); }

    const QString StatusPath = "/api/v1/server/status";
    const QString SettingPath = "/api/v1/auth/authentication-setting";
};

TEST_F(FirstMinuteTest, AsksForTheAgreementOnce)
{
    // The logins don't end, so the device still has no account.
    Server.Plan({.Path = "/api/v1/auth/login", .Times = 2, .DelayMilliseconds = 30'000});
    Open("BootMenu");
    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    WaitUntil([] { return IsShown("userAgreement"); });
    EXPECT_EQ(Asked(StatusPath), 0u);
    Press("agreeButton");
    EXPECT_FALSE(IsShown("userAgreement"));
    WaitUntil([&] { return Asked("/api/v1/auth/recover") == 1; });

    Open("BootMenu");
    // The agreement comes before the account is asked for, so by the second question it would have
    // shown already.
    WaitUntil([&] { return Asked("/api/v1/auth/recover") == 2; });
    EXPECT_FALSE(IsShown("userAgreement"));
}

TEST_F(FirstMinuteTest, AsksNobodyWhoHasAnAccountForTheAgreement)
{
    KeepAccount();
    Open("WelcomeMenu");
    WaitUntil([&] { return Asked(StatusPath) == 1; });
    EXPECT_FALSE(IsShown("userAgreement"));
    // Having an account stands for an earlier consent, and the device remembers it from then on.
    EXPECT_TRUE(Storage::UserPref::GetBool(Device, "UserAgreementAccepted"));
}

TEST_F(FirstMinuteTest, RepeatsABootThatFailed)
{
    Server.Plan({.Path = SettingPath, .Status = 500});
    Open("BootMenu");
    const QString text = Dialog()->Text();
    EXPECT_EQ(text, Translate("err_server"));
    EXPECT_THAT(Dialog()->FileLine().toStdString(), StartsWith("[BootMenu:"));
    EXPECT_EQ(Menu(), "BootMenu");
    Answer(DialogPopup::Confirm);
    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    EXPECT_EQ(Asked(SettingPath), 2u);
    // The whole boot runs again, so the configuration is asked for twice although it didn't fail.
    EXPECT_EQ(Asked("/api/v1/server/config"), 2u);
}

TEST_F(FirstMinuteTest, DoesWithoutTheServersConfiguration)
{
    // Unlike the authentication settings, these two may fail without stopping the boot or showing
    // a dialog.
    Server.Plan({.Path = "/api/v1/server/config", .Status = 500});
    Server.Plan({.Path = "/api/v1/server/checksums", .Status = 500});
    Open("BootMenu");
    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(FirstMinuteTest, WaitsUntilTheServerIsOpen)
{
    AcceptAgreement();
    KeepAccount();
    // Status 1 asks for an update and status 2 for patience. Each plan serves one question, and
    // confirming asks the next.
    AnswerStatus(1);
    Open("WelcomeMenu");
    EXPECT_EQ(Dialog()->Title(), Translate("title_force_update"));
    EXPECT_EQ(Dialog()->Text(), Translate("msg_force_update"));

    AnswerStatus(2);
    Answer(DialogPopup::Confirm);
    EXPECT_EQ(Dialog()->Title(), Translate("title_standby"));
    EXPECT_EQ(Dialog()->Text(), Translate("msg_standby"));

    Server.Plan({.Path = StatusPath, .BreakAfter = 0});
    Answer(DialogPopup::Confirm);
    EXPECT_EQ(Dialog()->Text(), Translate("lbl_loading_failure"));

    // What the boot had loaded may be old by now.
    Answer(DialogPopup::Confirm);
    WaitUntil([&] { return Asked(SettingPath) == 1; });
    WaitUntil([] { return Menu() == "LoginMenu"; });
    // Three questions got the answers above. The fourth found the server open and led to the boot,
    // and the fifth came after it.
    EXPECT_EQ(Asked(StatusPath), 5u);
    EXPECT_EQ(Asked(SettingPath), 1u) << "it boots once";
}

TEST_F(FirstMinuteTest, TriesAgainWhenAnAnswerSaysNothing)
{
    AcceptAgreement();
    const QString recoverPath = "/api/v1/auth/recover";
    // Both questions get a number that means nothing, one after the other, so the failure shows
    // twice. Plans for one path are used in their order: recover answers 1000 first and 0 next.
    for (const QString& path : {StatusPath, recoverPath})
        Server.Plan({.Path = path, .Body = R"({"status":1000})"});
    // An earlier test may have left an account for this device.
    Server.Plan({.Path = recoverPath, .Body = R"({"status":0})"});
    Open("WelcomeMenu");
    for (int question = 0; question < 2; ++question) {
        EXPECT_EQ(Dialog()->Text(), Translate("lbl_loading_failure"));
        Answer(DialogPopup::Confirm);
    }
    WaitUntil([] { return Menu() == "LoginMenu"; });
}

TEST_F(FirstMinuteTest, TellsOnceThatTheLastLoginFailed)
{
    AcceptAgreement();
    Storage::UserPref::SetBool(Device, "LoadingFailure", true);
    Open("WelcomeMenu");
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_loading_failure_title"));
    // The message holds everything back until it is confirmed. The second opening shows none, so
    // the flag has been cleared.
    EXPECT_EQ(Asked(StatusPath), 0u);
    Answer(DialogPopup::Confirm);
    WaitUntil([&] { return Asked(StatusPath) == 1; });

    Open("WelcomeMenu");
    WaitUntil([&] { return Asked(StatusPath) == 2; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(FirstMinuteTest, BeginsAnewWhenAnErrorLeadsBackToIt)
{
    AcceptAgreement();
    AnswerStatus(2);
    Open("WelcomeMenu");
    EXPECT_EQ(Dialog()->Title(), Translate("title_standby"));
    UIManager::Instance()->ReturnToWelcome();
    // The server has opened meanwhile.
    WaitUntil([&] { return Asked("/api/v1/auth/recover") == 1; });
}

TEST_F(FirstMinuteTest, LetsThePlayerDecideAfterALogout)
{
    AcceptAgreement();
    Storage::UserPref::SetBool(Device, "SignInPending", true);
    Open("WelcomeMenu");
    EXPECT_FALSE(IsShown("pendingObject"));
    WaitUntil([] { return IsShown("pendingObject"); });
    // Welcome waits for the player's choice and doesn't look for an account by itself.
    EXPECT_EQ(Asked("/api/v1/auth/recover"), 0u);
}

TEST_F(FirstMinuteTest, OffersTheAccountOfThisDevice)
{
    AcceptAgreement();
    KeepAccount();
    // The first login is still under way when the second one begins.
    Server.Plan({.Path = "/api/v1/auth/login", .Times = 2, .DelayMilliseconds = 30'000});
    for (const auto answer : {DialogPopup::Yes, DialogPopup::No}) {
        // Otherwise the second round would still hold the token that Yes has taken over in the
        // first.
        UserSession::SetAuthorization({});
        Open("WelcomeMenu");
        EXPECT_EQ(Dialog()->Title(), Translate("lbl_recover_title"));
        EXPECT_FALSE(Dialog()->Text().contains("{USERNAME}"));
        Answer(answer);
        Frames::Step(0);
        // Yes takes over the token at once, before the delayed login is answered; No leaves none.
        EXPECT_EQ(UserSession::Authorization().startsWith("Bearer "), answer == DialogPopup::Yes);
    }
}

TEST_F(FirstMinuteTest, BeginsNoNewTeamForAPlayerWhoGetsNoCode)
{
    ResultOf(UserProfile::LoadAuthSetting());
    AcceptAgreement();
    Server.Plan({.Path = "/api/v1/auth/recover", .Body = R"({"status":2,"username":"Sara"})"});
    Open("WelcomeMenu");
    // Closing the sign-in must lead back to the same question and not on to a new account. It is
    // done twice, as the way back has to work again.
    for (int attempt = 1; attempt <= 2; ++attempt) {
        EXPECT_EQ(Dialog()->Title(), Translate("lbl_recover_title")) << attempt;
        Answer(DialogPopup::Yes);
        WaitUntil([] { return UIManager::Instance()->IsPopupOpen<SignInPopup>(); });
        Press(static_cast<BaseButton*>(Find(UIManager::Instance()->GetPopup<SignInPopup>(), "closeButton")));
    }
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_recover_title"));
    EXPECT_EQ(Menu(), "WelcomeMenu");
}

TEST_F(FirstMinuteTest, GoesOnWithTheTeamOfADeviceThatKeepsNoToken)
{
    AcceptAgreement();
    const unsigned team = ResultOf(UserProfile::LoginAndLoadUser())->ExternalId();
    UserSession::Current()->Logout(ELogoutFlags::None);
    UserSession::SetAuthorization({});
    Open("WelcomeMenu");
    // No dialog is answered here, so the game has to find the team without asking, though the
    // token is gone.
    WaitUntil([] { return UserProfile::Current(); });
    EXPECT_EQ(UserProfile::Current()->ExternalId(), team);
}

TEST_F(FirstMinuteTest, ShowsANameThatIsATagAsItIsWritten)
{
    ResultOf(Localization::Instance()->LoadTranslations());
    AcceptAgreement();
    // Read as markup, this would fetch a picture from the test's own server, and the request would
    // give it away. The single quotes keep it valid inside the JSON text.
    const QString name = "<img src='" + Server.Addresses().Media + "spy.png'/>";
    Server.Plan({.Path = "/api/v1/auth/recover",
                 .Body = QStringLiteral(R"({"status":1,"accessToken":"token","username":"%1"})").arg(name)});
    Open("WelcomeMenu");
    EXPECT_THAT(Dialog()->Text().toStdString(), HasSubstr(name.toStdString()));
    DialogPopup::Info(name, {});
    Frames::Step(0);

    // A request that the dialog has made would arrive before this one.
    QQmlComponent picture(&StartedGame::Engine());
    picture.setData(
        "import QtQuick\nImage { source: '" + (Server.Addresses().Media + "last.png").toUtf8() + "' }", {});
    Instantiate(&picture, Dialog());
    WaitUntil([&] { return Asked("/media/last.png") == 1; });
    EXPECT_EQ(Asked("/media/spy.png"), 0u);
}

TEST_F(FirstMinuteTest, BeginsWithAFilm)
{
    const auto reports = std::make_shared<AnalyticsRecorder>();
    Analytics::SetClient(reports);
    Open("SplashMenu");
    EXPECT_FALSE(UIManager::Instance()->WideScreenCuts->isVisible());

    // The sixth tap opens the debug console.
    std::vector<qsizetype> consoles;
    for (int tap = 1; tap <= 7; ++tap) {
        Press("HiddenDebugConsoleButton");
        consoles.push_back(UIManager::Instance()->OverlayRoot->childItems().size());
    }
    // The number of overlays after each tap: five taps without effect, one console at the sixth,
    // and no second one at the seventh.
    EXPECT_THAT(consoles, ElementsAre(0, 0, 0, 0, 0, 1, 1));

    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    EXPECT_TRUE(UIManager::Instance()->WideScreenCuts->isVisible());
    EXPECT_EQ(reports->Lines().filter("event ").value(0), "event Startup:AppInit");
}

TEST_F(FirstMinuteTest, LeavesTheFilmAsSoonAsItHasEnded)
{
    // The film plays on while the game's clock stands still.
    const HandClock clock;
    Open("SplashMenu");
    auto* const film = static_cast<VideoPlayer*>(Find("film"));
    bool hasEnded = false;
    film->OnEnded.Add({film, [&] { hasEnded = true; }});
    ASSERT_TRUE(RestUntil([&] { return hasEnded; }, 60'000));
    // The frozen clock keeps the menu in place even when the film has ended; the next frames let
    // it leave.
    EXPECT_EQ(Menu(), "SplashMenu");
    StepFor(0.1);
    EXPECT_NE(Menu(), "SplashMenu");
}

TEST_F(FirstMinuteTest, LeavesASlowFilmASecondAfterItsLength)
{
    const HandClock clock;
    Open("SplashMenu");
    const auto* const film = static_cast<VideoPlayer*>(Find("film"));
    ASSERT_TRUE(RestUntil([=] { return !film->IsPaused(); }, 60'000));
    // Meanwhile the film itself hardly gets on.
    StepFor(film->Length() + 0.9);
    // 0.9 s past the length the menu stays, and at 1.2 s it has gone, so the limit lies between.
    EXPECT_EQ(Menu(), "SplashMenu");
    StepFor(0.3);
    EXPECT_NE(Menu(), "SplashMenu");
}

TEST_F(FirstMinuteTest, WaitsForTheFirstPictureOfAFilmThatLoadsSlowly)
{
    const HandClock clock;
    Open("SplashMenu");
    // These frames handle no events, so the film can't be prepared before the callback below is
    // added.
    Frames::Step(2);
    bool isOver = false;
    // Runs at the moment the film is prepared. After 2.5 s without a picture the menu still waits;
    // after 3.6 s it has gone on without one.
    const auto playOn = [&isOver] {
        // No event is handled during these frames, so the picture can't come.
        Frames::Step(2.5);
        EXPECT_EQ(Menu(), "SplashMenu");
        Frames::Step(1);
        StepFor(0.1);
        EXPECT_NE(Menu(), "SplashMenu");
        isOver = true;
    };
    static_cast<VideoPlayer*>(Find("film"))->OnPrepared.Add(playOn);
    // Fails if the film never gets prepared, as the checks above would then not have run at all.
    EXPECT_TRUE(RestUntil([&] { return isOver; }, 60'000));
}

}
