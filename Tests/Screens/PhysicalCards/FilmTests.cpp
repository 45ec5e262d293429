/*
 * Plays real videos from the local server in the video popup, and checks its buttons, time bar,
 * errors and effects on the rest of the game. The test film's brightness tells its time, so
 * SeenTime() can compare the picture on the screen with the time the player claims. Some tests use
 * a FilmReel without the popup, with slots that run in the thread which sends the signal, to meet
 * the moments between two pictures. Films take real time here, so most checks wait for a
 * condition.
 */
#include "Cards/OtherCards.h"
#include "Collection/Album/GalleryCardDetailsPopup.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Networking/RemoteAddress.h"
#include "PhysicalCards/Film/VideoPlayerPopup.h"
#include "PlayerTest.h"
#include "Sound/SoundManager.h"
#include "Texts/Localization.h"
#include "Touches.h"

#include <QThread>

using namespace testing;

namespace OlvexApp {

// OpenFilm() has to come before the helpers that use m_Popup or m_Film, which are null until then
// and belong to the popup opened last.
class FilmTest : public PlayerTest
{
protected:
    FilmTest()
    {
        // The window and its content get the same size, so points on items and points in a grabbed
        // picture agree.
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
        Serve("Clock.mp4");
    }

    // Small letters are used on the server, so "Clock.mp4" is asked for as "video/clock.mp4".
    void Serve(const QString& film)
    {
        QFile file(":/PhysicalCards/" + film);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        Server.PutMedia("video/" + film.toLower(), file.readAll());
    }
    // The reel reads the film from the test's resources, so no download can disturb the timing.
    static FilmReel::Owner MakeClock()
    {
        auto film = std::make_unique<QFile>(":/PhysicalCards/Clock.mp4");
        EXPECT_TRUE(film->open(QIODevice::ReadOnly));
        return FilmReel::Make(std::move(film), true);
    }
    void OpenFilm(const QString& url = "video/clock.mp4")
    {
        VideoPlayerPopup::Open(url);
        m_Popup = Popup<VideoPlayerPopup>();
        m_Film = m_Popup->property("videoPlayer").value<VideoPlayer*>();
    }
    // Waits until the film's time really moves, since the end of loading alone doesn't prove that
    // it plays.
    void OpenAndPlay(const QString& url = "video/clock.mp4")
    {
        OpenFilm(url);
        WaitUntil([this] { return !Is("loading") && m_Film->Time() > 0.1; });
    }
    bool Is(const char* state) const { return m_Popup->property(state).toBool(); }
    void Press(const char* button) { PlayerTest::Press(m_Popup, button); }
    // Runs a moment of game time first, so the text has followed the latest touch.
    QString ShownTime() const
    {
        StepFor(0.15);
        return m_Popup->property("time").toString();
    }

    /// The point of the time bar at this share of its width, from 0 to 1.
    QPointF OnBar(double share) const
    {
        const auto* const bar = m_Popup->property("timeBar").value<QQuickItem*>();
        return bar->mapToScene({share * bar->width(), bar->height() / 2});
    }
    // A tap on the bar is a press and a lift, so the film seeks at once. Returns when the new
    // place has been loaded.
    void MoveTo(double share)
    {
        m_Fingers.Tap(0, OnBar(share));
        WaitUntil([this] { return !Is("loading"); });
    }

    /// In seconds, as seen on the screen. The test's video lasts 20, and gets a little brighter each second.
    double SeenTime() const
    {
        // Brightness in a video has 219 steps, stretched to 255 on the screen. The film begins at
        // step 4 and gains 10 a second: grey 179 is step 153.7, which gives about 15 s.
        const QPointF middle = m_Film->mapToScene(m_Film->boundingRect().center());
        const int grey = qGray(StartedGame::Window().grabWindow().pixel(middle.toPoint()));
        return (grey * 219 / 255. - 4) / 10;
    }

