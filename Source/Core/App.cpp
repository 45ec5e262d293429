/*
 * Connects the window's events and the frame loop to the static events of `App`, and starts and
 * ends the services. `Init` creates a hidden item with a `UProxy`, whose frame updates drive the
 * timers, the dispatcher and the other listeners of `OnUpdate`. A pause stores its time, and the
 * next resume compares it with a limit to decide on a logout. `End` takes everything down in the
 * opposite order, after the application's windows are gone.
 */
#include "App.h"

#include "APITrace.h"
#include "Device.h"
#include "Dispatcher.h"
#include "EventHub.h"
#include "Frames.h"
#include "GameWindow.h"
#include "IRemoteConfig.h"
#include "IUserProfile.h"
#include "KeepScreenOn.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Timer.h"

#include <QCoreApplication>

#include <optional>

namespace OlvexApp {

/// Raises `App::OnUpdate` and `App::OnEachSecond`.
class App::UProxy : public Component
{
public:
    using Component::Component;

private:
    void OnUpdate() override;
    void TickFrame();
    void TickSecond();

    double m_LastUpdateTickTime = Frames::RealTime();
    double m_LastSecondTickTime = Frames::RealTime();
    // Game time at the last second tick. It is kept beside the real time because a tick needs
    // progress in both.
    double m_LastSecondGameTime = Frames::Time();
};

void App::UProxy::OnUpdate()
{
    TickFrame();
    TickSecond();
}

// The next tick is measured from the end of the handlers: the time that they take is not part of it.
void App::UProxy::TickFrame()
{
    // `RaiseEach` gets the real time since the previous handlers ended, so a long absence arrives
    // as one large step.
    App::OnUpdate.RaiseEach(Frames::RealTime() - m_LastUpdateTickTime);
    m_LastUpdateTickTime = Frames::RealTime();
}

void App::UProxy::TickSecond()
{
    const double seconds = Frames::RealTime() - m_LastSecondTickTime;
    // Both clocks must have moved on by a second. After 300 real seconds with only 0.4 seconds of
    // game time, the tick still waits.
    if (seconds < 1 || Frames::Time() - m_LastSecondGameTime < 1) return;
    // The fraction is cut off: after 2.7 seconds the handlers get 2, and the next measurement
    // starts from zero.
    OnEachSecond.RaiseEach(int(seconds));
    m_LastSecondTickTime = Frames::RealTime();
    m_LastSecondGameTime = Frames::Time();
}

// Becomes null by itself when the window is destroyed, hence the checks in the methods that use
// it.
static QPointer<GameWindow> s_Window;
static Component* s_ProxyComponent = nullptr;
static std::vector<std::unique_ptr<IAutoload>> s_Services;
// Set from a pause until the next resume, otherwise empty.
static std::optional<double> s_PauseTime;
static bool s_BackgroundActivityPause = false;

void App::Init(GameWindow& window, const AutoloadList& services)
{
    s_Window = &window;
    KeepScreenOn();
    // Runs in the destructor of the application object, when all windows and scenes are gone.
    qAddPostRoutine(&App::End);
    window.OnPause.Add([] { OnPause.RaiseEach(); });
    window.OnResume.Add([] { OnResume.RaiseEach(); });
    window.OnQuit.Add(&App::Quit);

    // These two are added before the services start, so they come ahead of any update handlers
    // that services add.
    OnUpdate.Add(&Timer::Update);
    OnUpdate.Add(&Dispatcher::Drain);
    // Must exist before the services start, since they may run routines on `ProxyComponent`. The
    // item has no parent, so `End` has to delete it.
    s_ProxyComponent = AddComponent<UProxy>(new QQuickItem);
    s_Services = services.Start();

    // After the services, whose own work at a pause doesn't count as absence.
    OnPause.Add(&App::NotePauseTime);
    OnResume.Add(&App::LogoutAfterLongPause);
    EventHub<APITrace>::Subscribe(&App::OnStreamMessage);
}

void App::Quit()
{
    // Comes before the proxy is disabled, so the handlers still find its routines in place.
    OnQuit.RaiseEach();
    // Its routines end here.
    SetActive(HiddenProxy(), false);
}

void App::End()
{
    // Services are then removed one by one from the back, so a service can still use those that
    // were made before it. The hidden item goes last, because `ProxyComponent` must stay valid
    // until then.
    Frames::AbandonWaits();
    while (!s_Services.empty()) s_Services.pop_back();
    delete HiddenProxy();
}

Component* App::ProxyComponent() { return s_ProxyComponent; }
QQuickItem* App::HiddenProxy() { return s_ProxyComponent->parentItem(); }

void App::SignalStartingBackgroundActivity() { s_BackgroundActivityPause = true; }

void App::AllowLongAbsences(const Component* window)
{
    // Set again at each pause, because a resume clears the flag. The handler belongs to `window`
    // and ends with it.
    OnPause.Add({window, [] { SignalStartingBackgroundActivity(); }});
}

void App::NotePauseTime() { s_PauseTime = Frames::RealTime(); }

static double RemoteFloat(const QString& key, double fallback)
{
    return IRemoteConfig::Current ? IRemoteConfig::Current->GetFloat(key, fallback) : fallback;
}

static QString RemoteString(const QString& key)
{
    return IRemoteConfig::Current ? IRemoteConfig::Current->GetString(key) : QString();
}

void App::LogoutAfterLongPause()
{
    // A resume without a noted pause has nothing to measure.
    if (!s_PauseTime) return;
    const double pauseTime = *std::exchange(s_PauseTime, std::nullopt);
    // Reading the flag also clears it, so a signal covers one absence only, even a short one.
    const double threshold = std::exchange(s_BackgroundActivityPause, false)
                                 ? RemoteFloat(QStringLiteral("app-pause-threshold-iap"), 720)
                                 : RemoteFloat(QStringLiteral("app-pause-threshold"), 60);
    // A negative threshold switches the logout off. With a pause at 100 and a threshold of 60, the
    // player is logged out on a return after 160; with the longer fallback of 720, after 820.
    if (threshold < 0 || Frames::RealTime() <= pauseTime + threshold) return;
    if (IUserProfile::Current) IUserProfile::Current->Logout(ELogoutFlags::None);
}

QString App::UDID()
{
    // The device is asked on the first call only; later calls return the stored value.
    static const QString identifier = Device::UniqueIdentifier();
    return identifier;
}

QSize App::ScreenSize()
{
    const QSize screen = Device::ScreenSize();
    // Fractions are cut off: a width of 1081 with a share of 0.5 gives 540.
    return QSize(int(screen.width() * ScreenArea.x()), int(screen.height() * ScreenArea.y()));
}

QString App::StorePageURL()
{
    switch (Device::Platform()) {
    case EPlatform::Android: return GetStorePageLink();
    case EPlatform::IOS: return RemoteString(QStringLiteral("link-storepage-ios"));
    case EPlatform::Desktop: break;
    }
    return QStringLiteral("");
}

QString App::GetStorePageLink() { return RemoteString(QStringLiteral("link-storepage-android-myket")); }

void App::BringToFront()
{
    if (s_Window) s_Window->BringToFront();
}

void App::SetAntiAliasing(bool enable)
{
    if (s_Window) s_Window->SetAntiAliasing(enable);
}

void App::ReleaseMemory()
{
    if (s_Window) s_Window->releaseResources();
}

void App::Terminate(int exitCode)
{
    // Newer versions of Qt raise `OnQuit` at once, in the middle of what the caller does.
    QMetaObject::invokeMethod(
        qApp, [=] { QCoreApplication::exit(exitCode); }, Qt::QueuedConnection);
}

void App::OnStreamMessage(const APITrace& trace)
{
    if (!GlobalData::Get().Debug.LogStreamMessages) return;
    const auto orEmpty = [](const QByteArray& json) { return json.isEmpty() ? QByteArray("[]") : json; };
    // All texts go into one `arg` call, which replaces the markers in a single pass. In chained
    // calls, a "%2" inside the JSON would be taken for a marker.
    Log::Trace(QStringLiteral("[Stream:%1] (%2) %3\narg: %4\nres: %5")
                   .arg(trace.Channel, trace.Type, trace.Method,
                        QString::fromUtf8(orEmpty(trace.Arg.isEmpty() ? trace.Args : trace.Arg)),
                        QString::fromUtf8(orEmpty(trace.Result))));
}

}
