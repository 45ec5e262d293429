/*
 * Pushes messages through the app hub and checks what the client makes of them: which events it
 * raises, how a standby treats a battle, and how another device takes over the game. Pushes arrive
 * in the background, so each test waits for a visible effect, such as a notice, a change of the
 * session or a dialog. Notices turns events of many types into short texts, which lets one table
 * cover them all.
 */
#include "ConnectedTest.h"
#include "DialogRecorder.h"
#include "EventHub.h"
#include "Realtime/AppHubEvents.h"

#include <QEventLoop>

using namespace testing;

namespace OlvexApp {

namespace {

/// Records each event as a short text.
class Notices
{
public:
    Notices()
    {
        Follow<LotteryProgressUpdatedEvent>(
            [](const auto& e) { return Line("progress", e.LotteryId, e.Chance); });
        Follow<LotteryStateUpdatedEvent>([](const auto& e) { return Line("lottery", e.Lottery->Info->Id); });
        Follow<LotteryArchivedEvent>([](const auto& e) { return Line("archived", e.HistoryItem.Id); });
        Follow<OnlineStatusChangedEvent>([](const auto& e) { return Line("online", e.UserId, e.IsOnline); });
        Follow<FriendRequestedEvent>([](const auto& e) { return Line("requested", e.Friend->UserId); });
        Follow<FriendAcceptedEvent>([](const auto& e) { return Line("accepted", e.Friend->UserId); });
        Follow<FriendRemovedEvent>([](const auto& e) { return Line("removed", e.Friend->UserId); });
        Follow<RewardPageCreatedEvent>([](const auto& e) { return Line("page", e.RewardPage->Id); });
        Follow<OfferCreatedEvent>([](const auto& e) { return Line("offer", e.Offer->Id); });
        Follow<DraftEventStatusChangedEvent>([](const auto& e) { return Line("draft", int(e.Status)); });
        Follow<OlvexShowEventStatusChangeEvent>(
            [](const auto& e) { return Line("show", e.EventId, int(e.Status)); });
        Follow<PromotionUpdatedEvent>([](const auto& e) {
            return Line("promotion", e.PromotionEvent->Id, int(TicksOf(e.PromotionEvent->EndTime)));
        });
    }

    QString Last;

private:
    // A value that isn't given shows as 0, so an event with only an id reads like "lottery 3 0".
    static QString Line(const char* name, int a, int b = 0)
    {
        return QStringLiteral("%1 %2 %3").arg(name).arg(a).arg(b);
    }

    // T can't be deduced from a lambda, so the caller names it. The generic lambda then converts
    // to this function pointer, which works only because it captures nothing.
    template <class T>
    void Follow(QString (*tell)(const T&))
    {
        // The handler uses this object, so its subscription is tied to m_Life, which is destroyed
        // along with it.
        EventHub<T>::Subscribe({&m_Life, [=, this](const T& event) { Last = tell(event); }});
    }

