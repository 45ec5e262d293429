#include "GameWindow.h"

#include "DownloadedCodeBlocker.h"
#include "Exceptions.h"
#include "FrameProfiler.h"
#include "Frames.h"
#include "IdleDetector.h"
#include "Picture.h"
#include "Press.h"
#include "PrewarmedObjects.h"
#include "PrimaryPointer.h"
#include "Scene.h"
#include "SceneChange.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QQmlProperty>
#include <QScreen>
#include <QThread>

// Qt has no public API for the layout.
#include <private/qquickwindow_p.h>

#include <cmath>

namespace OlvexApp {

GameWindow::GameWindow(QQmlEngine& engine)
{
    engine.addImportPath(QStringLiteral("qrc:/qt/qml"));
    DownloadedCodeBlocker::Restrict(engine);
    QQmlEngine::setContextForObject(contentItem(), engine.rootContext());
    PrimaryPointer::Watch(this);

    // By default, Qt waits for 5 ms before each drawing.
    qputenv("QT_QPA_UPDATE_IDLE_TIME", "0");
    m_Clock.start();
    m_NextFrame.setSingleShot(true);
    m_NextFrame.setTimerType(Qt::PreciseTimer);
    connect(&m_NextFrame, &QTimer::timeout, this, &GameWindow::BeginFrame);
    connect(this, &QQuickWindow::afterAnimating, this, &GameWindow::PrepareDrawing);
    // A threaded renderer emits this on its own thread.
    connect(this, &QQuickWindow::frameSwapped, this, &GameWindow::EndFrame, Qt::QueuedConnection);

    m_Hiding.setSingleShot(true);
    m_Hiding.setInterval(std::chrono::seconds(1));
    m_Hiding.callOnTimeout(this, [this] {
        m_IsHidden = true;
        PauseUnlessSeen();
    });
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &GameWindow::PauseUnlessSeen);
    connect(this, &QWindow::windowStateChanged, this, &GameWindow::PauseUnlessSeen);
    connect(qGuiApp, &QGuiApplication::aboutToQuit, this, [this] { OnQuit.RaiseEach(); });
}

GameWindow::~GameWindow()
{
    // Destroying one object may destroy others.
    while (!contentItem()->childItems().isEmpty()) Destroy(contentItem()->childItems().first());
}

QQuickItem* GameWindow::OpenScene(const QUrl& file)
{
    // The scene has its size before its hooks run.
    const SceneChange change;
    QQuickItem* const scene = Instantiate(file, contentItem());
    const auto fill = [this, scene] { scene->setSize(size()); };
    connect(this, &QWindow::widthChanged, scene, fill);
    connect(this, &QWindow::heightChanged, scene, fill);
    fill();
    m_Scene = scene;
    return scene;
}

void GameWindow::SetAntiAliasing(bool enable)
{
    if (!m_Scene) return;
    QQmlProperty::write(m_Scene, QStringLiteral("layer.samples"), 2);
    QQmlProperty::write(m_Scene, QStringLiteral("layer.enabled"), enable);
}

void GameWindow::SavePicture(const QString& file)
{
    const QImage picture = grabWindow();
    // Grabbing may have used up changes that the screen hasn't shown yet.
    update();
    if (picture.save(file)) return;
    throw InvalidOperationException(QStringLiteral("The picture '%1' cannot be written.").arg(file));
}

bool GameWindow::event(QEvent* event)
{
    // Some lock screens crash, and never report that the player is back.
    const QEvent::Type type = event->type();
    if (type == QEvent::MouseButtonPress || type == QEvent::TouchBegin || type == QEvent::KeyPress)
        SetPlayerAway(false);
    return QQuickWindow::event(event);
}

void GameWindow::exposeEvent(QExposeEvent* event)
{
    QQuickWindow::exposeEvent(event);
    // Qt has drawn at once, but some drivers still do so in the old size.
    QMetaObject::invokeMethod(this, &QQuickWindow::update, Qt::QueuedConnection);
    if (!isExposed()) return m_Hiding.start();
    m_Hiding.stop();
    m_IsHidden = false;
    PauseUnlessSeen();
    ResumeFrames();
}

void GameWindow::SetPlayerAway(bool isAway)
{
    m_IsPlayerAway = isAway;
    PauseUnlessSeen();
}

void GameWindow::BringToFront()
{
    // Many desktops activate no window that lies on another workspace, but open it on the present one.
    if (m_IsHidden) hide();
    setWindowStates(windowStates() & ~Qt::WindowMinimized);
    // `show` would also shrink a maximised window.
    setVisible(true);
    raise();
    requestActivate();
}

void GameWindow::PauseUnlessSeen()
{
    const Qt::ApplicationState state = QGuiApplication::applicationState();
    const bool isPaused = m_IsPlayerAway || m_IsHidden || state == Qt::ApplicationSuspended ||
                          state == Qt::ApplicationHidden || windowStates().testFlag(Qt::WindowMinimized);
    if (std::exchange(m_IsPaused, isPaused) == isPaused) return;
    (isPaused ? OnPause : OnResume).RaiseEach();
    ResumeFrames();
}

