/*
 * Checks values that are kept both on the device and on the server. Storing a value succeeds for
 * the caller even if the server can't be reached or refuses; the key then stays pending for that
 * player until `TrySavePendings` delivers it. The tests plan delays and refusals of the hub's
 * calls to bring stores, loads and confirmations into a certain order, then compare the local
 * value, the server's value and the list of pending keys.
 */
#include "Storage/RemoteSave.h"

#include "../Realtime/ConnectedTest.h"
#include "Networking/RestAPI.h"
#include "Storage/UserPref.h"

#include <QDeadlineTimer>
#include <QScopeGuard>

using namespace testing;

namespace OlvexApp {

using RemoteSaveTest = ConnectedTest;

static const QString Key = "draft.deck";

TEST_F(RemoteSaveTest, DeliversLaterWhatTheServerHasMissed)
{
    ResultOf(RemoteSave::StoreValue("tutorial.progress", 3));
    ResultOf(RemoteSave::StoreValue("share", 0.12345678f));
    EXPECT_THAT(RemoteSave::GetPendings(Player()), IsEmpty());

    // Without its channel the session is offline. The channel is kept so that it can be put back
    // below.
    const auto connected = std::exchange(UserSession::Current()->AppChannel, nullptr);
    ResultOf(RemoteSave::StoreValue(Key, "a"));
    // The mark of a pending key is itself a preference: its name ends in the key, and its value is
    // the key.
    EXPECT_EQ(Storage::UserPref::GetString(Player(), "remote-save.pending.draft.deck"), Key);

    UserSession::Current()->AppChannel = connected;
    RemoteSave::TrySavePendings();
    // The delivery gives no task to wait for, so the list of pending keys is watched.
    WaitUntil([] { return RemoteSave::GetPendings(Player()).empty(); });

    // A second device has no local values.
    Storage::UserPref::DeleteAll(Player(), {});
    EXPECT_EQ(ResultOf(RemoteSave::LoadString(Key)), "a");
    EXPECT_EQ(ResultOf(RemoteSave::LoadInt("tutorial.progress")), 3);
    EXPECT_EQ(ResultOf(RemoteSave::LoadFloat("share")), 0.12345678f);
    EXPECT_EQ(ResultOf(RemoteSave::LoadInt("unknown", -7)), -7);
    ResultOf(RemoteSave::StoreValue(Key, QString()));
    EXPECT_EQ(ResultOf(Hub().User_LoadData(Key)), "");
}

TEST_F(RemoteSaveTest, TrustsOnlyTheConfirmationOfTheLatestValue)
{
    // The confirmation of "first" comes after 200 ms, when "second" is already stored and refused.
    // It must not clear the mark, because the server still lacks the latest value.
    Delay("User_SaveData", 200);
    const Task<> first = RemoteSave::StoreValue(Key, "first");
    Refuse("User_SaveData");
    ResultOf(RemoteSave::StoreValue(Key, "second"));
    ResultOf(first);
    EXPECT_THAT(RemoteSave::GetPendings(Player()), ElementsAre(Key));

    RemoteSave::TrySavePendings();
    WaitUntil([] { return RemoteSave::GetPendings(Player()).empty(); });
    EXPECT_EQ(ResultOf(Hub().User_LoadData(Key)), "second");
}

TEST_F(RemoteSaveTest, KeepsWhatWasStoredWhileItWasLoaded)
{
    Server.PlanCall(
        {.Hub = AppHub, .Method = "User_LoadData", .DelayMilliseconds = 100, .Result = RawJson(R"("old")")});
    const Task<QString> load = RemoteSave::LoadString(Key);
    // Stored within the 100 ms in which the load waits, so the server's "old" is outdated when it
    // arrives.
    ResultOf(RemoteSave::StoreValue(Key, "new"));
    EXPECT_EQ(ResultOf(load), "new");
    EXPECT_EQ(RemoteSave::LocalLoad(Player(), Key), "new");
}

TEST_F(RemoteSaveTest, StoresNoAnswerForWhichNobodyWaitsAnyMore)
{
    HttpRequest::Timeout = 1;
    // The timeout is shared by the whole process, so it is reset even if the test ends early.
    const auto restore = qScopeGuard([] { HttpRequest::Timeout = 15; });
    // Started before the request, whose answer comes 1500 ms after it is asked for: the request
    // gives up after 1 second, and at 2 seconds the late answer has come and must have changed
    // nothing.
    const QDeadlineTimer answer(2000);
    Server.PlanCall(
        {.Hub = AppHub, .Method = "User_LoadData", .DelayMilliseconds = 1500, .Result = RawJson(R"("old")")});
    EXPECT_EQ(ResultOf(RestAPI::FetchInBackground([] { return RemoteSave::LoadLatest(Key); })), std::nullopt);
    ResultOf(RemoteSave::StoreValue(Key, "new"));
    WaitUntil([&] { return answer.hasExpired(); });
    EXPECT_EQ(RemoteSave::LocalLoad(Player(), Key), "new");
}

TEST_F(RemoteSaveTest, TellsAFailureFromAMissingValue)
{
    EXPECT_EQ(ResultOf(RemoteSave::TryLoadString(Key)), QString());
    // One refusal for each of the two loads below: the first reports the failure, the second hides
    // it behind the fallback.
    Refuse("User_LoadData", 2);
    EXPECT_EQ(ResultOf(RemoteSave::TryLoadString(Key)), std::nullopt);
    EXPECT_EQ(ResultOf(RemoteSave::LoadString(Key, "own")), "own");
}

TEST_F(RemoteSaveTest, GivesNobodyTheValuesOfAnother)
{
    // Five refusals for five keys, so all of them are pending at first.
    Refuse("User_SaveData", 5);
    for (const char* key : {"a", "b", "c", "d", "e"}) ResultOf(RemoteSave::StoreValue(key, key));
    const int first = Player();
    RemoteSave::TrySavePendings();
    // Goes on as soon as one key is delivered, so that the logout can fall into the middle of the
    // delivery.
    WaitUntil([=] { return RemoteSave::GetPendings(first).size() < 5; });

    UserSession::Current()->Logout(ELogoutFlags::None);
    ResultOf(SignIn());
    ResultOf(Connect());
    const std::size_t left = RemoteSave::GetPendings(first).size();
    // Ten seconds of frames, 40 times 0.25, give a leftover delivery the time to reach the new
    // player's account.
    for (int i = 0; i < 40; ++i) Frames::Step(0.25);
    for (const char* key : {"a", "b", "c", "d", "e"})
        EXPECT_EQ(ResultOf(Hub().User_LoadData(key)), QString()) << key;
    // What the first player still had pending is neither sent under the other name nor dropped.
    EXPECT_EQ(RemoteSave::GetPendings(first).size(), left);
}

}
