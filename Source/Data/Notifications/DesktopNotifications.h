#pragma once

#include "Notifications/INotificationCenter.h"

#include <QTimer>

#include <vector>

namespace OlvexApp {

/// Shows reminders through the desktop's notification service, as long as the program runs. Without such a
/// service none appears.
class DesktopNotifications : public INotificationCenter
{
public:
    DesktopNotifications();

    void Prepare() override {}
    void ScheduleLocalNotification(const QString& id, const QString& title, const QString& text,
                                   const QString& data, const QDateTime& fireTime) override;
    QString GetLastNotificationData() const override { return {}; }
    void CancelAllScheduledNotifications() override;
    void LogScheduledNotificationStatus() override;

private:
    struct Reminder
    {
        QString Id;
        QString Title;
        QString Text;
        QDateTime Time;
    };

    void ShowWhatIsDue();

    std::vector<Reminder> m_Scheduled;
    /// Compares the clock every few seconds, instead of waiting once, since the device may sleep for a while.
    /// The game's own timers stand still in the background.
    QTimer m_Watch;
};

}
