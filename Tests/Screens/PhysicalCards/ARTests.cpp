/*
 * Drives the AR viewer through the running game and checks what the player would see, hear or find
 * saved. Show() holds a card's back up to the camera and steps the game until the viewer reports
 * that card, and the tests then read the overlay's properties and items. Opening, closing, pausing
 * and logging out are tried halfway as well as when finished, so many steps depend on how much
 * game time has passed before them. Further fixtures swap the shared ARSession::Current for one
 * whose state the test sets, and turn a billboard without any camera.
 */
#include "ARTest.h"
#include "ApplicationPaths.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Collection/Album/GalleryCardDetailsPopup.h"
#include "Collection/Album/GalleryMenu.h"
#include "LogLines.h"
#include "PhysicalCards/AR/ARBillboard.h"
#include "PhysicalCards/AR/ARSupportChecker.h"
#include "Resources/ResourceManager.h"
#include "Scanning/CardTracker.h"
#include "Scanning/QRCode.h"
#include "Sound/SoundManager.h"
#include "Widgets/RemotePicture.h"

#include <QDir>
#include <QKeyEvent>

using namespace testing;

namespace OlvexApp {

/// Tests the AR viewer, which the player has opened from the album.
class ARViewerTest : public ARTest
{
protected:
    // With an empty picture there is no code to read, so no test begins with a card in view.
    // Show() later replaces it.
    ARViewerTest() { Hold({}); }

    /// Plans a catalogue of one footballer and one coach, whose scores the test knows.
    void PlanScores()
    {
        // The eight values are filled in by one call of arg(), so a name that happens to contain
        // "%2" isn't taken for a placeholder. The coach's strategy stands before the motivation
        // here, but the viewer shows them the other way round.
        const QString body =
            QStringLiteral(R"({"players":[{"id":"%1","name":"%2","post":"Forward","flag":"%3","club":"%4",)"
                           R"("scores":{"attack":71,"defense":64,"control":80,"overall":74}}],)"
                           R"("coaches":[{"id":"%5","name":"%6","flag":"%7","club":"%8",)"
                           R"("scores":{"leadership":81,"strategy":62,"motivation":93,"overall":79}}],)"
                           R"("journals":[],"staffs":[],"stadiums":[],"referees":[],"boosters":[]})");
        const auto player = First<PlayerCard>();
        const auto coach = First<CoachCard>();
        // Both answers are planned before the login below, so that requests made while the user
        // loads already get them.
        Server.Plan({.Path = "/api/v1/server/patch-notes", .Body = R"({"patchNo":77,"changes":""})"});
        Server.Plan({.Path = "/api/v1/cards/info",
                     .Body = body.arg(player->Id, player->Name, player->Flag, player->Club, coach->Id,
                                      coach->Name, coach->Flag, coach->Club)});
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        GameTest::Open("HomeMenu");
    }

