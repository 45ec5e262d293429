/*
 * Drives the popups for signing up, signing in and changing the phone number against the test
 * server. The usual path is Show, then RequestCode, which waits for the code to be filled in, then
 * the verify button; Prove joins the last two, and SignInWith adds the login. The tests cover
 * failures on the way, codes remembered on the device, and which account the player ends up with.
 * Session, stored preferences and authentication setting are shared state, so logging out and
 * loading settings anew are part of the order of calls.
 */
#include "AppFlow/ChangePhonePopup.h"
#include "AppFlow/SignInPopup.h"
#include "AppFlow/SignUpPopup.h"
#include "Frames.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/Auth.h"
#include "PlayerTest.h"
#include "Texts/Localization.h"
#include "Touches.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QKeyEvent>

using namespace testing;

namespace OlvexApp {

class RegisterPopupTest : public PlayerTest
{
protected:
    // AskForEmail leaves a planned setting behind; loading again brings back the server's own.
    ~RegisterPopupTest() override { ResultOf(UserProfile::LoadAuthSetting()); }

    /// Opens a popup, and waits until it has come to rest.
    template <class T>
    static T* Show()
    {
        T::Open();
        // Ten steps of 0.1 make one second.
        for (int i = 0; i < 10; ++i) Frames::Step(0.1);
        return Popup<T>();
    }

    // The name must be that of a button property of the popup, since value() gives null for
    // anything else. The same goes for Field.
    static BaseButton* Button(const QQuickItem* popup, const char* name)
    {
        return popup->property(name).value<BaseButton*>();
    }
    static InputField* Field(const QQuickItem* popup, const char* name)
    {
        return popup->property(name).value<InputField*>();
    }

    /// The server returns the code, and the popup fills it in.
    static void RequestCode(const QQuickItem* popup, const QString& contact)
    {
        Field(popup, "valueField")->SetText(contact);
        Button(popup, "requestButton")->Press();
        // The code field must be empty beforehand, or this wait ends before the answer has come.
        WaitUntil([&] { return !Field(popup, "codeField")->Text().isEmpty(); });
    }
    // Returns right after the press, without waiting for the verification. Callers wait for a
    // dialog or a signal.
    static void Prove(const QQuickItem* popup, const QString& contact)
    {
        RequestCode(popup, contact);
        Button(popup, "verifyButton")->Press();
    }

    /// The keys reach whatever has the focus.
    static void Type(const QString& text)
    {
        for (const QChar c : text) {
            // Return is the one key told by its code; the others count by the text they carry.
            QKeyEvent press(QEvent::KeyPress, c == u'\r' ? Qt::Key_Return : Qt::Key_unknown, {}, c);
            QCoreApplication::sendEvent(&StartedGame::Window(), &press);
        }
    }

    // As the token is deleted, the next plain login leads to a different account.
    // ChangesToTheTeamThatHasTheNumber relies on this.
    static void LogOut()
    {
        UserSession::Current()->Logout(ELogoutFlags::DeleteToken);
        UIManager::Instance()->ClearPopupStack();
    }
    unsigned SignInWith(const QString& contact)
    {
        bool isSignedIn = false;
        auto* const window = Show<SignInPopup>();
        // The callback writes to a local variable, so this method must not return before the
        // signal has come.
        window->OnSucceed.Add([&] { isSignedIn = true; });
        Prove(window, contact);
        WaitUntil([&] { return isSignedIn; });
        return ResultOf(UserProfile::LoginAndLoadUser())->ExternalId();
    }

    /// The player leaves the game for longer than the server allows, but for a message with a code. It takes
    /// two looks to remember the code.
    void ReadMessage()
    {
        // With a threshold of 0, the shortest absence is too long. The planned answer serves one
        // request, so the load at the end restores the usual configuration.
        Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items":{"app-pause-threshold":"0"}})"});
        ResultOf(RemoteConfig::Load());
        for (int look = 1; look <= 2; ++look) {
            StartedGame::Window().OnPause.Raise();
            const QDeadlineTimer message(20);
            WaitUntil([&] { return message.hasExpired(); });
            StartedGame::Window().OnResume.Raise();
            ASSERT_TRUE(UserSession::Current()) << look;
        }
        ResultOf(RemoteConfig::Load());
    }

    void AskForEmail()
    {
        Server.Plan({.Path = "/api/v1/auth/authentication-setting",
                     .Body = R"({"authenticationType":2,"otpLifetimeInSeconds":120})"});
        ResultOf(UserProfile::LoadAuthSetting());
    }

    const QString Verification = "/api/v1/auth/signup/verify";
};

