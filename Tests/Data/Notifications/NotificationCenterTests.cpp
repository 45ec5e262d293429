/*
 * Checks which reminders are scheduled when the player leaves and when they fire, and what happens
 * when one opens the game or a push token arrives. Device stands in for the platform's
 * notifications and writes each reminder into a list as data, day and time. The tests prepare
 * offers and rewards on a logged-in player, call Leave with a chosen moment and compare that list.
 * ScheduleReminders takes the device's time and the server's UTC time separately, so one test can
 * let them disagree.
 */
#include "Notifications/NotificationCenter.h"

#include "../Account/ProfileTest.h"
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "Helpers/DateTimeHelper.h"
#include "LogLines.h"
#include "Notifications/IPushMessaging.h"
#include "Notifications/NotificationCenter_Dummy.h"
#include "Offers/OfferHelper.h"

#include <ctime>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

using UserPref = Storage::UserPref;

namespace {

/// A device that records its reminders instead of showing them. `openedBy` is the data of the reminder that
/// has opened the game.
class Device : public NotificationCenter_Dummy
{
public:
    // Keeps a reference to the list, which therefore has to outlive the device.
    explicit Device(QStringList& reminders, QString openedBy = {})
        : m_Reminders(reminders),
          m_OpenedBy(openedBy)
    {}

    void ScheduleLocalNotification(const QString&, const QString& title, const QString& text,
                                   const QString& data, const QDateTime& fireTime) override
    {
        // An underscore points to a text key, such as lbl_ok, that was left untranslated.
        EXPECT_FALSE(title.isEmpty() || title.contains('_') || text.contains('_')) << title.toStdString();
        // Gives entries like "redeem-card-d1 7 10:00", with the day of the month but no month.
        m_Reminders += data + fireTime.toString(" d HH:mm");
    }
    QString GetLastNotificationData() const override { return m_OpenedBy; }
    void CancelAllScheduledNotifications() override { m_Reminders.clear(); }

private:
    QStringList& m_Reminders;
    const QString m_OpenedBy;
};

class NotificationCenterTest : public ProfileTest
{
protected:
    NotificationCenterTest()
    {
        // A time zone that differs from the server's.
        qputenv("TZ", "IRST-3:30");
        // Makes the C library read the changed TZ. In this notation the minus means east of
        // Greenwich, so 10:00 here is 06:30 UTC.
        tzset();
        ResultOf(Localization::Instance()->LoadTranslations());
        Player = Login();
        Player->Economy->DailyRewardsEnd = ToUtc(At(23));
        Player->Economy->IdleReward->RemainingTicks = 20min;
    }
    ~NotificationCenterTest() override
    {
        qunsetenv("TZ");
        tzset();
    }

    static QDateTime At(int hour, int minute = 0, int day = 6)
    {
        return QDateTime(QDate(2025, 1, day), QTime(hour, minute));
    }
    static DateTime ToUtc(const QDateTime& time)
    {
        return DateTimeHelper::FromUnixTimeMilliseconds(time.toMSecsSinceEpoch());
    }

    void AddOffer(int id, const QDateTime& end)
    {
        const auto& offer = Player->Economy->Offers.emplace_back(std::make_shared<OfferModel>());
        offer->Id = id;
        offer->OfferEndTime = ToUtc(end);
        offer->LastChanceEndTime = offer->OfferEndTime + 1h;
    }

    // Schedules as if the player left at this moment with a correct device clock. The result is
    // the shared list itself, which the next call empties and fills again.
    QStringList& Leave(const QDateTime& now)
    {
        Reminders.clear();
        Center.ScheduleReminders(now, ToUtc(now));
        return Reminders;
    }
    QStringList Leave(const QDateTime& now, const QString& id) { return Leave(now).filter(id); }

    static constexpr char RedeemTime[] = "notification.redeem-notfication-time";

    /// The data of a reminder. "%1" stands for the number of days since the player left.
    const QString Absence = "AnalyticEvent=Notifications:RetentionEvents:Day%1Absence:Opened ";
    QStringList Reminders;
    // Declared after the list, so that the device that writes into it is destroyed first.
    NotificationCenter Center{std::make_unique<Device>(Reminders)};
    std::shared_ptr<UserProfile> Player;
};

}

