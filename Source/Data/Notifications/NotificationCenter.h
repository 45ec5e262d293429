#pragma once

#include "Account/UserInfo.h"
#include "Autoload.h"
#include "Cards/Card.h"
#include "DateTime.h"
#include "Mortal.h"
#include "Notifications/INotificationCenter.h"
#include "OrderedMap.h"
#include "Task.h"

#include <memory>

namespace OlvexApp {

/// The player has redeemed printed cards.
struct RedeemSucceedEvent
{
    std::vector<std::shared_ptr<const Card>> Cards;
};

/// Reminds players who have left the game: schedules notifications whenever the game goes to the background,
/// and cancels them when it returns. It also tells the server how to reach this device.
class NotificationCenter : public Autoload<NotificationCenter>, public Mortal
{
public:
    struct NotificationIds
    {
        static constexpr char AbsenceDay1[] = "day-1-absence";
        static constexpr char AbsenceDay3[] = "day-3-absence";
        static constexpr char AbsenceDay7[] = "day-7-absence";
        static constexpr char IdleRewardComplete[] = "idle-reward-complete";
        static constexpr char DailyRewardReset[] = "daily-reward-reset";
        static constexpr char RedeemCardD1[] = "redeem-card-d1";
        static constexpr char BuildingCompetition[] = "building-competition";
        static constexpr char OfferLastChance[] = "offer-more-time";
        static constexpr char OfferDailyNotif[] = "offer-daily-notif";
    };

    NotificationCenter();
    /// For tests, whose `center` records the notifications.
    explicit NotificationCenter(std::unique_ptr<INotificationCenter> center);

    /// Tells the server this device's push token, if there is one.
    Task<> TrySendToken();

    /// Schedules the reminders that the server has chosen for the current player.
    void ScheduleReminders(const QDateTime& now, DateTime serverTime);
    void CancelAllScheduledNotifications() { m_Center->CancelAllScheduledNotifications(); }
    /// The data of the reminder that has opened the game, or brought it back, or an empty string.
    QString GetLastNotificationData() const { return m_Center->GetLastNotificationData(); }

private:
    void ReportOpening();
    void OnOpened();
    void OnPause();
    void OnRedeemSucceed(const RedeemSucceedEvent&);
    void PushTokenReceived(const QString& token);
    void PushMessageReceived(const OrderedMap<QString, QString>& data);

    void Schedule(const QString& id, const ABTestExperiment::ConfigItem& words, const QString& data,
                  QDateTime fireTime);

    std::unique_ptr<INotificationCenter> m_Center;
};

}
