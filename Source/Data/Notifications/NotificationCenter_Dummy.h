/*
 * Answers every call by doing nothing, so that `NotificationCenter` needs no special case on such
 * a device. The empty data make `ReportOpening` report nothing.
 */
#pragma once

#include "Notifications/INotificationCenter.h"

namespace OlvexApp {

/// A device that shows no notifications, as yet any phone.
class NotificationCenter_Dummy : public INotificationCenter
{
public:
    void Prepare() override {}
    void ScheduleLocalNotification(const QString&, const QString&, const QString&, const QString&,
                                   const QDateTime&) override
    {}
    QString GetLastNotificationData() const override { return {}; }
    void CancelAllScheduledNotifications() override {}
    void LogScheduledNotificationStatus() override {}
};

}
