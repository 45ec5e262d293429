/*
 * Runs the game with a simulated player, frame by frame, each a thirtieth of a second of game
 * time. A frame lets mishaps and the player act, then advances the game, checks the rules and
 * gives the server a moment to answer. Once the check of a new login is due, it takes the place of
 * the mishaps, the player and the regular look at the rules. A rule that is broken still ends the
 * life. Several parts refer to each other, so the constructor creates them in a fixed order.
 */
#include "Life.h"

#include "Account/UserSession.h"
#include "Console/LateFrames.h"
#include "CredentialFile.h"
#include "Diary.h"
#include "Game.h"
#include "LiveObjects.h"
#include "PrewarmedObjects.h"
#include "Random.h"
#include "Scene.h"

#include <QCoreApplication>
#include <QQmlComponent>
#include <QThread>

#include <private/qquickwindow_p.h>

namespace OlvexApp {

static void NoteIfLate(const FrameCost& frame)
{
    if (const QString name = LateFrames::NameOf(frame); !name.isEmpty()) Diary::Note("  Late: " + name);
}

Life::Life(QQmlEngine& engine, ServerControl& server, quint32 seed, double seconds, const QString& picture)
    : m_Random(seed),
      m_Server(server),
      m_Length(seconds),
      m_PictureFile(picture),
      m_Window(engine),
      m_Profiler(engine, &NoteIfLate)
{
    static constexpr QSize Phones[] = {{1080, 1920}, {960, 2133}, {1600, 2000}};
    m_Window.resize(Phones[m_Random.bounded(int(std::size(Phones)))]);
    m_Window.contentItem()->setSize(m_Window.size());
    SharedRandom().seed(seed);
    Game::StartServices(m_Window);

    server.PlayShortMatches(m_Random.bounded(1, 5));
    m_Clocks.emplace(server);
    m_Mishaps.emplace(m_Window, server, *m_Clocks, m_Random);
    m_FuzzedValues.emplace(server, seed);
    m_Rules.emplace(m_Window, server, *m_Mishaps);
    m_Player.emplace(m_Window, server, *m_Rules, m_Random);
    m_Desktop.emplace(m_Window, m_Random);

    // Static, so that it still exists if the load, which nobody waits for here, goes on after the
    // constructor.
    static CredentialFile credentials;
    FireAndForget(UserSession::LoadAuthorization(credentials));
    // Leaves out the opening video, which takes real time.
    QQmlComponent scene(&engine);
    scene.setData("import Olvex.App\nGameScene { startMenu: 'BootMenu' }", {});
    m_Scene = Instantiate(&scene, m_Window.contentItem());
    NextFrame();
}

Life::~Life() { Destroy(m_Scene); }

void Life::NextFrame() { QMetaObject::invokeMethod(this, &Life::Frame, Qt::QueuedConnection); }

void Life::Frame()
{
    // Ends the span that began at the end of the last frame and covered the events in between.
    m_Work.reset();
    constexpr double length = 1. / 30;
    m_Clocks->Synchronize();
    if (!m_NewLoginCheck) {
        m_Mishaps->Update();
        m_FuzzedValues->Update();
        m_Desktop->Update();
        m_Player->Play();
    }
    m_Work.emplace();
    Frames::Begin(length);
    // Lays out the screen as before each drawing.
    do {
        QQuickWindowPrivate::get(&m_Window)->polishItems();
    } while (Frames::CallStarts());
    Frames::End();
    PrewarmedObjects::PrewarmNext();
    m_Work.reset();
    m_Profiler.EndFrame();
    // Thirty frames are one second of game time.
    if (Frames::Count() % 30 == 0) CollectGarbage();
    if (!m_NewLoginCheck) m_Rules->Check();

    if (!m_Rules->Broken().isNull()) return EndWith(EEnd::RuleBroken, m_Rules->Broken());
    if (!m_NewLoginCheck && NewLoginCheck::IsDue(m_Length)) {
        m_Mishaps->End();
        m_NewLoginCheck.emplace(m_Server, *m_Rules);
    }
    // IsOver() may itself have found a broken rule. Then the life doesn't count as finished, and
    // the next frame ends it above.
    if (m_NewLoginCheck && m_NewLoginCheck->IsOver() && m_Rules->Broken().isNull())
        return EndWith(EEnd::Finished);
    WaitForServer();
    m_Work.emplace();
    NextFrame();
}

/// Collects much more often than the game does. So an object that the game needs but doesn't hold is missed
/// at once.
void Life::CollectGarbage()
{
    qmlEngine(m_Scene)->collectGarbage();
    // Ends the measurement here, so that no frame of the game includes this time.
    m_Profiler.EndFrame();
}

/// Game time runs much faster than the server's answers, which would come late without this.
void Life::WaitForServer() const
{
    constexpr int shortest = 1, longest = 4;
    const bool isAwaited = LiveObjects::IsAnswerAwaited();
    const QDeadlineTimer patience(isAwaited ? longest : shortest, Qt::PreciseTimer);
    // Leaves early as soon as the state changes, in either direction. Frame() asks for the next
    // frame only afterwards, so the events handled here can't start a frame within a frame.
    while (!patience.hasExpired() && isAwaited == LiveObjects::IsAnswerAwaited()) {
        QThread::usleep(100);
        const FrameProfiler::Work work;
        QCoreApplication::processEvents();
    }
}

void Life::EndWith(EEnd end, const QString& fault)
{
    m_End = end;
    if (end == EEnd::RuleBroken) {
        Diary::Note("BROKEN: " + fault);
        m_Window.SavePicture(m_PictureFile);
    }
    QCoreApplication::exit();
}

}