    // Goes the player's way: album, AR button, cover, viewer. PlayUntil() waits for the viewer
    // itself, since the time the cover takes isn't fixed here.
    void OpenFromAlbum()
    {
        GalleryMenu* const album = GalleryMenu::Open(false);
        StepFor(2);
        Tap(FindByName(album, u"AR"));
        // The back key does nothing while the cover is shown.
        PressBackKey();
        PlayUntil(&IsOpen);
        StepFor(1);
    }
    // Returns when the viewer has recognised this very card. The id is compared because
    // IsCardSeen() may still be true for the card that was held up before. The second afterwards
    // gives the overlay time to follow.
    void Show(const Card& card, const CardShot& shot = {})
    {
        Hold(Back(card), shot);
        PlayUntil([&] { return IsCardSeen() && Viewer()->LastScannedCard()->Id == card.Id; });
        StepFor(1);
    }
    // Empty if the property holds no list of whole numbers, so that a comparison fails instead of
    // crashing.
    static QList<int> Scores() { return Overlay()->property("scores").value<QList<int>>(); }
    /// In the order of the scores.
    static std::vector<float> Bars(const QQuickItem* below = Overlay())
    {
        // An item with a tint counts as a bar, and the search doesn't go below it. Other items are
        // searched depth first in the order of their children, which gives the bars their order.
        if (below->property("tint").isValid()) return {below->property("value").toFloat()};
        std::vector<float> bars;
        for (const QQuickItem* const child : below->childItems())
            for (const float bar : Bars(child)) bars.push_back(bar);
        return bars;
    }
    // Takes the name of the overlay's property that holds the address, such as "flag", not the
    // address itself. Returns null while no picture below the overlay shows that address.
    static RemotePicture* Picture(const char* address)
    {
        return FindPicture(Overlay(), Overlay()->property(address).toString());
    }
    // Searches depth first and returns the first match, beginning with the given item itself, or
    // null.
    static RemotePicture* FindPicture(QQuickItem* below, const QString& address)
    {
        auto* const picture = qobject_cast<RemotePicture*>(below);
        if (picture && picture->Address() == address) return picture;
        for (QQuickItem* const child : below->childItems())
            if (RemotePicture* const found = FindPicture(child, address)) return found;
        return nullptr;
    }
    static bool HasPictures()
    {
        // A picture counts when the overlay names its address, an item shows that address and the
        // resource has loaded. Checking the item alone would pass while the picture is still on
        // its way.
        for (const char* const name : {"figure", "flag", "club"}) {
            const QString address = Overlay()->property(name).toString();
            const auto resource = ResourceManager::Instance()->TryGetResource(address);
            if (address.isEmpty() || !Picture(name) || !resource ||
                resource->State() != EResourceState::Ready)
                return false;
        }
        return true;
    }
    // Returns the index of the active environment, or -1 if none is active. A second active one
    // fails the test through the expectation in the loop, where shown would no longer be -1.
    static int Environment()
    {
        int shown = -1;
        const QQmlListReference environments(Overlay(), "environments");
        for (int i = 0; i < environments.count(); ++i) {
            if (!IsActiveSelf(qobject_cast<QQuickItem*>(environments.at(i)))) continue;
            EXPECT_EQ(shown, -1);
            shown = i;
        }
        return shown;
    }
    // The cover can outlast the viewer, so tests that wait for a complete closing ask for both.
    static bool HasCover() { return FindComponent<TransitionScreen>(UIManager::Instance()->OverlayRoot); }
    // Deletes the token too, so the player doesn't stay logged in. The second that follows lets
    // the game begin to react.
    void LogOut()
    {
        m_Player->Logout(ELogoutFlags::DeleteToken);
        StepFor(1);
    }
    // Sends the press and the release straight to the window, as a short touch of the key would,
    // and then runs a moment of game time for the reaction.
    static void PressBackKey()
    {
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent key(type, Qt::Key_Back, Qt::NoModifier);
            QCoreApplication::sendEvent(&StartedGame::Window(), &key);
        }
        StepFor(0.05);
    }
};

// Compares two kinds of card one after the other, so the second also shows that nothing is left
// over from the first.
TEST_F(ARViewerTest, TellsHowGoodACardIs)
{
    PlanScores();
    OpenFromAlbum();
    EXPECT_TRUE(IsReported("Menu:Album:AR Button"));
    // The music is silent while the viewer is open and comes back when it is closed, as checked at
    // the end.
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::NoMusic);

    Show(*First<PlayerCard>());
    EXPECT_EQ(Scores(), (QList{71, 64, 80, 74}));
    // The bars hold the scores as shares of one hundred, so 71 becomes 0.71.
    EXPECT_THAT(Bars(), ElementsAre(0.71f, 0.64f, 0.8f, 0.74f));
    EXPECT_EQ(Overlay()->property("labels").toStringList().join(' '),
              "lbl_attack lbl_defense lbl_control lbl_overall");
    EXPECT_EQ(Overlay()->property("name").toString(), First<PlayerCard>()->Name);
    PlayUntil(&HasPictures);

    Show(*First<CoachCard>());
    // The server's order is leadership 81, strategy 62, motivation 93. The viewer puts motivation
    // second, and the labels below have to follow the same order, or the numbers would stand under
    // wrong names.
    EXPECT_EQ(Scores(), (QList{81, 93, 62, 79}));
    EXPECT_EQ(Overlay()->property("labels").toStringList().join(' '),
              "lbl_leadership lbl_motivation lbl_strategy lbl_overall");

    TapPart("CloseButton");
    // The album is checked after the cover has gone too, because the closing isn't over before
    // that.
    PlayUntil([] { return !IsOpen() && !HasCover(); });
    EXPECT_EQ(Menu(), "GalleryMenu");
    EXPECT_FALSE(ARSession::Current->IsRunning());
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::GeneralMusic);
    // The viewer forgets its card on closing, so the next visit doesn't begin with an old one.
    EXPECT_EQ(Viewer()->LastScannedCard(), nullptr);
}

