/*
 * Talks to the desktop over D-Bus. On the session bus, a name claimed for the data folder keeps a
 * second game from starting on the same data, and signals tell when the screen is locked. On the
 * system bus, the login service announces sleep and grants a delay. Lock and sleep are kept as two
 * flags, which together decide whether the window treats the player as away.
 */
#include "DesktopSession.h"

#include "ApplicationPaths.h"
#include "Device.h"
#include "GameWindow.h"
#include "HashUtil.h"

#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDir>
#include <QGuiApplication>

namespace OlvexApp {

static const QString SleepService = QStringLiteral("org.freedesktop.login1");
static const QString SleepPath = QStringLiteral("/org/freedesktop/login1");
static const QString SleepInterface = QStringLiteral("org.freedesktop.login1.Manager");

/// The desktop forgets the wish as soon as its connection ends, even when the game is killed.
static void KeepScreenAwake(bool isAwake)
{
    // The wish has a connection of its own, so closing that one withdraws it. The shared session
    // bus stays open, and the cookie that `Inhibit` returns needn't be kept.
    const QString connection = QStringLiteral("KeepScreenAwake");
    if (!isAwake) return QDBusConnection::disconnectFromBus(connection);
    const QString service = QStringLiteral("org.freedesktop.ScreenSaver");
    QDBusMessage call = QDBusMessage::createMethodCall(
        service, QStringLiteral("/org/freedesktop/ScreenSaver"), service, QStringLiteral("Inhibit"));
    call << QGuiApplication::applicationDisplayName() << QStringLiteral("بازی");
    QDBusConnection::connectToBus(QDBusConnection::SessionBus, connection).asyncCall(call);
}

// On the session's bus, a game has a name that follows from its data folder. However the game ends, the name
// is free at once.
bool DesktopSession::IsFirst(GameWindow& window)
{
    // Resolves symbolic links, so that different paths to one folder give the same name. The
    // folder must exist for this, which `Data` sees to.
    const QString folder = QDir(ApplicationPaths::Data()).canonicalPath();
    // The hash is written in hexadecimal and may begin with a digit, which no part of a bus name
    // may. "Data" in front of it prevents that.
    const QString name =
        QStringLiteral("%1.Data%2").arg(Device::PackageName()).arg(HashUtil::Fnv64(folder), 0, 16);
    const QString path = QStringLiteral("/");
    QDBusConnection bus = QDBusConnection::sessionBus();
    // Comes before the name is claimed: as soon as another game finds the name taken, it may call
    // this object. Only scriptable slots can be called, so `BringToFront` must be one.
    bus.registerObject(path, &window, QDBusConnection::ExportScriptableSlots);
    if (bus.registerService(name)) return true;
    const auto call = QDBusMessage::createMethodCall(name, path, {}, QStringLiteral("BringToFront"));
    // Blocks until the other game replies or the call times out. Only a real reply makes this game
    // give way.
    if (bus.call(call).type() == QDBusMessage::ReplyMessage) return false;
    // There is no bus, or the other game hangs or is just ending. Then this one gets its name afterwards.
    if (auto* const names = bus.interface())
        names->registerService(name, QDBusConnectionInterface::QueueService);
    return true;
}

DesktopSession::DesktopSession(GameWindow& window) : m_Window(window)
{
    KeepScreenAwake(true);
    window.OnPause.Add([] { KeepScreenAwake(false); });
    window.OnResume.Add([] { KeepScreenAwake(true); });
    // Each desktop sends the signal from its own interface. The empty service and path accept it
    // from any sender.
    for (const char* const desktop : {"freedesktop", "gnome", "cinnamon", "mate", "xfce"})
        QDBusConnection::sessionBus().connect({}, {}, QStringLiteral("org.%1.ScreenSaver").arg(desktop),
                                              QStringLiteral("ActiveChanged"), this, SLOT(FollowLock(bool)));
    QDBusConnection::systemBus().connect(SleepService, SleepPath, SleepInterface,
                                         QStringLiteral("PrepareForSleep"), this, SLOT(FollowSleep(bool)));
    DelaySleep();
}

void DesktopSession::FollowLock(bool isLocked)
{
    m_IsLocked = isLocked;
    // One reason is enough: if the screen is unlocked while the machine still counts as asleep,
    // the player stays away.
    m_Window.SetPlayerAway(m_IsLocked || m_IsAsleep);
}

void DesktopSession::FollowSleep(bool isAsleep)
{
    m_IsAsleep = isAsleep;
    m_Window.SetPlayerAway(m_IsLocked || m_IsAsleep);
    // Dropping the descriptor lets the machine sleep, so the window must be told first. The delay
    // is used up then, and the next sleep needs a new one.
    if (isAsleep)
        m_SleepDelay = {};
    else
        DelaySleep();
}

void DesktopSession::DelaySleep()
{
    QDBusMessage call =
        QDBusMessage::createMethodCall(SleepService, SleepPath, SleepInterface, QStringLiteral("Inhibit"));
    // In order: what to hold up, who asks, why, and how. "delay" only postpones the sleep, while
    // "block" would prevent it.
    call << QStringLiteral("sleep") << QGuiApplication::applicationDisplayName()
         << QStringLiteral("The game pauses first") << QStringLiteral("delay");
    auto* const answer = new QDBusPendingCallWatcher(QDBusConnection::systemBus().asyncCall(call), this);
    connect(answer, &QDBusPendingCallWatcher::finished, this, [=, this] {
        // After an error this is an invalid descriptor, and the machine sleeps without waiting.
        // The watcher shares the descriptor until it is deleted; from then on `m_SleepDelay` alone
        // keeps it open.
        m_SleepDelay = QDBusPendingReply<QDBusUnixFileDescriptor>(*answer).value();
        answer->deleteLater();
    });
}

}
