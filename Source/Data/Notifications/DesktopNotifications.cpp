#include "Notifications/DesktopNotifications.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCall>

namespace OlvexApp {

static void Show(const QString& title, const QString& text)
{
    const QString service = QStringLiteral("org.freedesktop.Notifications");
    QDBusMessage call = QDBusMessage::createMethodCall(service, QStringLiteral("/org/freedesktop/Notifications"),
                                                       service, QStringLiteral("Notify"));
    constexpr uint ReplacesNone = 0;
    constexpr int UsualTime = -1;
    call << QCoreApplication::applicationName() << ReplacesNone << QString() << title << text << QStringList()
         << QVariantMap() << UsualTime;
    QDBusConnection::sessionBus().asyncCall(call);
}

void DesktopNotifications::ScheduleLocalNotification(const QString&, const QString& title, const QString& text,
                                                     const QString&, const QDateTime& fireTime)
{
    const qint64 wait = QDateTime::currentDateTime().msecsTo(fireTime);
    if (wait <= 0) return;
    auto& timer = m_Scheduled.emplace_back(std::make_unique<QTimer>());
    timer->setSingleShot(true);
    timer->setTimerType(Qt::VeryCoarseTimer);
    QObject::connect(timer.get(), &QTimer::timeout, [=] { Show(title, text); });
    timer->start(std::chrono::milliseconds(wait));
}

}
