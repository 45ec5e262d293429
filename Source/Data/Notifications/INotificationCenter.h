#pragma once

#include <QDateTime>

namespace OlvexApp {

/// The device's own notifications, which appear while nobody plays.
class INotificationCenter
{
public:
    virtual ~INotificationCenter() = default;

    virtual void Prepare() = 0;
    /// The data comes back when the notification opens the game. One whose time has passed never appears.
    virtual void ScheduleLocalNotification(const QString& id, const QString& title, const QString& text,
                                           const QString& data, const QDateTime& fireTime) = 0;
    /// Of the notification that has opened the game, or none.
    virtual QString GetLastNotificationData() const = 0;
    virtual void CancelAllScheduledNotifications() = 0;
    /// Writes into the log what is to come.
    virtual void LogScheduledNotificationStatus() = 0;
};

}
