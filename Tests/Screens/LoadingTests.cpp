/*
 * Runs the start of the game against the test server, from the boot or login menu to the home
 * screen, and checks where the player ends up when a step fails, hangs or is cut short. Many tests
 * open the login menu through OpenAgain, disturb the load with a planned answer or a swapped
 * global, close the notice and then expect exactly one arrival at home. Arrivals are counted by a
 * handler on menu changes, which has to be added after the menu is opened and before home appears.
 * The fixture logs out and restores the templates at the end.
 */
#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "AppFlow/LoginMenu.h"
#include "AppFlow/SignUpPopup.h"
#include "ApplicationPaths.h"
#include "GameTest.h"
#include "Settings/GlobalData.h"
#include "SignIn.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"
#include "TutorialFlags.h"

#include <QDir>

using namespace testing;

namespace OlvexApp {

class LoadingTest : public GameTest
{
protected:
    ~LoadingTest() override
    {
        // A test can end with nobody logged in, for example after a load that failed, so there may
        // be no profile here.
        if (UserProfile::Current()) UserProfile::Current()->Logout(ELogoutFlags::None);
        // Writes through the reference into the global data, so that the next test finds the usual
        // addresses.
        m_Templates = m_Before;
    }

    /// The address of the home screen's template.
    QString& Home()
    {
        // The list must contain such an address, since the result of the search is dereferenced
        // directly. The caller gets the entry itself and can replace it in place.
        return *std::ranges::find_if(m_Templates.MenuTemplates, [](const QString& address) {
            return address.endsWith("/HomeMenuTemplate.qml");
        });
    }

    /// Opens a menu for a player who has accepted the agreement before.
    void OpenAgain(const QByteArray& menu)
    {
        Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
        Open(menu);
        CountHomes();
    }

    void CountHomes()
    {
        // Starts from 0 again, so that after a second Open only the arrivals of that run count.
        // The comparison below adds 1 when the next menu is home and 0 otherwise.
        Homes = 0;
        UIManager::Instance()->OnMenuChanged.Add(
            [this](OlvexApp::Menu*, OlvexApp::Menu* next) { Homes += next->objectName() == "HomeMenu"; });
    }

    /// Closes the notice that the load has failed. Messages about the failure itself are gone by then.
    static void CloseNotice()
    {
        const QString title = Translate("lbl_loading_failure_title");
        // Any open dialog wouldn't do, because another message can come first. The title tells
        // them apart.
        WaitUntil([&] { return Dialog()->Title() == title; });
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
        Answer(DialogPopup::Confirm);
    }

    /// The home screen has opened, without a popup, and doesn't open a second time in the next seconds.
    void ExpectToComeHomeOnce()
    {
        WaitUntil([] { return Menu() == "HomeMenu"; });
        // One short step lands in the middle of the fade, when the opacity is still below 1. After
        // a longer wait there would be nothing left to see of it.
        Frames::Step(0.05);
        EXPECT_LT(UIManager::Instance()->CurrentMenu()->opacity(), 1)
            << "it appears where the stadium goes, and doesn't slide in";
        // 100 steps of 0.05 make 5 seconds of game time. A second load that is still under way
        // would open home again in that time and raise the count to 2.
        for (int i = 0; i < 100; ++i) Frames::Step(0.05);
        EXPECT_EQ(Menu(), "HomeMenu");
        EXPECT_EQ(Homes, 1);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
        EXPECT_FALSE(LoginMenu::Instance());
    }

    static QString Translate(const char* id) { return StringHelper::Translate(QString::fromLatin1(id)); }

    // The number of requests that the server has seen for the path so far, which shows whether
    // something was asked again.
    std::size_t Asked(const QString& path) { return Server.Requests(path).size(); }

    const QString ManifestPath = "/api/v1/server/asset-bundle-manifest";

    GlobalData::TemplatesData& m_Templates = GlobalData::Get().Templates;