TEST_F(RegisterPopupTest, KeepsTheTeamForOtherDevices)
{
    auto* const window = Show<SignUpPopup>();
    // Fails one request. The same popup must then be able to ask again with the number still in
    // place.
    Server.Plan({.Path = "/api/v1/auth/signup", .Status = 500});
    Field(window, "valueField")->SetText("09120000001");
    Button(window, "requestButton")->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_server"));
    Answer(DialogPopup::Confirm);
    RequestCode(window, "09120000001");
    ReadMessage();
    // The connection breaks during the first verification. Pressing again sends the same code,
    // which must still lead to success.
    Server.Plan({.Path = Verification, .BreakAfter = 1});
    Button(window, "verifyButton")->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_connection"));
    Answer(DialogPopup::Confirm);
    Button(window, "verifyButton")->Press();
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_signup_success_title"));
    EXPECT_EQ(m_Player->UserInfo.PhoneNumber, "09120000001");
    EXPECT_TRUE(IsReported("SignUp:Confirmed:Success"));

    // Stands for another device: there is no token, and the number alone must lead to the first
    // account.
    LogOut();
    EXPECT_EQ(SignInWith("09120000001"), m_Player->ExternalId());
}

TEST_F(RegisterPopupTest, NeedsNothingButTheKeyboard)
{
    StartedGame::Window().resize(1080, 1920);
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    auto* const window = Show<SignUpPopup>();
    TransformHelper::ForceRebuildAllLayoutsImmediate(window);
    // Nothing is tapped here. The keys must find the number field focused on opening, and Return
    // must ask for the code.
    Type("09120000021\r");
    WaitUntil([&] { return !Field(window, "codeField")->Text().isEmpty(); });
    // Removes the code that was filled in, to make room for a wrong one.
    Field(window, "codeField")->SetText({});
    Type("123\r");
    EXPECT_EQ(Dialog()->Text(), Translate("err_verify_invalid"));
    Answer(DialogPopup::Confirm);
    // Neither text nor focus may be lost through the dialog: 123 and 45 make 12345.
    Type("45");
    EXPECT_EQ(Field(window, "codeField")->Text(), "12345") << "the player goes on where the mistake is";
}

TEST_F(RegisterPopupTest, ChangesToTheTeamThatHasTheNumber)
{
    ResultOf(Localization::Instance()->LoadTranslations());
    const unsigned first = m_Player->ExternalId();
    Prove(Show<SignUpPopup>(), "09120000002");
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_signup_success_title"));
    LogOut();

    // Logs in without the deleted token, which creates the second account that now asks for the
    // first one's number.
    ResultOf(UserProfile::LoginAndLoadUser());
    for (const auto answer : {DialogPopup::No, DialogPopup::Yes}) {
        Prove(Show<SignUpPopup>(), "09120000002");
        // m_Player is still the first player, so the question must name the team that already has
        // the number.
        EXPECT_THAT(Dialog()->Text().toStdString(), HasSubstr(m_Player->Name.toStdString()));
        Answer(answer);
        // No comes first because it leaves the second account in place for another try. Yes
        // changes the account, and the rest is checked after the loop.
        if (answer == DialogPopup::Yes) continue;
        EXPECT_EQ(Dialog()->Title(), Translate("lbl_signup_failed_title"));
        EXPECT_NE(UserProfile::Current()->ExternalId(), first);
        Answer(DialogPopup::Confirm);
    }
    WaitUntil([&] { return Server.Requests("/api/v1/auth/refresh-device").size() == 1; });
    WaitUntil([] { return Menu() == "HomeMenu"; });
    EXPECT_EQ(UserProfile::Current()->ExternalId(), first);
    // The server's own answer to a recovery must name the first team as well, not just the profile
    // in memory.
    EXPECT_EQ(ResultOf(RestAPI::Auth::Recover())->Username, m_Player->Name);
}

TEST_F(RegisterPopupTest, RemembersTheCodeAndWhereItWent)
{
    auto* window = Show<SignUpPopup>();
    Field(window, "valueField")->SetText("09120000011");
    Button(window, "requestButton")->Press();
    // The number is changed while the request is under way. What must be remembered is the number
    // the code went to, not the one last seen in the field.
    Field(window, "valueField")->SetText("09120000012");
    // The time left stays empty until the server has answered.
    WaitUntil([&] { return !window->property("timeLeft").toString().isEmpty(); });
    window->Close();
    window = Show<SignUpPopup>();
    EXPECT_EQ(Field(window, "valueField")->Text(), "09120000011");
    EXPECT_EQ(Field(window, "codeField")->Text(), QString::number(Server.CodeFor("09120000011")));
}

