#include "App.h"

#include "APITrace.h"
#include "Device.h"
#include "Dispatcher.h"
#include "EventHub.h"
#include "Frames.h"
#include "IRemoteConfig.h"
#include "IUserProfile.h"
#include "KeepScreenOn.h"
#include "Scene.h"
#include "Timer.h"

#include <QGuiApplication>
#include <QQuickWindow>

#include <optional>

namespace OlvexApp {

/// Turns the frames and the system's notices into the events of `App`.
class App::UProxy : public Component
{
public:
    using Component::Component;

protected:
    void OnEnabled() override;

private:
    void OnUpdate() override;
    Routine TickEachSecond();
    void FollowState(Qt::ApplicationState state);
    void Quit();

    double m_LastUpdateTickTime = 0;
    bool m_IsPaused = false;
};

void App::UProxy::OnEnabled()
{
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &UProxy::FollowState);
    connect(qGuiApp, &QGuiApplication::aboutToQuit, this, &UProxy::Quit);
    m_LastUpdateTickTime = Frames::RealTime();
    StartRoutine(TickEachSecond());
}

// The handlers' own time is not part of the next frame's.
void App::UProxy::OnUpdate()
{
    App::OnUpdate.RaiseEach(Frames::RealTime() - m_LastUpdateTickTime);
    m_LastUpdateTickTime = Frames::RealTime();
}

Routine App::UProxy::TickEachSecond()
{
    for (;;) {
        const double gameTime = Frames::Time();
        const double realTime = Frames::RealTime();
        co_await FrameUntil(
            [=] { return Frames::Time() - gameTime >= 1 && Frames::RealTime() - realTime >= 1; });
        OnEachSecond.RaiseEach(int(Frames::RealTime() - realTime));
    }
}

void App::UProxy::FollowState(Qt::ApplicationState state)
{
    const bool isPaused = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
    if (std::exchange(m_IsPaused, isPaused) == isPaused) return;
    (isPaused ? OnPause : OnResume).RaiseEach();
}

void App::UProxy::Quit()
{
    OnQuit.RaiseEach();
    SetActive(this, false);
}

static Component* s_ProxyComponent = nullptr;
static std::vector<std::unique_ptr<IAutoload>> s_Services;
static std::optional<double> s_PauseTime;
static bool s_BackgroundActivityPause = false;

void App::Init(const AutoloadList& services)
{
    KeepScreenOn();
    OnUpdate.Add(&Timer::Update);
    OnUpdate.Add(&Dispatcher::Drain);
    s_ProxyComponent = AddComponent<UProxy>(new QQuickItem);
    s_Services = services.Start();

    // Behind the services: what they do when the player leaves is no part of the absence.
    OnPause.Add(&App::NotePauseTime);
    OnResume.Add(&App::LogoutAfterLongPause);
    EventHub<APITrace>::Subscribe(&App::OnStreamMessage);
}

Component* App::ProxyComponent() { return s_ProxyComponent; }
QQuickItem* App::HiddenProxy() { return s_ProxyComponent->parentItem(); }

void App::SignalStartingBackgroundActivity() { s_BackgroundActivityPause = true; }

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
    if (!s_PauseTime) return;
    const double pauseTime = *std::exchange(s_PauseTime, std::nullopt);
    const double threshold = std::exchange(s_BackgroundActivityPause, false)
                                 ? RemoteFloat(QStringLiteral("app-pause-threshold-iap"), 720)
                                 : RemoteFloat(QStringLiteral("app-pause-threshold"), 60);
    if (threshold < 0 || Frames::RealTime() <= pauseTime + threshold) return;
    if (IUserProfile::Current) IUserProfile::Current->Logout(ELogoutFlags::None);
}

QString App::UDID()
{
    static const QString identifier = Device::UniqueIdentifier();
    return identifier;
}

QSize App::ScreenSize()
{
    const QSize screen = Device::ScreenSize();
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

void App::ReleaseMemory()
{
    for (QWindow* const window : QGuiApplication::allWindows()) {
        if (auto* const quickWindow = qobject_cast<QQuickWindow*>(window)) quickWindow->releaseResources();
    }
}

void App::Terminate(int exitCode) { QCoreApplication::exit(exitCode); }

void App::OnStreamMessage(const APITrace& trace)
{
    if (!LogStreamMessages) return;
    const auto orEmpty = [](const QByteArray& json) { return json.isEmpty() ? QByteArray("[]") : json; };
    Log::Trace(QStringLiteral("[Stream:%1] (%2) %3\narg: %4\nres: %5")
                   .arg(trace.Channel, trace.Type, trace.Method,
                        QString::fromUtf8(orEmpty(trace.Arg.isEmpty() ? trace.Args : trace.Arg)),
                        QString::fromUtf8(orEmpty(trace.Result))));
}

}
