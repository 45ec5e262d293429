#pragma once

#include "Notifications/INotificationCenter.h"

#include <QTimer>

#include <memory>
#include <vector>

namespace OlvexApp {

/// Shows reminders through the desktop's notification service, as long as the program runs. Without such a service
/// none appears.
class DesktopNotifications : public INotificationCenter
{
public:
    void Prepare() override {}
    void ScheduleLocalNotification(const QString& id, const QString& title, const QString& text,
                                   const QString& data, const QDateTime& fireTime) override;
    QString GetLastNotificationData() const override { return {}; }
    void CancelAllScheduledNotifications() override { m_Scheduled.clear(); }

private:
    /// The game's own timers stand still in the background.
    std::vector<std::unique_ptr<QTimer>> m_Scheduled;
};

}