TEST_F(RegisterPopupTest, GoesOnWithACodeThatIsStillGood)
{
    // Writes what an earlier request would have left on the device, dated back by the given age.
    const auto remember = [](std::chrono::seconds age) {
        Storage::UserPref::SetDateTime(Device, "OtpLastRequestTime", UtcClock::now() - age);
        Storage::UserPref::SetString(Device, "OtpLastRequestValue", "09120000003");
    };
    const auto check = [&](RegisterPopup* window) {
        // A code lasts 120 seconds. 30 are gone and opening the popup takes a little more, so just
        // under 90 are left.
        EXPECT_EQ(window->property("timeLeft"), "01:29");
        EXPECT_EQ(Field(window, "valueField")->Text(), "09120000003");
        EXPECT_FALSE(Button(window, "requestButton")->IsInteractable());
        window->Close();
    };
    remember(std::chrono::seconds(30));
    check(Show<SignInPopup>());
    check(Show<SignUpPopup>());

    // 121 seconds is just past the lifetime. A negative age puts the request an hour into the
    // future, as after the device clock was set back; that must not lock the button either.
    for (const int age : {121, -3600}) {
        remember(std::chrono::seconds(age));
        auto* const window = Show<SignInPopup>();
        EXPECT_TRUE(Button(window, "requestButton")->IsInteractable()) << age;
        EXPECT_EQ(Field(window, "valueField")->Text(), "");
        window->Close();
    }
}

TEST_F(RegisterPopupTest, CountsDownWhateverTheDeviceClockShows)
{
    HandClock clock;
    auto* const window = Show<SignUpPopup>();
    Field(window, "valueField")->SetText("09120000013");
    Button(window, "requestButton")->Press();
    WaitUntil([&] { return !window->property("timeLeft").toString().isEmpty(); });
    // One second more than a code lasts, passed by hand instead of waited for.
    clock.Pass(121);
    WaitUntil([&] { return Button(window, "requestButton")->IsInteractable(); });
}

TEST_F(RegisterPopupTest, SendsNoCodeThatCannotBeRight)
{
    auto* const window = Show<SignInPopup>();
    // One code is too short, the other begins with 0. Both are refused without a request, as the
    // count of requests below shows.
    for (const char* const code : {"9999", "01234"}) {
        Field(window, "codeField")->SetText(code);
        Button(window, "verifyButton")->Press();
        EXPECT_EQ(Dialog()->Text(), Translate("err_verify_invalid"));
        Answer(DialogPopup::Confirm);
    }
    // Persian digits are sent as 12345. This code goes to the server, which refuses it, so the
    // dialog is the same.
    Field(window, "codeField")->SetText("۱۲۳۴۵");
    Button(window, "verifyButton")->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_verify_invalid"));
    const auto sent = Server.Requests("/api/v1/auth/signin/verify");
    // Stops here on any other count, since the next line reads the first entry.
    ASSERT_EQ(sent.size(), 1u);
    EXPECT_THAT(sent[0].Body.toStdString(), HasSubstr("\"12345\""));
}

TEST_F(RegisterPopupTest, TakesNumbersAsPeopleWriteThem)
{
    auto* const window = Show<SignUpPopup>();
    InputField* const field = Field(window, "valueField");
    // Counts the placeholders, one for each digit still missing: 11 in an empty field, 8 after
    // three digits.
    const auto dashes = [field] {
        const auto isDash = [](const QQuickItem* part) { return part->property("text") == "-"; };
        return std::ranges::count_if(field->childItems(), isDash);
    };
    EXPECT_EQ(dashes(), 11);
    field->SetText("091");
    EXPECT_EQ(dashes(), 8);
    // Each of these is the same number, with or without the country code, the leading zero, spaces
    // and Persian digits.
    for (const char* const number : {"0912 345-6789", "912 345 6789", "989123456789", "+98 912 345 6789",
                                     "+98 (0)912 345 6789", "00989123456789", "۰۰۹۸ ۹۱۲ ۳۴۵ ۶۷۸۹"}) {
        SCOPED_TRACE(number);
        field->SetText({});
        // With a key too many.
        Type(QString(number) + '0');
        EXPECT_EQ(field->Text(), "09123456789");
        // Pasting must replace what is there; added to 0935, the number would come out wrong.
        field->SetText("0935");
        QGuiApplication::clipboard()->setText(number);
        field->property("input").value<QQuickTextInput*>()->paste();
        EXPECT_EQ(field->Text(), "09123456789");
        EXPECT_EQ(dashes(), 0);
    }
}