    int Homes = 0;

private:
    // Copied while the fixture is built, before a test can change an address. It has to be
    // declared after m_Templates, because members are initialised in the order of their
    // declaration.
    const GlobalData::TemplatesData m_Before = m_Templates;
};

// The first run stops at the agreement, and the press on its button is the only input until home.
// The second run, after a logout, opens the same boot menu and must come home without any input.
TEST_F(LoadingTest, LeadsANewcomerHomeWithOneTap)
{
    const auto reports = std::make_shared<AnalyticsRecorder>();
    Analytics::SetClient(reports);
    Server.Plan({.Path = "/api/v1/auth/recover", .Body = R"({"status":0})"});
    Open("BootMenu");
    CountHomes();
    WaitUntil([] { return Menu() == "WelcomeMenu" && IsShown("userAgreement"); });
    Press("agreeButton");
    ExpectToComeHomeOnce();
    // The match is exact in order and number: the bundles start only after the loading has
    // finished, and an event that is reported twice fails the test.
    EXPECT_THAT(reports->Lines().filter("event Startup:"),
                ElementsAre("event Startup:AppInit", "event Startup:LoadingStarted",
                            "event Startup:LoadingFinished", "event Startup:DownloadAssetBundlesStarted",
                            "event Startup:DownloadAssetBundlesFinished"));

    UserProfile::Current()->Logout(ELogoutFlags::None);
    Open("BootMenu");
    CountHomes();
    ExpectToComeHomeOnce();
}

// Records the steps of one real load and replays them into the menu. A step that is added to the
// load later is therefore replayed too, and fails here if it has no text of its own.
TEST_F(LoadingTest, FillsTheBarAndHasAWordForEveryStep)
{
    ResultOf(Localization::Instance()->LoadTranslations());
    std::vector<std::pair<QString, float>> steps;
    const auto note = [&](const QString& name, float fill) { steps.emplace_back(name, fill); };
    ResultOf(UserProfile::LoginAndLoadUser(note));

    StartedGame::Window().contentItem()->setSize({1080, 1920});
    // Holds back the login that the menu starts itself, so that the bar is moved by the reports
    // below and not by a load of its own.
    Server.Plan({.Path = "/api/v1/auth/login", .DelayMilliseconds = 60'000});
    Open("LoginMenu");
    LoginMenu& menu = *LoginMenu::Instance();
    auto& bar = *static_cast<ProgressBarImageFill*>(Find("loadingBar"));
    const auto text = [] { return Find("loadingText")->property("text").toString(); };
    EXPECT_EQ(text(), Translate("lbl_loading"));

    std::vector<float> fills;
    std::vector<double> places;
    QStringList texts;
    for (const auto& [name, fill] : steps) {
        menu.LoadingProgressReport(name, fill);
        // Two seconds of game time let the bar and the runner come to rest before they are read.
        for (int i = 0; i < 10; ++i) Frames::Step(0.2);
        fills.push_back(bar.Value());
        places.push_back(Find("runnerTransform")->x());
        EXPECT_FALSE(text().contains("lbl_")) << text().toStdString();
        EXPECT_FALSE(texts.contains(text())) << text().toStdString();
        texts += text();
    }
    // Pointwise also compares the lengths, so a new step needs a value here. The first two steps
    // share 0.15 and still need different texts. From the third on, the bar grows by a twelfth
    // each time: 2/12 is 0.167, 3/12 is 0.25, and 12/12 is 1.
    const float all[] = {0.15f,  0.15f,  0.167f, 0.25f,  0.333f, 0.417f, 0.5f,
                         0.583f, 0.667f, 0.75f,  0.833f, 0.917f, 1.f};
    EXPECT_THAT(fills, Pointwise(FloatNear(0.001f), all));
    EXPECT_EQ(places.front(), Find("runnerMinPos")->x());
    EXPECT_NEAR(places.back(), Find("runnerMaxPos")->x(), 0.01);
    // The runner moves towards smaller x while the bar fills. Equal neighbours still count as
    // sorted, as for two steps with the same fill.
    EXPECT_TRUE(std::ranges::is_sorted(places, std::greater()));

    EXPECT_FALSE(IsShown("downloadingAssetBundleBar"));
    // These are 1.5 and 10 times 1,048,576 bytes. The text below has to start with 1 and contain
    // 10, so the part already loaded is cut down to 1 and not rounded up to 2.
    menu.DownloadingAssetBundleBytesReport(1'572'864, 10'485'760);
    menu.DownloadingAssetBundleProgressReport("Downloading...", 0.5);
    for (int i = 0; i < 10; ++i) Frames::Step(0.2);
    EXPECT_EQ(static_cast<ProgressBarImageFill*>(Find("downloadingAssetBundleBar"))->Value(), 0.5f);
    EXPECT_FALSE(text().contains("lbl_")) << text().toStdString();
    EXPECT_THAT(Find("downloadingAssetBundleSizeText")->property("originalText").toString().toStdString(),
                AllOf(StartsWith("1 "), HasSubstr(" 10 ")));
}

/// A part of the scene that is called once the menu is open.
class TestedPart : public Behaviour
{
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    Q_INVOKABLE void OnBeginTest() { MenuThen = UIManager::Instance()->CurrentMenu()->objectName(); }

    // Empty until OnBeginTest has run, which is what the test waits for. It keeps the menu of that
    // moment, even if another one opens later.
    QString MenuThen;
};

TEST_F(LoadingTest, LeadsWhoeverWorksOnAMenuStraightThere)
{
    // An earlier test may have cached the texts.
    QDir(ApplicationPaths::Data() + "/rs_cache").removeRecursively();
    ResultOf(SignIn());
    // Kept for the comparison at the end: the recovery has to find the same account, although
    // neither the session nor the authorization is left.
    const unsigned team = UserSession::Current()->ExternalId();
    UserSession::SetCurrent(nullptr);
    // As on a device without a key ring.
    UserSession::SetAuthorization({});
    Open("VipRoadMenu", "testing: true");
    const auto* const part = AddComponent<TestedPart>(UIManager::Instance());
    WaitUntil([&] { return !part->MenuThen.isEmpty(); });
    EXPECT_EQ(part->MenuThen, "VipRoadMenu");
    EXPECT_EQ(UserSession::Current()->ExternalId(), team);
    QStringList steps;
    for (const SeenRequest& request : Server.Requests()) steps += QUrl(request.Path).fileName();
    // Leaves out the first request and compares the next six in order. Both text files are among
    // them because the cache was emptied, and the recovery comes before the login because there is
    // no authorization.
    EXPECT_THAT(steps.mid(1, 6), ElementsAre("config", "checksums", "fa.csv", "ar.csv", "recover", "login"));

    // The player can redeem a card there, and sign up before.
    EXPECT_TRUE(steps.contains("asset-bundle-manifest"));
    EXPECT_TRUE(steps.contains("authentication-setting"));
    EXPECT_TRUE(SignUpPopup::Open());
    UIManager::Instance()->ClearPopupStack();

    // This menu was opened directly, without home before it, and going back must lead home all the
    // same.
    UIManager::Instance()->CurrentMenu()->BackPressed();
    WaitUntil([] { return Menu() == "HomeMenu"; });
}

TEST_F(LoadingTest, NeedsNoSecondCodeAfterALoadThatFailed)
{
    ResultOf(SignIn());
    // Drops only the session and keeps the authorization, with which both loads have to manage.
    UserSession::SetCurrent(nullptr);
    Storage::UserPref::SetBool(Device, "SignInPending", true);
    // Makes the first load fail after its login. The try that follows the notice must then reach
    // home without another question to the player.
    Server.Plan({.Path = "/api/v1/friends/mine", .Status = 500});
    OpenAgain("LoginMenu");
    CloseNotice();
    ExpectToComeHomeOnce();
}

TEST_F(LoadingTest, EndsWithTheLoginWhileTheBundlesDownload)
{
    const QString hash(32, '0');
    const QString manifest = R"({"bundles":[{"bundleName":"late","hash":"%1","sizeBytes":9}]})";
    Server.PutMedia("AssetBundles/Android/late.json", manifest.arg(hash).toUtf8());
    Server.Plan({.Path = ManifestPath, .Status = 200, .Body = R"({"manifestFileName":"late.json"})"});
    // The file is requested under the bundle's name and hash, so this path has to match the
    // manifest above.
    const QString late = "/media/AssetBundles/Android/late_" + hash;
    Server.Plan({.Path = late, .DelayMilliseconds = 60'000});
    OpenAgain("LoginMenu");
    // Once the request has arrived, the download is under way, and the long delay keeps it there
    // during the logout.
    WaitUntil([&] { return Asked(late) == 1; });
    UserProfile::Current()->Logout(ELogoutFlags::None);
    // No frame runs in between, so the logout itself has to change the menu.
    EXPECT_EQ(Menu(), "WelcomeMenu");
    ExpectToComeHomeOnce();
}

TEST_F(LoadingTest, AsksForAnotherTryUntilTheBundlesAreThere)
{
    // Tries 1 and 2 fail, and the third gets the server's usual answer.
    Server.Plan({.Path = ManifestPath, .Times = 2, .Status = 500});
    OpenAgain("LoginMenu");
    for (std::size_t tries = 1; tries <= 2; ++tries) {
        EXPECT_EQ(Dialog()->Text(), Translate("asset_bundle_download_fail_content"));
        EXPECT_THAT(Dialog()->FileLine().toStdString(), StartsWith("[LoginMenu:"));
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
        // Nothing may be asked again before the player confirms: at the first dialog there has
        // been 1 request, and only after the answer does the wait below see the second.
        EXPECT_EQ(Asked(ManifestPath), tries);
        Answer(DialogPopup::Confirm);
        WaitUntil([&] { return Asked(ManifestPath) > tries; });
    }
    ExpectToComeHomeOnce();
}

TEST_F(LoadingTest, LogsOutWhenSomethingFailsBehindTheLoad)
{
    // The broken address keeps the ending that Home() looks for, so the same entry is found again
    // when it is restored.
    const QString home = std::exchange(Home(), "qrc:/missing/HomeMenuTemplate.qml");
    OpenAgain("LoginMenu");
    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    EXPECT_FALSE(UserProfile::Current());
    EXPECT_NE(UserSession::Authorization(), "") << "whoever has registered would need a new code";
    // Has to be back before the notice is closed, because the next try begins then.
    Home() = home;
    CloseNotice();
    ExpectToComeHomeOnce();
}

TEST_F(LoadingTest, LeadsBackWhateverIsThrown)
{
    OpenAgain("LoginMenu");
    const auto broken = []() -> Task<bool> {
        throw std::length_error("nobody's exception");
        // Never reached, but it makes the lambda a coroutine, so that the exception ends up in the
        // task instead of leaving the call directly.
        co_return false;
    };
    // Swapped while the load is still running. It is a global, so it is put back before the next
    // try, which would fail again otherwise.
    const auto tutorial = std::exchange(TutorialFlags::TryStartTutorial, broken);
    WaitUntil([] { return Menu() == "WelcomeMenu"; });
    TutorialFlags::TryStartTutorial = tutorial;
    CloseNotice();
    ExpectToComeHomeOnce();
}

TEST_F(LoadingTest, ReturnsToABattleThatStillRunsOrHome)
{
    // The first question about a running battle fails, which leads to the notice. The plan below
    // answers the later ones.
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Error = "Who?"});
    const RawJson state(R"({"type": 2, "destAddr": "http://127.0.0.1:9/",
                            "matchId": "01234567-89ab-cdef-0123-456789abcdef"})");
    // The many repetitions keep the battle running for as long as the game asks. Joining it fails
    // all the same, and the player gets home by confirming the message.
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Times = 100, .Result = state});
    OpenAgain("LoginMenu");
    CloseNotice();
    WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    EXPECT_EQ(Dialog()->Title(), Translate("title_startmatch_exception"));
    Answer(DialogPopup::Confirm);
    WaitUntil([] { return Menu() == "HomeMenu"; });
    StepFor(5);
    EXPECT_EQ(Menu(), "HomeMenu");
}

TEST_F(LoadingTest, GoesNowhereOnceTheGameHasClosed)
{
    const auto reports = std::make_shared<AnalyticsRecorder>();
    Analytics::SetClient(reports);
    // The delay keeps the question about a running battle open for a while, so that an answer can
    // arrive after the game has closed.
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Times = 2, .DelayMilliseconds = 300});
    OpenAgain("LoginMenu");
    WaitUntil([&] { return reports->Lines().contains("event Startup:DownloadAssetBundlesFinished"); });
    StepFor(0.5);
    Open("");
    const auto channel = UserProfile::Current()->BattleMakerChannel;
    // Asks once more and waits for the answer, which gives an earlier one time to arrive. Had it
    // still opened a menu, the check below would see it.
    ResultOf(channel->GetCurrentState());
    EXPECT_FALSE(UIManager::Instance()->CurrentMenu());
}

}

#include "LoadingTests.moc"
