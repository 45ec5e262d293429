#pragma once

#include "Notifications/INotificationCenter.h"

#include <QTimer>

#include <map>
#include <vector>

namespace OlvexApp {

/// Shows reminders through the desktop's notification service, as long as the program runs. Without such a
/// service none appears.
class DesktopNotifications : public QObject, public INotificationCenter
{
    Q_OBJECT

public:
    DesktopNotifications();

    void Prepare() override {}
    void ScheduleLocalNotification(const QString& id, const QString& title, const QString& text,
                                   const QString& data, const QDateTime& fireTime) override;
    QString GetLastNotificationData() const override { return m_ClickedData; }
    void CancelAllScheduledNotifications() override;
    void LogScheduledNotificationStatus() override;

private slots:
    void OnActionInvoked(uint notification, const QString& action);

private:
    struct Reminder
    {
        QString Id;
        QString Title;
        QString Text;
        QString Data;
        QDateTime Time;
    };

    void ShowWhatIsDue();
    void Show(const Reminder& reminder);

    std::vector<Reminder> m_Scheduled;
    /// Compares the clock every few seconds, instead of waiting once, since the device may sleep for a while.
    /// The game's own timers stand still in the background.
    QTimer m_Watch;
    /// The data of all reminders that have appeared, by the numbers that the desktop has given them.
    std::map<uint, QString> m_ShownData;
    bool m_HearsClicks = false;
    QString m_ClickedData;
};

}