    VideoPlayerPopup* m_Popup = nullptr;
    VideoPlayer* m_Film = nullptr;
    Touches m_Fingers{StartedGame::Window()};
};

TEST_F(FilmTest, IsBrightUpToTheEdgesOfAWideScreen)
{
    const QQuickItem* const shades = UIManager::Instance()->WideScreenCuts;
    OpenFilm();
    // The shades at the sides of a wide screen vanish while a film is open, and must return even
    // if the popup is closed along with all others.
    EXPECT_EQ(shades->opacity(), 0);
    UIManager::Instance()->ClearPopupStack();
    EXPECT_EQ(shades->opacity(), 1);
}

TEST_F(FilmTest, GoesOnWhereTheFingerIsLifted)
{
    // The bar has to follow the finger in both positions of the film.
    for (const bool isLying : {true, false}) {
        OpenFilm();
        m_Popup->setProperty("landscape", isLying);
        WaitUntil([this] { return !Is("loading") && m_Film->opacity() == 1; });
        m_Fingers.Press(0, OnBar(0.2));
        m_Fingers.Move(0, OnBar(0.755));
        // 0.755 of 20 s is 15.1 s, shown as 15 while the finger still rests on the bar.
        EXPECT_EQ(ShownTime(), "00:15");
        EXPECT_LT(m_Film->Time(), 10) << "The film goes on until the finger is lifted.";
        double seen = 0;
        // Measures in the very moment of arrival. Later the film would have played on, and the
        // picture would be brighter.
        m_Film->OnSeekCompleted.Add({m_Popup, [&] { seen = SeenTime(); }});
        m_Fingers.Lift(0, OnBar(0.755));
        EXPECT_TRUE(Is("loading"));
        WaitUntil([this] { return !Is("loading"); });
        EXPECT_NEAR(seen, 15, 0.3);
        EXPECT_FALSE(Is("paused"));
        m_Popup->Close();
    }
}

TEST_F(FilmTest, GoesToTheLastOfTwoPlaces)
{
    const FilmReel::Owner reel = MakeClock();
    // The player seeks again while the first place is drawn or, on a busy machine, just afterwards.
    std::atomic<int> pictures = 0, arrival = 0;
    // Called directly for each picture. The first one triggers another seek while it is still
    // being shown, and the pause gives the two seeks time to meet.
    const auto seekAgain = [&](const QImage&) {
        if (++pictures != 1) return;
        reel->MoveTo(15);
        QThread::msleep(50);
    };
    QObject::connect(reel.get(), &FilmReel::shown, reel.get(), seekAgain, Qt::DirectConnection);
    // Notes how many pictures had been shown on arrival. With a direct connection, no further
    // picture can slip in before the count is read.
    QObject::connect(
        reel.get(), &FilmReel::arrived, reel.get(), [&] { arrival = pictures.load(); }, Qt::DirectConnection);
    // This object belongs to the test's thread, so the slot runs there and not between two
    // pictures.
    QObject listener;
    QObject::connect(reel.get(), &FilmReel::prepared, &listener, [&] {
        reel->MoveTo(5);
        reel->SetPaused(true);
    });
    reel->Load();
    // An arrival with the first picture would be the place that was given up. One picture more
    // must have come.
    WaitUntil([&] { return arrival > 1; });
}

TEST_F(FilmTest, LeavesOutPicturesThatComeTooLate)
{
    const FilmReel::Owner reel = MakeClock();
    // The film has ten pictures a second, and this phone needs 0.3 s for each.
    const auto pictures = std::make_shared<std::atomic<int>>(0);
    // Holds its own share of the counter, so the counter lives as long as the connection does,
    // even though the reel is destroyed after the test's local variables.
    const auto draw = [pictures](const QImage&) {
        ++*pictures;
        QThread::msleep(300);
    };
    QObject::connect(reel.get(), &FilmReel::shown, reel.get(), draw, Qt::DirectConnection);
    QObject listener;
    QObject::connect(reel.get(), &FilmReel::prepared, &listener, [&] { reel->SetPaused(false); });
    double time = 0;
    QObject::connect(reel.get(), &FilmReel::progressed, &listener, [&](double now) { time = now; });
    // Loading begins after everything is connected, so no signal is missed.
    reel->Load();
    WaitUntil([&] { return time > 2; });
    // Two seconds have about twenty pictures, but at 0.3 s each some seven can be drawn. Fewer
    // than fifteen means that late ones were left out and the film kept its time.
    EXPECT_LT(*pictures, 15);
}

TEST_F(FilmTest, RestsAtItsEndAndBeginsAnew)
{
    OpenAndPlay();
    Press("PlayButton");
    EXPECT_TRUE(Is("paused"));
    Press("PlayButton");
    EXPECT_FALSE(Is("paused"));

    // 0.98 of 20 s is 19.6 s, so the film soon reaches its end by itself.
    MoveTo(0.98);
    WaitUntil([this] { return Is("paused"); });
    EXPECT_EQ(ShownTime(), "00:20");
    EXPECT_GT(SeenTime(), 19);
    Press("PlayButton");
    EXPECT_FALSE(Is("paused"));
    // More than 0.1 shows that it runs, and less than 5 that it began anew instead of staying at
    // its end.
    WaitUntil([this] { return m_Film->Time() > 0.1; });
    EXPECT_LT(m_Film->Time(), 5);

    Press("LoopButton");
    EXPECT_TRUE(Is("looping"));
    // With looping, the end leads back to the beginning without a pause.
    MoveTo(1);
    WaitUntil([this] { return m_Film->Time() > 0.1 && m_Film->Time() < 5; });
    EXPECT_FALSE(Is("paused"));
    Press("LoopButton");
    EXPECT_FALSE(Is("looping"));
}

TEST_F(FilmTest, PlaysWhateverItsMakersLeftOut)
{
    // It has one picture a second.
    Serve("Slides.mp4");
    OpenAndPlay("video/slides.mp4");
    // First forwards to 10.6 s, then back to 4.4 s. With one picture a second, the film can't hit
    // these places exactly, hence the tolerance of 1.5 s.
    for (const double share : {0.53, 0.22}) {
        MoveTo(share);
        EXPECT_NEAR(m_Film->Time(), 20 * share, 1.5);
    }
    m_Popup->Close();

    // The file doesn't say how long it is.
    Serve("Endless.webm");
    OpenAndPlay("video/endless.webm");
    // An unknown length is zero. The film must still appear and obey the pause button.
    EXPECT_EQ(m_Film->Length(), 0);
    WaitUntil([this] { return m_Film->opacity() == 1; });
    Press("PlayButton");
    EXPECT_TRUE(Is("paused"));
}

TEST_F(FilmTest, StandsStillWhileNobodySeesIt)
{
    OpenAndPlay();
    StartedGame::Window().OnPause.Raise();
    // Pictures already under way may still arrive just after the pause, so the time is noted a
    // little later.
    const QDeadlineTimer itsLastPictures(200);
    WaitUntil([&] { return itsLastPictures.hasExpired(); });
    const double time = m_Film->Time();
    const QDeadlineTimer away(600);
    WaitUntil([&] { return away.hasExpired(); });
    EXPECT_EQ(m_Film->Time(), time);
    // The player hasn't paused it, so the button keeps its state and the film goes on by itself
    // afterwards.
    EXPECT_FALSE(Is("paused"));
    StartedGame::Window().OnResume.Raise();
    WaitUntil([&] { return m_Film->Time() > time; });
}

TEST_F(FilmTest, NeverHoldsUpTheGame)
{
    // The server takes four seconds to answer, which the game must not notice.
    Server.Plan({.Path = "/media/video/clock.mp4", .Times = 9, .DelayMilliseconds = 4000});
    SoundManager::Instance()->PlayMusicSolo(2);
    QElapsedTimer clock;
    qint64 longest = 0;
    // Keeps the longest time between two calls. WaitUntil() calls it again and again, so a game
    // that stands still leaves a long gap.
    const auto note = [&] { longest = std::max(longest, clock.restart()); };
    OpenFilm();
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::NoMusic);
    clock.start();
    const QDeadlineTimer aWhile(1000);
    WaitUntil([&] { return note(), aWhile.hasExpired(); });
    // The back key doesn't close the film. The close button does.
    m_Popup->BackPressed();
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<VideoPlayerPopup>());
    Press("CloseButton");
    // The destruction is done at once, so time spent on ending the download would count in the
    // note below.
    DeleteTheDestroyed();
    note();
    // Without the video's thread, the game would wait four seconds. Busy machines need some time, too.
    EXPECT_LT(longest, 500);
    EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<VideoPlayerPopup>());
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::GeneralMusic);

    // The next video doesn't wait for this one.
    Server.ForgetPlans();
    clock.start();
    OpenAndPlay();
    // Less than the four seconds of the first download, so the new film can't have waited for it.
    EXPECT_LT(clock.elapsed(), 3000);
}

