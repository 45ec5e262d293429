/*
 * Keeps reminders in memory and shows them over D-Bus when their time comes. Scheduling starts a
 * repeating timer, whose ticks take due reminders out of the list and send them to the desktop.
 * The service answers with a number, under which the reminder's data is stored. A later click that
 * names this number makes the data the last clicked one and raises OnOpened.
 */
#include "Notifications/DesktopNotifications.h"

#include "Log.h"

#include <QDBusArgument>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QGuiApplication>
#include <QIcon>
#include <QImage>

namespace OlvexApp {

static const QString Service = QStringLiteral("org.freedesktop.Notifications");
static const QString Path = QStringLiteral("/org/freedesktop/Notifications");
/// The desktop's name for a click on the notification itself.
static const QString ClickAction = QStringLiteral("default");

DesktopNotifications::DesktopNotifications()
{
    // A reminder can appear about ten seconds late, since times are compared only at ticks.
    m_Watch.setInterval(std::chrono::seconds(10));
    m_Watch.callOnTimeout([this] { ShowWhatIsDue(); });
}

void DesktopNotifications::ScheduleLocalNotification(const QString& id, const QString& title,
                                                     const QString& text, const QString& data,
                                                     const QDateTime& fireTime)
{
    // A time that has already passed is dropped, not shown at once.
    if (fireTime <= QDateTime::currentDateTime()) return;
    m_Scheduled.push_back({id, title, text, data, fireTime});
    // Starting a running timer begins its interval anew, so the next check comes ten seconds after
    // the latest call.
    m_Watch.start();
}

void DesktopNotifications::CancelAllScheduledNotifications()
{
    // Reminders already shown stay clickable, since m_ShownData is kept.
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

/// A picture as the notification service reads it.
static QVariant ToImageData(const QImage& picture)
{
    // Fixes the byte order at R, G, B, A, as the constants below describe it.
    const QImage image = picture.convertToFormat(QImage::Format_RGBA8888);
    constexpr bool HasAlpha = true;
    constexpr int BitsPerChannel = 8, Channels = 4;
    QDBusArgument data;
    data.beginStructure();
    // The order and types of these fields form the signature iiibiiay, which the image hint
    // requires.
    data << image.width() << image.height() << int(image.bytesPerLine()) << HasAlpha << BitsPerChannel
         << Channels
         << QByteArray::fromRawData(reinterpret_cast<const char*>(image.constBits()), image.sizeInBytes());
    data.endStructure();
    return QVariant::fromValue(data);
}

void DesktopNotifications::Show(const Reminder& reminder)
{
    QDBusConnection bus = QDBusConnection::sessionBus();
    // Connects on the first call only; a second connection would deliver each click twice.
    if (!std::exchange(m_HearsClicks, true))
        bus.connect(Service, Path, Service, QStringLiteral("ActionInvoked"), this,
                    SLOT(OnActionInvoked(uint, QString)));
    QDBusMessage call = QDBusMessage::createMethodCall(Service, Path, Service, QStringLiteral("Notify"));
    constexpr uint ReplacesNone = 0;
    constexpr int UsualTime = -1;
    const QStringList actions{ClickAction, {}};
    const QVariantMap hints{
        {QStringLiteral("image-data"), ToImageData(QGuiApplication::windowIcon().pixmap(128).toImage())}};
    call << QGuiApplication::applicationDisplayName() << ReplacesNone << QString() << reminder.Title
         << reminder.Text << actions << hints << UsualTime;
    auto* const answer = new QDBusPendingCallWatcher(bus.asyncCall(call), this);
    // The data is copied, because the reminder is erased soon after Show returns, before the
    // answer is handled.
    connect(answer, &QDBusPendingCallWatcher::finished, this, [=, this, data = reminder.Data] {
        const QDBusPendingReply<uint> number = *answer;
        if (number.isValid()) m_ShownData[number.value()] = data;
        answer->deleteLater();
    });
}

void DesktopNotifications::OnActionInvoked(uint notification, const QString& action)
{
    // The service tells all programs of every click.
    const auto data = m_ShownData.find(notification);
    if (data == m_ShownData.end() || action != ClickAction) return;
    // Must be set before OnOpened is raised, so that its handlers can read this click's data.
    m_ClickedData = data->second;
    OnOpened.RaiseEach();
}

void DesktopNotifications::ShowWhatIsDue()
{
    const QDateTime now = QDateTime::currentDateTime();
    // The predicate runs exactly once per element, so showing inside it shows each reminder once.
    // Show must not change m_Scheduled meanwhile.
    std::erase_if(m_Scheduled, [&](const Reminder& reminder) {
        const bool isDue = reminder.Time <= now;
        if (isDue) Show(reminder);
        return isDue;
    });
}

}