TEST_F(RegisterPopupTest, KnowsAddressesInAnyLetterCase)
{
    AskForEmail();
    auto* const window = Show<SignUpPopup>();
    // The domain has no ending, so the popup refuses the address itself and nothing is sent.
    Field(window, "valueField")->SetText("sara@mail");
    Button(window, "requestButton")->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_email_invalid"));
    EXPECT_TRUE(IsReported("SignUp:RequestCode:ErrorNotValidEmail"));
    EXPECT_EQ(Server.Requests("/api/v1/auth/signup").size(), 0u);
    Answer(DialogPopup::Confirm);

    Prove(window, "Sara7@Mail.ir");
    EXPECT_EQ(Dialog()->Text(), Translate("lbl_signup_success_email"));
    // The server gets the address in small letters, while the profile keeps it as the player wrote
    // it.
    EXPECT_THAT(Server.Requests("/api/v1/auth/signup")[0].Body.toStdString(), HasSubstr("sara7@mail.ir"));
    EXPECT_EQ(m_Player->UserInfo.Email, "Sara7@Mail.ir");
}

TEST_F(RegisterPopupTest, CannotBeClosedWhileTheServerHasTheCode)
{
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    Touches fingers(StartedGame::Window());
    auto* const window = Show<SignUpPopup>();
    const BaseButton* const close = Button(window, "closeButton");
    // Taken while the popup is at rest, because both taps below aim at this point of the screen.
    const QPointF cross = close->mapToScene(close->boundingRect().center());
    // The popup is destroyed on closing, so the guard is asked instead of the pointer.
    const LifeGuard life = LifeGuard::Of(window);

    // The delay keeps the verification under way while the first tap arrives; the failure
    // afterwards makes closing possible again.
    Server.Plan({.Path = Verification, .DelayMilliseconds = 300, .Status = 500});
    Prove(window, "09120000004");
    Frames::Step(0);
    fingers.Tap(0, cross);
    EXPECT_FALSE(life.IsGone());
    EXPECT_EQ(Dialog()->Text(), Translate("err_server"));
    Answer(DialogPopup::Confirm);
    Frames::Step(0.1);
    fingers.Tap(0, cross);
    EXPECT_TRUE(life.IsGone());
    // Whoever closes the popup without having succeeded is told that the sign-up failed.
    EXPECT_EQ(Dialog()->Title(), Translate("lbl_signup_failed_title"));
}

TEST_F(RegisterPopupTest, MovesThePlayerToAnotherNumber)
{
    const QString old = "09120000005", next = "09120000006";
    Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
    Prove(Show<SignUpPopup>(), old);
    Answer(DialogPopup::Confirm);

    auto* const window = Show<ChangePhonePopup>();
    EXPECT_EQ(Field(window, "oldPhoneField")->Text(), old);
    Field(window, "newPhoneField")->SetText(next);
    BaseButton* const request = Button(window, "requestOtpButton");
    // Fails once, so the second press shows that the button still works after an error.
    Server.Plan({.Path = "/api/v1/user/update-phone", .Status = 500});
    request->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_server"));
    Answer(DialogPopup::Confirm);
    request->Press();
    // One second of the 120 has passed. This popup writes the time differently from the other two.
    WaitUntil([&] { return window->property("timeLeft") == "1 : 59"; });
    EXPECT_FALSE(request->IsInteractable());

    EXPECT_EQ(Field(window, "verifyField")->Text(), QString::number(Server.CodeFor(next)));
    ReadMessage();
    Button(window, "verifyOtpButton")->Press();
    EXPECT_EQ(Dialog()->Title(), Translate("title_change_phone_terminate"));
    Answer(DialogPopup::Confirm);
    // Changing the number ends the session: the player is back at the start, and no authorization
    // is left.
    WaitUntil([] { return Menu() == "WelcomeMenu" && IsShown("pendingObject"); });
    EXPECT_EQ(UserSession::Authorization(), "");

    // The old number must be unknown by now, while the new one leads to the same account.
    auto* const signIn = Show<SignInPopup>();
    Field(signIn, "valueField")->SetText(old);
    Button(signIn, "requestButton")->Press();
    EXPECT_EQ(Dialog()->Title(), Translate("title_phone_number_not_found"));
    UIManager::Instance()->ClearPopupStack();
    EXPECT_EQ(SignInWith(next), m_Player->ExternalId());
}

}
