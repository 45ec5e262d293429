/*
 * Turns the player's state into reminders when the game is paused, and withdraws them at the start
 * and on resume. `OnPause` leads to `ScheduleReminders`, which goes through the configs of the
 * player's experiment, works out the times for each id, and hands every time to `Schedule`, which
 * moves it out of the night and passes it to the `INotificationCenter`. Reminders fire by the
 * device's clock, so the server's times are shifted, or turned into spans, on the way. The push
 * token takes a path of its own: it is stored on the device, and sent by `TrySendToken` or when
 * the push service reports a new one.
 */
#include "Notifications/NotificationCenter.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "App.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Helpers/DateTimeHelper.h"
#include "Networking/RestAPI/User.h"
#include "Notifications/IPushMessaging.h"
#include "Notifications/NotificationCenter_Dummy.h"
#include "Offers/OfferHelper.h"
#include "Texts/StringHelper.h"

#include <cmath>

#ifdef QT_DBUS_LIB
#include "Notifications/DesktopNotifications.h"
#endif

namespace OlvexApp {

using UserPref = Storage::UserPref;

static const QString TokenKey = QStringLiteral("fcm-token");
static const QString RedeemNotificationTimeKey = QStringLiteral("notification.redeem-notfication-time");
/// Data that begin with this name an event for the analytics.
static const QString EventMark = QStringLiteral("AnalyticEvent");

// No notification appears at night.
static const QTime Earliest(10, 0);
static const QTime Latest(22, 0);

#ifdef QT_DBUS_LIB
NotificationCenter::NotificationCenter() : NotificationCenter(std::make_unique<DesktopNotifications>()) {}
#else
NotificationCenter::NotificationCenter() : NotificationCenter(std::make_unique<NotificationCenter_Dummy>()) {}
#endif

NotificationCenter::NotificationCenter(std::unique_ptr<INotificationCenter> center)
    : m_Center(std::move(center))
{
    m_Center->Prepare();
    ReportOpening();
    m_Center->OnOpened.Add({this, &NotificationCenter::OnOpened});
    // Reminders from an earlier run are out of date once the game is open. The next pause
    // schedules them afresh.
    CancelAllScheduledNotifications();

    // `Current` is read for these subscriptions here and not again, so a push service that is set
    // later isn't heard.
    if (IPushMessaging* const push = IPushMessaging::Current) {
        push->TokenReceived.Add({this, &NotificationCenter::PushTokenReceived});
        push->MessageReceived.Add({this, &NotificationCenter::PushMessageReceived});
    }
    App::OnPause.Add({this, &NotificationCenter::OnPause});
    App::OnResume.Add({this, &NotificationCenter::CancelAllScheduledNotifications});
    EventHub<RedeemSucceedEvent>::Subscribe({this, &NotificationCenter::OnRedeemSucceed});
}

// The push token

Task<> NotificationCenter::TrySendToken()
{
    // The token belongs to the device and not to a player, so it is kept under `WHOLE_DEVICE`. A
    // stored token is sent without asking the push service again.
    QString token = UserPref::GetString(Storage::WHOLE_DEVICE, TokenKey);
    if (token.isEmpty()) {
        if (!IPushMessaging::Current) co_return;
        constexpr double Patience = 2;
        const Task<QString> request = IPushMessaging::Current->GetToken();
        const double end = Frames::RealTime() + Patience;
        // Checks once per frame, for two seconds at most, so that a push service that doesn't
        // answer can't hold up the caller for good. After a timeout nothing is stored, and the
        // next call asks again.
        co_await FrameUntil([&] { return request.IsDone() || Frames::RealTime() >= end; });
        if (!request.IsDone()) co_return;
        token = request.Result();
        if (token.trimmed().isEmpty()) co_return;
        UserPref::SetString(Storage::WHOLE_DEVICE, TokenKey, token);
    }
    co_await RestAPI::User::UpdateFcmToken(token);
}

void NotificationCenter::PushTokenReceived(const QString& token)
{
    // Stored even if nobody is signed in, so that `TrySendToken` finds it later.
    UserPref::SetString(Storage::WHOLE_DEVICE, TokenKey, token);
    if (UserSession::Current()) FireAndForget(RestAPI::User::UpdateFcmToken(token));
}

void NotificationCenter::PushMessageReceived(const OrderedMap<QString, QString>& data)
{
    if (const QString* const event = data.Find(EventMark)) Analytics::DesignEvent(*event);
}

// Reminders

void NotificationCenter::ReportOpening()
{
    // "AnalyticEvent=Notifications:RetentionEvents:Day3Absence:Opened" splits into two parts, and
    // the second is the event's name, which therefore can't contain "=". The other reminders carry
    // their plain id, such as "offer-more-time", which gives one part and reports nothing.
    const QStringList data = GetLastNotificationData().split('=');
    if (data.size() == 2 && data.front().startsWith(EventMark)) Analytics::DesignEvent(data.back());
}

void NotificationCenter::OnOpened()
{
    ReportOpening();
    App::BringToFront();
}

void NotificationCenter::OnPause()
{
    // Both clocks are read at the same moment, because `ScheduleReminders` takes their difference
    // as the offset between device and server.
    if (const auto player = UserSession::Current())
        ScheduleReminders(QDateTime::currentDateTime(), player->ServerTime());
}

void NotificationCenter::OnRedeemSucceed(const RedeemSucceedEvent&)
{
    // Restarts the count of days in `NextRedeemReminder`, which reads the same key.
    if (const auto player = UserSession::Current())
        UserPref::SetDateTime(player->PrefsId(), RedeemNotificationTimeKey, UtcClock::now());
}

void NotificationCenter::Schedule(const QString& id, const ABTestExperiment::ConfigItem& words,
                                  const QString& data, QDateTime fireTime)
{
    // 03:00 becomes 10:00 on the same day, and 23:30 becomes 10:00 on the next day. 10:00 and
    // 22:00 themselves stay as they are.
    if (fireTime.time() < Earliest) fireTime.setTime(Earliest);
    if (fireTime.time() > Latest) fireTime = QDateTime(fireTime.date().addDays(1), Earliest);
    const QString text = StringHelper::Translate(words.Body);
    if (text.trimmed().isEmpty())
        return Log::Warning("[Notification] Failed to schedule " + id + " notification, text is empty !");
    m_Center->ScheduleLocalNotification(id, StringHelper::Translate(words.Title), text, data, fireTime);
    Log::Trace(QStringLiteral("[Notification] Scheduled %1 notification for %2")
                   .arg(id, fireTime.toString(Qt::ISODate)));
}

static DateTime ToUtc(const QDateTime& time)
{
    return DateTimeHelper::FromUnixTimeMilliseconds(time.toMSecsSinceEpoch());
}
static QDateTime ToLocal(DateTime time)
{
    return QDateTime::fromMSecsSinceEpoch(DateTimeHelper::ToUnixTimeMilliseconds(time));
}

static QDateTime After(const QDateTime& now, TimeSpan span)
{
    return now.addMSecs(std::chrono::duration_cast<std::chrono::milliseconds>(span).count());
}

/// When the offers end, by the device's clock, which is `ahead` of the server's. Leaves out ends that follow
/// less than five hours after another one.
static std::vector<QDateTime> OfferEnds(const UserEconomy& economy, DateTime serverTime, TimeSpan ahead)
{
    // A copy, so that sorting doesn't reorder the player's own list.
    std::vector<std::shared_ptr<OfferModel>> offers = economy.Offers;
    std::ranges::stable_sort(offers, {}, &OfferModel::OfferEndTime);
    std::vector<QDateTime> ends;
    // The earliest end that is still too early to report, by the server's clock. At 10:00, with
    // ends at 12:00, 15:00 and 18:00, the first is taken and moves this limit to 17:00, so 15:00
    // is left out and 18:00 is taken. Ends that are left out don't move the limit.
    DateTime earliest = serverTime;
    for (const auto& offer : offers) {
        if (offer->OfferEndTime <= earliest) continue;
        ends.push_back(ToLocal(offer->OfferEndTime + ahead));
        earliest = offer->OfferEndTime + std::chrono::hours(5);
    }
    return ends;
}

/// 15:00 today, if the player hasn't seen all offers that are still on sale at 16:00.
static std::vector<QDateTime> DailyOfferTime(const UserEconomy& economy, const QDateTime& now, TimeSpan ahead)
{
    const std::set<int> seen = OfferHelper::GetSeenOffers();
    // 16:00 on the device's clock, which is why `ahead` is added to the server's end times before
    // they are compared with it.
    const DateTime afternoon = ToUtc(QDateTime(now.date(), QTime(16, 0)));
    const bool hasNews = std::ranges::any_of(economy.Offers, [&](const auto& offer) {
        return !seen.contains(offer->Id) && offer->LastChanceEndTime + ahead > afternoon;
    });
    if (!hasNews) return {};
    // Late in the day this has passed already, and then no notification appears.
    return {QDateTime(now.date(), QTime(15, 0))};
}

/// A whole number of days after the last redeemed card: the next such time, or the one after it if the last
/// reminder is still to come. Remembers it for the next call. Without such a card, the days count from the
/// first call.
static QDateTime NextRedeemReminder(int user, const QDateTime& now)
{
    constexpr TimeSpan Day = std::chrono::days(1);
    const DateTime last = UserPref::GetDateTime(user, RedeemNotificationTimeKey, ToUtc(now));
    // With a card redeemed on Monday at 14:00 and a pause on Tuesday at 09:00, 19 hours have
    // passed, so the reminder comes 5 hours later, at 14:00. That time is stored. At another pause
    // at 10:00 it lies 4 hours ahead, the remainder is minus 4 hours, and the result is 28 hours
    // later, on Wednesday at 14:00.
    const QDateTime next = After(now, Day - (ToUtc(now) - last) % Day);
    UserPref::SetDateTime(user, RedeemNotificationTimeKey, ToUtc(next));
    return next;
}

void NotificationCenter::ScheduleReminders(const QDateTime& now, DateTime serverTime)
{
    using Ids = NotificationIds;
    const auto player = UserProfile::Current();
    if (!player || !player->UserInfo.Experiment) return;
    const UserEconomy& economy = *player->Economy;
    // Whole minutes, so that a few seconds of delay in the server's time don't count as an offset.
    // A difference of 2 minutes and 20 seconds gives 2 minutes.
    const TimeSpan ahead = std::chrono::round<std::chrono::minutes>(ToUtc(now) - serverTime);

    for (const auto& [id, words] : player->UserInfo.Experiment->Configs) {
        QString data = id;
        std::vector<QDateTime> times;
        // Replaces the plain id in `data` with an event that `ReportOpening` sends when this
        // reminder opens the game.
        const auto afterAbsence = [&](int days) {
            data = EventMark + QStringLiteral("=Notifications:RetentionEvents:Day%1Absence:Opened").arg(days);
            times = {now.addDays(days)};
        };
        if (id == Ids::AbsenceDay1) {
            afterAbsence(1);
        } else if (id == Ids::AbsenceDay3) {
            afterAbsence(3);
        } else if (id == Ids::AbsenceDay7) {
            afterAbsence(7);
        } else if (id == Ids::BuildingCompetition) {
            // A pause at 09:00 gives 11:50 today, and one at 14:00 gives 11:50 tomorrow.
            const QDateTime noon(now.date(), QTime(11, 50));
            times = {now > noon ? noon.addDays(1) : noon};
        } else if (id == Ids::OfferLastChance) {
            times = OfferEnds(economy, serverTime, ahead);
        } else if (id == Ids::DailyRewardReset) {
            // Both times are the server's, so their difference is a plain span, and `ahead` isn't
            // needed.
            if (economy.DailyRewardsEnd) times = {After(now, *economy.DailyRewardsEnd - serverTime)};
        } else if (id == Ids::IdleRewardComplete) {
            if (economy.IdleReward) times = {After(now, economy.IdleReward->RemainingTicks)};
        } else if (id == Ids::OfferDailyNotif) {
            times = DailyOfferTime(economy, now, ahead);
        } else if (id == Ids::RedeemCardD1) {
            times = {NextRedeemReminder(player->PrefsId(), now)};
        } else {
            // `times` stays empty here, so nothing is scheduled for this id.
            Log::Warning("[Notification] Notification Id '" + id + "' is unknown.");
        }
        for (const QDateTime& time : times) Schedule(id, words, data, time);
    }
}

}
