#include "Notifications/DesktopNotifications.h"

#include "Log.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCall>
#include <QGuiApplication>

namespace OlvexApp {

DesktopNotifications::DesktopNotifications()
{
    m_Watch.setInterval(std::chrono::seconds(10));
    m_Watch.callOnTimeout([this] { ShowWhatIsDue(); });
}

void DesktopNotifications::ScheduleLocalNotification(const QString& id, const QString& title,
                                                     const QString& text, const QString&,
                                                     const QDateTime& fireTime)
{
    if (fireTime <= QDateTime::currentDateTime()) return;
    m_Scheduled.push_back({id, title, text, fireTime});
    m_Watch.start();
}

void DesktopNotifications::CancelAllScheduledNotifications()
{
    m_Scheduled.clear();
    m_Watch.stop();
}

void DesktopNotifications::LogScheduledNotificationStatus()
{
    if (m_Scheduled.empty()) return Log::Trace(QStringLiteral("[Notification] No notifications found."));
    QStringList lines;
    for (const Reminder& reminder : m_Scheduled)
        lines += QStringLiteral("%1: %2").arg(reminder.Id, reminder.Time.toString(Qt::ISODate));
    Log::Trace(QStringLiteral("[Notification] found %1 notifications:\n%2")
                   .arg(QString::number(lines.size()), lines.join(u'\n')));
}

static void Show(const QString& title, const QString& text)
{
    const QString service = QStringLiteral("org.freedesktop.Notifications");
    QDBusMessage call = QDBusMessage::createMethodCall(
        service, QStringLiteral("/org/freedesktop/Notifications"), service, QStringLiteral("Notify"));
    constexpr uint ReplacesNone = 0;
    constexpr int UsualTime = -1;
    call << QGuiApplication::applicationDisplayName() << ReplacesNone << QString() << title << text
         << QStringList() << QVariantMap() << UsualTime;
    QDBusConnection::sessionBus().asyncCall(call);
}

void DesktopNotifications::ShowWhatIsDue()
{
    const QDateTime now = QDateTime::currentDateTime();
    std::erase_if(m_Scheduled, [&](const Reminder& reminder) {
        const bool isDue = reminder.Time <= now;
        if (isDue) Show(reminder.Title, reminder.Text);
        return isDue;
    });
}

}