    QObject m_Life;
};

}

using AppChannelTest = ConnectedTest;

TEST_F(AppChannelTest, TellsTheClientWhatTheServerPushes)
{
    // Each row holds a message, its argument and the expected notice. The name can outweigh the
    // content: both show events are sent with status 20 but become 30 and 40, and the draft event
    // is 20 whatever it carries. In the promotion row, one second after the start of year 1 makes
    // 10000000 ticks.
    const struct
    {
        const char* Message;
        const char* Content;
        const char* Notice;
    } messages[]{
        {"Lottery_ProgressUpdated", R"({"lotteryId": 1, "chance": 2})", "progress 1 2"},
        {"Lottery_StateUpdated", R"({"status": 1, "info": {"id": 3}})", "lottery 3 0"},
        {"Lottery_Archived", R"({"id": 4, "content": {"id": 3}})", "archived 4 0"},
        {"Friend_StatusChanged", R"({"userId": 5, "isOnline": true})", "online 5 1"},
        {"Friend_Requested", R"({"userId": 6, "fc": "1"})", "requested 6 0"},
        {"Friend_RequestAccepted", R"({"userId": 7})", "accepted 7 0"},
        {"Friend_Removed", R"({"userId": 8})", "removed 8 0"},
        {"Reward_UserRewardPageCreated", R"({"rewardPage": {"id": 9}})", "page 9 0"},
        {"Offer_NewOfferAssigned", R"({"AssignedOffer": {"id": 10}})", "offer 10 0"},
        {"DraftEvent_Started", R"("whatever")", "draft 20 0"},
        {"OlvexShowEvent_Ended", R"({"eventId": 11, "status": 20})", "show 11 30"},
        {"OlvexShowEvent_Result", R"({"eventId": 12, "status": 20})", "show 12 40"},
        {"CrossPromotionEvents_Updated", R"({"id": 13, "endTime": "0001-01-01T00:00:01Z"})",
         "promotion 13 10000000"},
    };
    Notices notices;
    for (const auto& [message, content, notice] : messages) {
        // A message carries an array of arguments, so the content goes into brackets.
        Server.Push(AppHub, message, QByteArray("[") + content + ']');
        WaitUntil([&] { return notices.Last == notice; });
    }
    notices.Last.clear();
    // The draft event needs no argument at all.
    Server.Push(AppHub, "DraftEvent_Started");
    WaitUntil([&] { return notices.Last == "draft 20 0"; });

    // Messages that can't be read are ignored.
    Server.Push(AppHub, "Friend_Requested", R"([{"userId": "six"}])");
    for (const char* const message :
         {"Friend_Requested", "Friend_RequestAccepted", "Friend_Removed", "Lottery_StateUpdated",
          "CrossPromotionEvents_Updated", "Reward_UserRewardPageCreated", "Offer_NewOfferAssigned"})
        Server.Push(AppHub, message, "[null]");
    // This readable message marks the end. Messages are handled in order, so once the expiry of 70
    // is here, the unreadable ones have been passed over, and the last notice must still be the
    // old one.
    Server.Push(AppHub, "Filimo_Updated", R"([{"expiry": 70}])");
    WaitUntil([] { return TicksOf(UserSession::Current()->FilimoLinkExpiry()) == 70; });
    EXPECT_EQ(notices.Last, "draft 20 0");
}

TEST_F(AppChannelTest, LetsABattleEndBeforeTheServerRests)
{
    const DialogRecorder dialogs;
    // Plans the battle state before it pushes the standby, because the client asks for that state
    // when the message arrives.
    const auto answer = [this](int state) {
        const RawJson result(QStringLiteral(R"({"type": %1})").arg(state).toUtf8());
        Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Result = result});
        Server.Push(AppHub, "OnStandByModeActivated");
    };
    // With type 2 the player counts as being in a battle, so the session stays and only remembers
    // the standby. With type 1 the standby ends the session and clears the dialogs.
    answer(2);
    WaitUntil([] { return UserSession::Current()->HadStandByDuringBattle; });
    EXPECT_EQ(dialogs.Cleared, 0);
    answer(1);
    WaitUntil([] { return !UserSession::Current(); });
    EXPECT_EQ(dialogs.Cleared, 1);
}

TEST_F(AppChannelTest, LeavesTheGameToTheDeviceThatCameLast)
{
    const DialogRecorder dialogs;
    // The same device may connect again.
    Server.DropClients(AppHub);
    // Waiting for Connected alone could succeed on the old connection, before the client has
    // noticed the drop.
    WaitUntil([] { return Hub().State() == AppChannel::EState::Reconnecting; });
    WaitUntil([] { return Hub().State() == AppChannel::EState::Connected; });
    EXPECT_TRUE(dialogs.Notices.isEmpty());

    Server.Push(AppHub, "ConcurrentDeviceDetected", R"([{"deviceModel": "Phone X"}])");
    WaitUntil([&] { return !dialogs.Notices.isEmpty(); });
    EXPECT_THAT(dialogs.Notices.back().toStdString(), HasSubstr("\nDeviceModel = Phone X"));

    // The logout ends the program, because the welcome screen would sign in again.
    QEventLoop game;
    // Put off until the loop runs, because leaving a Qt program has no effect before that. Leaving
    // also ends this loop, with code 0.
    QTimer::singleShot(0, [] { UserSession::Current()->Logout(ELogoutFlags::None); });
    // If the logout doesn't end the loop within ten seconds, code 1 fails the test instead of
    // letting it hang. The timer is bound to the loop and can't fire after it.
    QTimer::singleShot(10'000, &game, [&] { game.exit(1); });
    EXPECT_EQ(game.exec(), 0);
}

}
