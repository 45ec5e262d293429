#pragma once

#include "Event.h"

#include <QDateTime>

namespace OlvexApp {

/// The device's own notifications, which appear while the game is closed or in the background.
class INotificationCenter
{
public:
    virtual ~INotificationCenter() = default;

    virtual void Prepare() = 0;
    /// `GetLastNotificationData` returns `data` when the notification has opened the game. If `fireTime` has
    /// passed already, nothing appears.
    virtual void ScheduleLocalNotification(const QString& id, const QString& title, const QString& text,
                                           const QString& data, const QDateTime& fireTime) = 0;
    /// The data of the notification that has opened the game, or brought it back, or an empty string.
    virtual QString GetLastNotificationData() const = 0;
    virtual void CancelAllScheduledNotifications() = 0;
    /// Logs all notifications that are still to come.
    virtual void LogScheduledNotificationStatus() = 0;

    /// The player wants to return to the running game by a notification.
    Event<> OnOpened;
};

}