void GameWindow::ResumeFrames()
{
    if (!m_IsDrawing && !m_NextFrame.isActive()) BeginFrame();
}

void GameWindow::BeginFrame()
{
    if (m_IsPaused || !isExposed()) return;
    Frames::Begin(FrameLength());
    m_IsDrawing = true;
    m_IsInPicture = !HasChanged();
    // Without `update`, Qt may skip the drawing, and then `frameSwapped` never comes.
    if (!m_IsInPicture) return update();
    FrameProfiler::EndUndrawnFrame();
    QMetaObject::invokeMethod(this, &GameWindow::EndFrame, Qt::QueuedConnection);
}

bool GameWindow::HasChanged() const
{
    const QQuickWindowPrivate* const inside = QQuickWindowPrivate::get(this);
    return inside->dirtyItemList || !inside->itemsToPolish.isEmpty();
}

void GameWindow::PrepareDrawing()
{
    SettleLayout();
    LoadAwaitedPictures();
    m_IsInPicture = true;
}

/// Objects that the layout has created, like the cells of a list, get their hooks before they are drawn. The
/// hooks may change the layout again. Qt draws the first picture before any frame has begun: then no hooks
/// run.
void GameWindow::SettleLayout()
{
    while (m_GameTime > 0 && Frames::CallStarts()) QQuickWindowPrivate::get(this)->polishItems();
}

void GameWindow::AwaitPictures(QQuickItem* screen)
{
    if (auto* const window = qobject_cast<GameWindow*>(screen->window()))
        window->m_Openings.push_back({screen, Frames::Time()});
}

static bool HasComingPicture(const QQuickItem* item)
{
    if (!item->isVisible()) return false;
    const auto* const picture = qobject_cast<const Picture*>(item);
    return (picture && picture->IsComing()) || std::ranges::any_of(item->childItems(), &HasComingPicture);
}

/// Holds up the drawing, whoever has begun it.
void GameWindow::LoadAwaitedPictures()
{
    constexpr double longest = 0.2;
    // What opens in the dark, and appears later, has had its time.
    std::erase_if(m_Openings, [](const Opening& one) { return Frames::Time() > one.Begin + longest; });
    const auto isSeen = [](const Opening& one) { return one.Screen && one.Screen->opacity() > 0; };
    const auto isIncomplete = [&](const Opening& one) { return isSeen(one) && HasComingPicture(one.Screen); };
    const double begin = Now(), end = begin + longest;
    while (std::ranges::any_of(m_Openings, isIncomplete) && Now() < end) {
        QThread::msleep(1);
        // Qt's pictures, and those that were prepared `InBackground`.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::User);
        QCoreApplication::sendPostedEvents(QCoreApplication::instance(), QEvent::MetaCall);
        QQuickWindowPrivate::get(this)->polishItems();
        SettleLayout();
        Press::IgnoreBlindTaps();
    }
    std::erase_if(m_Openings, isSeen);
    // The wait counts as time that the making of the screen has taken.
    m_SceneTime -= Now() - begin;
}

void GameWindow::EndFrame()
{
    if (!m_IsInPicture || !std::exchange(m_IsDrawing, false)) return;
    Frames::End();
    if (m_Scene) IdleDetector::CollectGarbage(*qmlEngine(m_Scene));
    PrewarmedObjects::PrewarmNext();
    SkipSceneChangeTime();
    m_SceneTime = SceneChange::TimeSpent();

    m_Due += DisplayInterval();
    const double wait = m_Due - Now();
    if (wait >= 0.001) return m_NextFrame.start(int(wait * 1000));
    // The display has done the waiting, or the frame was late.
    m_Due = Now();
    BeginFrame();
}

/// Making a screen and drawing it for the first time take longer than a frame. Game time stands still
/// meanwhile, or the screen's entrance would begin in its middle.
void GameWindow::SkipSceneChangeTime()
{
    if (SceneChange::TimeSpent() - m_SceneTime > DisplayInterval()) m_GameTime = Now();
}

/// In seconds. A multiple of the display's interval, or steady motion would look uneven.
double GameWindow::FrameLength()
{
    constexpr double longest = 0.1;
    SkipSceneChangeTime();
    const double now = Now();
    const double passed = now - m_GameTime;
    if (passed > longest) {
        m_GameTime = now;
        return longest;
    }
    const double interval = DisplayInterval();
    const double length = std::max(1.0, std::round(passed / interval)) * interval;
    m_GameTime += length;
    return length;
}

/// The time between two frames, in seconds. On displays of about 120 Hz and more, it spans several of the
/// display's own frames.
double GameWindow::DisplayInterval() const
{
    const double rate = std::max(1.0, screen()->refreshRate());
    return std::max(1.0, std::floor(rate / 60 + 0.1)) / rate;
}

}