/// The announcer's last recording, from the log.
static QString s_Voice;

// Stands in for Qt's message handler while it is installed, so other lines are dropped during that
// time. The recording's address is the last word of its line.
static void Listen(QtMsgType, const QMessageLogContext&, const QString& line)
{
    if (line.contains("Playing Voice")) s_Voice = line.section(' ', -1);
}

TEST_F(ARViewerTest, IsTouchedWhereItIsSeen)
{
    // The download is finished before the viewer opens, so it can't overlap with the touches
    // below.
    AssetBundleDownloadProgressReporter sounds;
    ResultOf(sounds.HandleDownload({}));
    OpenViewer();
    const auto card = First<PlayerCard>();
    // The card is tilted and off the centre, so the buttons on it are seen in perspective. A tap
    // that ignored this would miss them.
    Show(*card, {.Middle = {0, 2, 22}, .Angles = {-30, 0, 0}});
    // The environments take turns and begin again after the last: from 0 to 1, 2 and back to 0.
    for (const int next : {1, 2, 0}) {
        Tap(Overlay()->property("changeEnvButton").value<QQuickItem*>());
        EXPECT_EQ(Environment(), next);
    }
    // Qt returns the handler that was in use, and it is put back as soon as the recording is
    // known, so that later lines reach the log again.
    const QtMessageHandler log = qInstallMessageHandler(&Listen);
    Tap(Overlay()->property("soundButton").value<QQuickItem*>());
    PlayUntil([&] { return s_Voice == "audio/voice/" + card->Id + ".ogg"; });
    qInstallMessageHandler(log);

    // Friends get a picture without buttons.
    SetActive(Part("ui"), false);
    EXPECT_FALSE(Overlay()->property("soundButton").value<QQuickItem*>()->isVisible());
}