TEST_F(FilmTest, TellsWhenItCantBeShown)
{
    // A film that fails shows its message, and confirming it closes the popup as well, so none is
    // left open.
    const auto expectError = [this](const QString& url) {
        SCOPED_TRACE(url.toStdString());
        OpenFilm(url);
        EXPECT_TRUE(Dialog()->Text().startsWith(Translate("err_video_stream")));
        Answer(DialogPopup::Confirm);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    };
    // No address, a missing file, a file that isn't a film, and a port where nothing answers.
    for (const char* const url : {"", "video/none.mp4", "localization/fa.csv", "http://127.0.0.1:1/film.mp4"})
        expectError(url);

    // The connection breaks after a third of a longer video.
    const QString path = "/media/video/goal.mp4";
    Server.Plan({.Path = path, .Times = 2});
    Server.Plan({.Path = path, .Times = 99, .BreakAfter = 1000});
    expectError("video/goal.mp4");
}

TEST_F(FilmTest, IsOpenedFromACardAndByThePartner)
{
    const auto open = [](const std::shared_ptr<const Card>& card) {
        auto* const popup = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
        (void)popup->Init(card, true, false);
        return popup;
    };
    const auto filmButton = [](const QObject* card) {
        return card->property("videoButton").value<BaseButton*>();
    };
    // This card is made from its id alone. The player's own card with the same id has a film, as
    // the next step shows.
    EXPECT_FALSE(filmButton(open(std::make_shared<MultiCard>("X24A0111")))->isVisible()) << "it has no film";

    auto* const card = open(*m_Player->Cards().Find("X24A0111"));
    filmButton(card)->Press();
    EXPECT_TRUE(IsReported("Menu:Album:Video:Opened"));
    const auto isAsked = [this](const QString& film) {
        return !Server.Requests("/media/video/" + film).empty();
    };
    WaitUntil([&] { return isAsked("talk.mp4"); });
    StepFor(0.1);
    // The card in space is hidden while the film is open above it.
    EXPECT_FALSE(card->Card3DView()->isVisible());
    UIManager::Instance()->ClearPopupStack();

    // The popup's task isn't awaited, since the test goes on while the popup is open.
    FireAndForget(LinkFilimoPopup::Open());
    PlayerTest::Press(Popup<LinkFilimoPopup>(), "GuideButton");
    WaitUntil([&] { return isAsked("filimo_guide_linkAcc.mp4"); });
    Popup<VideoPlayerPopup>()->Close();
    // Closing the film leads back to the popup from which it was opened.
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<LinkFilimoPopup>());
}

}