TEST_F(NotificationCenterTest, CallsThePlayerBackByDay)
{
    AddOffer(1, At(22));
    AddOffer(2, At(10));
    AddOffer(3, At(16));
    AddOffer(4, At(12));
    // The last redeem reminder was 30 hours before 9:00, at 3:00 on the 5th. A day later is
    // already past, so the next one falls on the 7th at 3:00. That time is stored, while the
    // reminder itself moves to 10:00.
    UserPref::SetDateTime(Player->PrefsId(), RedeemTime, ToUtc(At(9).addSecs(-30 * 3600)));
    // Early reminders move to 10:00: the idle reward is full at 9:20, and a day's absence would
    // end at 9:00. The offer that ends at 12:00 gets no reminder because it follows the one at
    // 10:00 too closely, while six hours between offers are enough.
    EXPECT_THAT(Leave(At(9)),
                UnorderedElementsAre(
                    Absence.arg(1) + "7 10:00", Absence.arg(3) + "9 10:00", Absence.arg(7) + "13 10:00",
                    "idle-reward-complete 6 10:00", "daily-reward-reset 7 10:00", "redeem-card-d1 7 10:00",
                    "building-competition 6 11:50", "offer-more-time 6 10:00", "offer-more-time 6 16:00",
                    "offer-more-time 6 22:00", "offer-daily-notif 6 15:00"));
    EXPECT_EQ(UserPref::GetDateTime(Player->PrefsId(), RedeemTime), ToUtc(At(3, 0, 7)));
    App::OnResume.RaiseEach();
    EXPECT_THAT(Reminders, IsEmpty());

    App::OnPause.RaiseEach();
    // The pause is given no moment of its own, so the exact list isn't known here and only a lower
    // bound is checked.
    EXPECT_GE(Reminders.size(), 7);
    App::OnResume.RaiseEach();
    // Without a player, a pause schedules nothing.
    Player->Logout(ELogoutFlags::None);
    App::OnPause.RaiseEach();
    EXPECT_THAT(Reminders, IsEmpty());
}

TEST_F(NotificationCenterTest, KeepsToItsHours)
{
    // Leaving at 11:50 sharp still brings today's reminder. A minute later it moves to the next
    // day.
    EXPECT_THAT(Leave(At(11, 50), "building"), ElementsAre("building-competition 6 11:50"));
    EXPECT_THAT(Leave(At(11, 51), "building"), ElementsAre("building-competition 7 11:50"));
    // The idle reward is full 20 minutes after leaving. 22:00 is still allowed, but 22:01 is too
    // late and waits until 10:00 the next day.
    EXPECT_THAT(Leave(At(21, 40), "idle"), ElementsAre("idle-reward-complete 6 22:00"));
    EXPECT_THAT(Leave(At(21, 41), "idle"), ElementsAre("idle-reward-complete 7 10:00"));

    Player->Economy->IdleReward.reset();
    EXPECT_THAT(Leave(At(12), "idle"), IsEmpty()) << "This player has no idle income.";

    // The last reminder is still to come at 16:00 today, so the next one follows a day later.
    UserPref::SetDateTime(Player->PrefsId(), RedeemTime, ToUtc(At(16)));
    EXPECT_THAT(Leave(At(11), "redeem"), ElementsAre("redeem-card-d1 7 16:00"));
    // Redeeming a card starts the count anew from the present.
    EventHub<RedeemSucceedEvent>::Publish({});
    EXPECT_LT(UserSession::UserTime() - UserPref::GetDateTime(Player->PrefsId(), RedeemTime), 1min);

    // An offer that ends at 15:00 is too late for the 15:00 reminder, even though its last chance
    // runs until 16:00.
    AddOffer(1, At(15));
    EXPECT_THAT(Leave(At(11), "offer-daily"), IsEmpty());
    AddOffer(2, At(16));
    EXPECT_THAT(Leave(At(11), "offer-daily"), ElementsAre("offer-daily-notif 6 15:00"));
    // Offer 2 was the reason for the reminder. Once it has been seen, there is nothing new to tell
    // of.
    OfferHelper::AddSeenOffer(2);
    EXPECT_THAT(Leave(At(11), "offer-daily"), IsEmpty());
}