TEST_F(ARViewerTest, KeepsTheNewCardsOwnPictures)
{
    OpenViewer();
    const auto first = First<PlayerCard>();
    const auto second = First<PlayerCard>(1);
    // The first card's figure arrives two seconds late, when the second card may already be in
    // view. It must not replace the second card's figure.
    Server.Plan({.Path = "/media/" + first->FigureImageAddr(), .DelayMilliseconds = 2000});
    Show(*first);
    Show(*second);
    PlayUntil(&HasPictures);
    // Longer than the planned delay, so the late picture has arrived by now.
    StepFor(3);
    EXPECT_EQ(Overlay()->property("figure").toString(), second->FigureImageAddr());
    EXPECT_TRUE(HasPictures());

    Hold({});
    // Reads the camera's latest picture directly, because the viewer itself still reports the card
    // for a while after it has gone.
    const auto isHidden = [] { return !QRCode::Read(CardTracker::Grey(ARSession::Current->Seen().Picture)); };
    // Keeps the loop from running forever if the card stays readable.
    const QDeadlineTimer patience(30'000);
    while (!isHidden() && !patience.hasExpired()) {
        // Steps of no length let new camera pictures in without spending game time. Otherwise the
        // viewer's patience could run out before the check below.
        Frames::Step(0);
        QCoreApplication::processEvents();
    }
    Frames::Step(0);
    EXPECT_TRUE(IsCardSeen()) << "it may be a hand that passes";
    PlayUntil([] { return !IsCardSeen(); });
    // The pictures are released some time after the card has gone, not at once. Showing the card
    // again then proves that they can be loaded anew.
    StepFor(2);
    EXPECT_FALSE(ResourceManager::Instance()->TryGetResource(second->FigureImageAddr())) << "nobody sees it";
    Show(*second);
    PlayUntil(&HasPictures);
}

TEST_F(ARViewerTest, TakesSelfiesWithTheLastCard)
{
    OpenViewer();
    const auto card = First<PlayerCard>();
    Show(*card);
    // A plain picture, which is saved quickly.
    QImage wall(CardShot::Size, QImage::Format_RGB32);
    wall.fill(Qt::lightGray);
    m_Camera.Replace(wall);
    const auto isSelfie = [] { return Viewer()->Mode() == ARRoot::EMode::Selfie; };
    TapPart("SwitchButton");
    // The second tap comes while the first switch is still under way and must be ignored. If it
    // counted, the viewer would be back at scanning.
    TapPart("SwitchButton");
    StepFor(1);
    EXPECT_TRUE(isSelfie()) << "two quick taps are one switch";
    auto* const figure = qobject_cast<RemotePicture*>(Part("selfieFigure"));
    EXPECT_EQ(figure->Address(), card->FigureImageAddr());
    // Both the figure and the mirrored camera picture must be there before the window is grabbed,
    // or the comparison would use an unfinished scene.
    PlayUntil([&] { return !figure->IsLoading() && Viewer()->property("isMirror").toBool(); });
    EXPECT_FALSE(IsCardSeen());

    const QString file = QDir(ApplicationPaths::Data()).filePath("share_img.png");
    // Two points are compared: one on the camera button and one on the figure, in the middle of
    // its width and at 80% of its height.
    const QPoint shutter = Part("CameraButton")->mapToScene({100, 40}).toPoint();
    const QPoint chest = figure->mapToScene({figure->width() / 2, 0.8 * figure->height()}).toPoint();
    // Grabbed before the tap, while the buttons are still visible. The shared picture must have
    // the same colour on the figure and another one where the button was.
    const QImage before = StartedGame::Window().grabWindow();
    TapPart("CameraButton");
    Answer(DialogPopup::Ok);
    const QImage shared(file);
    EXPECT_EQ(shared.pixelColor(chest), before.pixelColor(chest));
    EXPECT_NE(shared.pixelColor(shutter), before.pixelColor(shutter));
    // The buttons are hidden for the picture, so they have to be back afterwards.
    EXPECT_TRUE(Part("ui")->isVisible());

    // If the viewer is closed while it switches back, it scans cards when it is opened again.
    TapPart("SwitchButton");
    // Comes right after the tap, so the viewer is closed before the switch is finished.
    PressBackKey();
    PlayUntil([] { return !IsOpen() && !HasCover(); });
    OpenViewer();
    EXPECT_FALSE(isSelfie());
    EXPECT_FALSE(figure->isVisible());
    Show(*card);
}

// Covers the second way into the viewer, pauses at awkward moments and a camera that stops giving
// pictures.
TEST_F(ARViewerTest, IsOpenedFromACardAndClosedWithoutACamera)
{
    const auto card = First<PlayerCard>();
    auto* const details = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
    const auto closed = details->Init(card, true, false);
    StepFor(1);
    Tap(details->property("arButton").value<QQuickItem*>());
    // The tap ends the popup's task, so whoever waits for the card's details isn't left waiting.
    EXPECT_TRUE(closed.IsDone());
    EXPECT_TRUE(IsReported("Menu:Album:ThumbnailClicked:AR Button"));
    StepFor(1);
    // The app is paused and resumed while the viewer is still opening. The opening must survive
    // this, and the card must be recognised afterwards.
    StartedGame::Window().OnPause.Raise();
    StartedGame::Window().OnResume.Raise();
    PlayUntil(&IsOpen);
    Show(*card);

    // The camera is off while the app is paused.
    StartedGame::Window().OnPause.Raise();
    EXPECT_FALSE(ARSession::Current->IsRunning());
    StartedGame::Window().OnResume.Raise();
    EXPECT_TRUE(ARSession::Current->IsRunning());
    Show(*card);

    // Looks at one point near the left edge, where the camera's picture is seen beside the card.
    const auto table = [] { return StartedGame::Window().grabWindow().pixelColor(20, 1600); };
    const QColor wood = table();
    m_Camera.Clear();
    StepFor(2);
    EXPECT_EQ(table(), wood) << "the last picture stays";
    TapPart("CloseButton");
    PlayUntil([] { return !IsOpen() && !HasCover(); });
    OpenViewer();
    EXPECT_NE(table(), wood) << "but not until the next visit";
}

// A logout may come at any moment of opening or closing, and must lead to the welcome menu each
// time, with nothing left over.
TEST_F(ARViewerTest, EndsWithTheLogin)
{
    const auto logIn = [this] {
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        GameTest::Open("HomeMenu");
    };
    // Waits six seconds before looking, so that an opening or closing that carries on after the
    // logout would show up.
    const auto expectWelcome = [] {
        StepFor(6);
        EXPECT_FALSE(IsOpen());
        EXPECT_FALSE(HasCover());
        EXPECT_EQ(Menu(), "WelcomeMenu");
        EXPECT_FALSE(ARSession::Current->IsRunning());
        EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
    };
    ARRoot::Open();
    // The opening isn't awaited, so the logout can come in the middle of it.
    StepFor(2);
    LogOut();
    expectWelcome();

    logIn();
    OpenViewer();
    int closed = 0;
    // Counts the closings that are reported. The logout comes half a second after CloseAR() and
    // cuts the closing short, so the count must stay zero.
    ARRoot::OnClose.Add({Viewer(), [&] { ++closed; }});
    Viewer()->CloseAR();
    StepFor(0.5);
    LogOut();
    expectWelcome();
    EXPECT_EQ(closed, 0);

    logIn();
    OpenViewer();
    // After two interrupted visits, a normal one must stay open. A leftover from the earlier
    // logouts would have closed it by then.
    StepFor(6);
    EXPECT_TRUE(IsOpen());
    const LogLines log;
    // A second opening is refused with a line in the log.
    ARRoot::Open();
    EXPECT_TRUE(log.Get().join('\n').contains("ARRoot is already active"));
}

// What the device can do

/// A phone with an AR service of its own.
struct StandInSession : ARSession
{
    // The test sets the state through Now, and nothing here changes it by itself.
    EState State() const override { return Now; }
    // The answer never comes by itself: the state stays at checking until the test sets another
    // one.
    void CheckAvailability() override { Now = EState::CheckingAvailability; }
    void Install() override { Now = EState::Installing; }
    void Run(EFacing) override {}
    void Stop() override {}
    bool IsRunning() const override { return false; }
    void Learn(const QString&) override {}
    QImage AcquireCameraImage() override { return {}; }
    void Track(const QPolygonF&) override {}
    const View& Seen() const override { return m_View; }

    EState Now{};
    View m_View;
};

// ARSession::Current is shared by the whole program, so each test gets a service of its own and
// gives the real session back.
class ARSupportTest : public PlayerTest
{
protected:
    ~ARSupportTest() override { ARSession::Current = m_Own; }

    const std::shared_ptr<ARSession> m_Own = ARSession::Current;
    const std::shared_ptr<StandInSession> m_Service = std::make_shared<StandInSession>();
};

TEST_F(ARSupportTest, SaysWhatIsMissing)
{
    using enum ARSession::EState;
    ARSession::Current = m_Service;
    int opened = 0;
    // Sets the state first, because CallIfSupported() decides by the state it finds. The counter
    // tells how many callers were let through.
    const auto ask = [&](ARSession::EState state) {
        m_Service->Now = state;
        ARSupportChecker::CallIfSupported([&] { ++opened; });
    };
    // NeedsInstall has to be the last: agreeing to it starts the installation, and the next round
    // would overwrite the state that is checked after the loop.
    const std::pair<ARSession::EState, const char*> refusals[]{{Unsupported, "ar_not_supported_title"},
                                                               {Installing, "ar_installing_title"},
                                                               {NeedsInstall, "ar_needs_install_title"}};
    for (const auto& [state, title] : refusals) {
        ask(state);
        EXPECT_EQ(Dialog()->Title(), Translate(title));
        Answer(DialogPopup::Yes);
    }
    EXPECT_EQ(m_Service->Now, Installing) << "as the player wished";
    EXPECT_EQ(opened, 0);
    // These three states let the caller through at once, which brings the counter from 0 to 3.
    for (const auto state : {Ready, SessionInitializing, SessionTracking}) ask(state);
    EXPECT_EQ(opened, 3);

    // While the answer isn't known, only the last caller is remembered.
    for (int i = 0; i < 2; ++i) ask(i ? CheckingAvailability : None);
    // No answer has come yet, so neither caller has been let through.
    StepFor(0.5);
    EXPECT_EQ(opened, 3);
    m_Service->Now = Ready;
    StepFor(0.1);
    // One more, not two: the second caller has taken the first one's place.
    EXPECT_EQ(opened, 4);
}

// The path leads to no camera, so the viewer refuses to open with the same title as on an
// unsupported phone. The variable is removed again for the tests that follow.
TEST_F(ARSupportTest, NeedsACamera)
{
    qputenv("OLVEX_CAMERA", "/nowhere");
    ARRoot::TryOpenWithPermission();
    EXPECT_EQ(Dialog()->Title(), Translate("ar_not_supported_title"));
    qunsetenv("OLVEX_CAMERA");
}

TEST(ARBillboardTest, LooksAtItsTarget)
{
    struct Case
    {
        ARBillboard::EMode Mode;
        QVector3D Ahead;
        QVector3D Up;
    };
    // Its distance from the origin is 13, as 9 + 16 + 144 = 169.
    const QVector3D target(3, 4, 12);
    const HandClock clock;
    // Horizontal leaves out the height and Vertical the sideways part. For Both, up is the world's
    // up without its share along the view: (0, 1, 0) - 4/169 * (3, 4, 12), which is (-12, 153,
    // -48) / 169.
    for (const auto& [mode, ahead, up] : {Case{ARBillboard::Horizontal, {3, 0, 12}, {0, 1, 0}},
                                          Case{ARBillboard::Vertical, {0, 4, 12}, {1, 0, 0}},
                                          Case{ARBillboard::Both, {3, 4, 12}, {-12, 153, -48}}}) {
        // The billboard is given pointers to these two, so they must live as long as it is
        // stepped.
        Place object, lens;
        lens.SetPosition(target);
        QQuickItem scene;
        auto* const billboard = AddComponent<ARBillboard>(&scene);
        billboard->setProperty("place", QVariant::fromValue(&object));
        billboard->setProperty("target", QVariant::fromValue(&lens));
        billboard->setProperty("mode", mode);
        Frames::Step(0.1);
        const auto look = [&](const QVector3D& axis) { return object.Rotation().rotatedVector(axis); };
        EXPECT_LT((look({0, 0, 1}) - ahead.normalized()).length(), 0.01f);
        EXPECT_LT((look({0, 1, 0}) - up.normalized()).length(), 0.01f);
        // Now the target is where the object is, and the direction has no length. The billboard
        // keeps its last rotation instead of normalising a zero vector.
        lens.SetPosition({});
        Frames::Step(0.1);
        EXPECT_LT((look({0, 0, 1}) - ahead.normalized()).length(), 0.01f) << "there is no way to itself";
        Destroy(billboard);
    }
}

}