TEST_F(NotificationCenterTest, TellsOfOffersInTimeThoughTheDeviceClockIsWrong)
{
    AddOffer(1, At(17));
    // The server's time stays at 14:00 on the 6th while the device is a day behind or ahead. The
    // offer ends in three hours, so its reminder has to be set for 17:00 on the device's own,
    // wrong day.
    for (const int wrongDay : {5, 7}) {
        Reminders.clear();
        Center.ScheduleReminders(At(14, 0, wrongDay), ToUtc(At(14)));
        EXPECT_THAT(Reminders.filter("offer"),
                    UnorderedElementsAre(QString("offer-daily-notif %1 15:00").arg(wrongDay),
                                         QString("offer-more-time %1 17:00").arg(wrongDay)));
    }
}

TEST_F(NotificationCenterTest, PassesOverWhatItCannotSay)
{
    auto& configs = Player->UserInfo.Experiment->Configs;
    // With configs from an experiment, only the reminders named there are scheduled. The first id
    // is unknown and the second has a blank text, so one reminder remains.
    configs = {{"purchase-n1", {"lbl_ok", "lbl_ok"}},
               {"day-1-absence", {"lbl_ok", " "}},
               {"day-3-absence", {"lbl_ok", "lbl_ok"}}};
    const LogLines log;
    EXPECT_THAT(Leave(At(12)), ElementsAre(Absence.arg(3) + "9 12:00"));
    EXPECT_THAT(log.Get(),
                ElementsAre("[Notification] Notification Id 'purchase-n1' is unknown.",
                            "[Notification] Failed to schedule day-1-absence notification, text is empty !"));
}

TEST_F(NotificationCenterTest, ReportsWhichReminderOpenedTheGame)
{
    const auto analytics = std::make_shared<AnalyticsRecorder>();
    Analytics::SetClient(analytics);
    Analytics::Init();
    // Lines recorded up to here are left out of the comparison.
    const qsizetype start = analytics->Lines().size();
    // Building a center is enough to report the reminder that opened the game. Its data needs
    // exactly one equals sign: the second has two and the third has none.
    for (const char* const data :
         {"AnalyticEvent=Opened:First", "AnalyticEvent=Opened=Second", "redeem-card-d1"})
        NotificationCenter(std::make_unique<Device>(Reminders, data));
    EXPECT_THAT(analytics->Lines().sliced(start), ElementsAre("event Opened:First"));

    auto device = std::make_unique<Device>(Reminders, "AnalyticEvent=Opened:Third");
    // Moving the pointer doesn't move the device, so this reference stays valid as long as the
    // center holds it.
    const Event<>& isClicked = device->OnOpened;
    const NotificationCenter center(std::move(device));
    StartedApp::Window().setWindowState(Qt::WindowMinimized);
    isClicked.Raise();
    // Opened:First is at start and the report from building this center at start + 1, so start + 2
    // is the click.
    EXPECT_EQ(analytics->Lines().sliced(start + 2), QStringList("event Opened:Third"));
    EXPECT_EQ(StartedApp::Window().windowStates(), Qt::WindowNoState);
}

namespace {

// Is the current messaging for as long as it lives. The task from GetToken stays open until a test
// gives Token a result.
struct PushMessaging : IPushMessaging
{
    PushMessaging() { Current = this; }
    ~PushMessaging() override { Current = nullptr; }
    Task<QString> GetToken() override { return Token.GetTask(); }
    TaskSource<QString> Token;
};

}

TEST_F(NotificationCenterTest, TellsTheServerHowToReachTheDevice)
{
    const auto sent = [this] { return Server.Requests("/api/v1/user/update-fcm-token").size(); };
    ResultOf(Center.TrySendToken());
    EXPECT_EQ(sent(), 0u);

    PushMessaging push;
    // The token isn't known yet. The call has to end all the same instead of waiting for it.
    ResultOf(Center.TrySendToken());
    EXPECT_EQ(sent(), 0u);
    push.Token.SetResult("first");
    ResultOf(Center.TrySendToken());
    EXPECT_EQ(sent(), 1u);

    QStringList reminders;
    // The fixture's center was built before push existed. This one comes after it and can follow
    // its TokenReceived.
    const NotificationCenter center(std::make_unique<Device>(reminders));
    push.TokenReceived.Raise("second");
    WaitUntil([&] { return sent() == 2; });
    // The token belongs to the device and not to a player, so it is stored for the whole device.
    EXPECT_EQ(UserPref::CutString(Storage::WHOLE_DEVICE, "fcm-token"), "second");
}

}
