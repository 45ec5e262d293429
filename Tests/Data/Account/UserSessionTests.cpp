/*
 * Exercises the process-wide token and login of the client against in-memory credential stores.
 * Loading from a store plays a new start, so switching from Store to Other and back separates what
 * was really written from what was merely held in memory. Making a store locked shows what happens
 * to a token that can be neither read nor replaced. Since token and current session are static,
 * the fixture loads an emptied Other before and after each test. The remaining tests cover data
 * folders, logout and the server's clock.
 */
#include "Account/UserSession.h"

#include "EventHub.h"
#include "Frames.h"
#include "LogLines.h"
#include "Storage/UserPref.h"

#include <QHash>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace std::chrono_literals;
using namespace testing;

namespace OlvexApp {

using UserPref = Storage::UserPref;

namespace {

/// A protected storage whose content survives the client.
class Credentials : public ICredentialStore
{
public:
    Task<QString> Read(QString key) override
    {
        // The body is a coroutine, so the exception goes to the task's promise and is not thrown
        // straight through the call.
        if (IsLocked) throw Exception("locked");
        // A missing key reads like a stored empty token: both mean that nobody is signed in.
        co_return Values.value(key, "");
    }
    Task<> Write(QString key, QString value) override
    {
        if (IsLocked) throw Exception("locked");
        Values[key] = value;
        co_return;
    }

    QHash<QString, QString> Values;
    bool IsLocked = false;
};

class UserSessionTest : public Test
{
protected:
    // The assignment empties Other and also unlocks it, which matters because one test leaves it
    // locked.
    UserSessionTest() { Start(Other = {}); }
    ~UserSessionTest() override
    {
        // The session goes first. Loading Other afterwards turns the client away from Store, which
        // is destroyed as soon as this body ends.
        UserSession::SetCurrent(nullptr);
        Start(Other = {});
    }

    /// Loads the token like a new start of the client.
    static void Start(Credentials& store) { EXPECT_FALSE(UserSession::LoadAuthorization(store).IsFailed()); }

    // The caller's pointer keeps the session alive even when a logout removes it as the current
    // one.
    static std::shared_ptr<UserSession> Login(unsigned externalId)
    {
        const auto session = std::make_shared<UserSession>();
        session->UserInfo.ExternalUserId = externalId;
        UserSession::SetCurrent(session);
        return session;
    }

    HandClock Clock;
    Credentials Store;
    /// The storage of another device. It is static because the client uses it also after the test.
    static inline Credentials Other;
};

}

TEST_F(UserSessionTest, KeepsTheTokenInTheProtectedStorage)
{
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "");
    UserSession::SetAuthorization("Bearer mine");
    // Replaces the token in memory, so the one seen after the next start must come from Store.
    Start(Other);
    EXPECT_EQ(UserSession::Authorization(), "");
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "Bearer mine");

    Login(5);
    UserSession::SetAuthorization("Bearer of another team");
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "Bearer of another team");
}

TEST_F(UserSessionTest, LeavesATokenAloneThatItCannotRead)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer stored");
    Start(Other);
    Store.IsLocked = true;
    // The read throws here, yet loading must succeed and leave the client without a token.
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "");
    // This token serves the current run alone. The stored one could not be read, so it must come
    // back once the storage opens.
    UserSession::SetAuthorization("Bearer of this run");
    EXPECT_EQ(UserSession::Authorization(), "Bearer of this run");
    Store.IsLocked = false;
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "Bearer stored");
}

TEST_F(UserSessionTest, SignsNobodyInWhoHasLeftWhileTheStorageWasLocked)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer mine");
    Store.IsLocked = true;
    // The token cannot be erased from a locked storage, so the client has to remember the removal
    // until a later start.
    Login(5)->Logout(ELogoutFlags::DeleteToken);
    Store.IsLocked = false;
    // The second start proves that the removal lasts beyond the first one that can read the
    // storage again.
    for (int start = 1; start <= 2; ++start) {
        Start(Store);
        EXPECT_EQ(UserSession::Authorization(), "");
    }
}

TEST_F(UserSessionTest, ForgetsThePlayerWhoMadeANewTeamWhileTheStorageWasLocked)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer of the old team");
    Start(Other);
    Store.IsLocked = Other.IsLocked = true;
    Start(Store);
    // This explicit clearing makes the difference to LeavesATokenAloneThatItCannotRead: without
    // it, the old token would return after the unlocking.
    UserSession::SetAuthorization({});
    UserSession::SetAuthorization("Bearer of the new team");
    Store.IsLocked = false;
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "") << "the server finds the new team by the device";
}

TEST_F(UserSessionTest, ForgetsTheTeamThatWasLeftForAnotherWhileTheStorageWasLocked)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer of the old team");
    const auto session = Login(5);
    Store.IsLocked = true;
    // The storage still holds the old team's token. Signing in with that one later would be wrong,
    // so the next start has to find none.
    UserSession::SetAuthorization("Bearer of another team");
    session->Logout(ELogoutFlags::None);
    Store.IsLocked = false;
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "");
}

TEST_F(UserSessionTest, KnowsThePlayerOfEachDataFolder)
{
    const QTemporaryDir home, second;
    const QByteArray folder = qgetenv("OLVEX_DATA"), before = qgetenv("XDG_DATA_HOME");
    // Sets the folder before loading, because the token that a start finds depends on the folder
    // in use at that moment.
    const auto startIn = [&](const QByteArray& data) {
        qputenv("OLVEX_DATA", data);
        Start(Store);
        return UserSession::Authorization();
    };
    Start(Store);
    UserSession::SetAuthorization("Bearer first");
    EXPECT_EQ(startIn(second.path().toUtf8()), "");
    UserSession::SetAuthorization("Bearer second");
    EXPECT_EQ(startIn(folder), "Bearer first");
    EXPECT_EQ(startIn(second.path().toUtf8()), "Bearer second");

    // The usual folder, whose players signed in when there were no others.
    Store.Values["auth"] = "Bearer of old";
    // Moved to a temporary directory before OLVEX_DATA is emptied, so that the usual folder is not
    // the one of whoever runs the tests.
    qputenv("XDG_DATA_HOME", home.path().toUtf8());
    EXPECT_EQ(startIn(""), "Bearer of old");
    qputenv("XDG_DATA_HOME", before);
    qputenv("OLVEX_DATA", folder);
}

TEST_F(UserSessionTest, EndsALogin)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer mine");
    // Gives user 5 two preferences and user 6 one. Dropping the pending saves of 5 must leave one
    // each.
    const auto prepare = [] {
        for (int user : {5, 6}) UserPref::SetString(user, "remote-save.pending.draft.deck", "draft.deck");
        UserPref::SetInt(5, "remote-save", 1);
        return Login(5);
    };
    int logouts = 0;
    const EventHub<UserLogoutEvent>::Handler count([&](const UserLogoutEvent&) {
        // Handlers must already find the profile gone when they hear of the logout.
        EXPECT_FALSE(IUserProfile::Current);
        ++logouts;
    });
    EventHub<UserLogoutEvent>::Subscribe(count);

    // Taken before the logout, this token belongs to the ending login. The one asked for
    // afterwards belongs to the next and must not be stopped.
    const std::stop_token loginEnd = UserSession::LoginEnd();
    prepare()->Logout(ELogoutFlags::None);
    EXPECT_FALSE(UserSession::Current());
    EXPECT_TRUE(loginEnd.stop_requested());
    EXPECT_FALSE(UserSession::LoginEnd().stop_requested());
    EXPECT_EQ(Store.Values.values(), QStringList("Bearer mine"));
    EXPECT_EQ(UserPref::LoadAll(5).size(), 2);

    const LogLines log;
    prepare()->Logout({ELogoutFlags::DeleteToken, ELogoutFlags::DeleteRemoteSavePendings});
    EXPECT_THAT(log.Get(),
                ElementsAre("[UserProfile] Logging out with flag: DeleteToken, DeleteRemoteSavePendings"));
    // Deleting the token leaves its key in place with an empty value.
    EXPECT_EQ(Store.Values.values(), QStringList(""));
    EXPECT_EQ(UserPref::LoadAll(5).size(), 1);
    EXPECT_EQ(UserPref::LoadAll(6).size(), 1);
    EXPECT_EQ(logouts, 2);
    EventHub<UserLogoutEvent>::Unsubscribe(count);
}

TEST_F(UserSessionTest, GoesByTheServersClock)
{
    EXPECT_FALSE(UserSession::IsFilimoSubActive());
    const auto session = Login(5);
    const DateTime noon = DateTimeFromTicks(638'712'000'000'000'000);
    // Ties the server's time to the frame clock, so that 59 seconds on Clock move ServerTime from
    // noon to noon + 59s.
    session->SetServerTime(noon, Frames::RealTime());
    EXPECT_FALSE(UserSession::IsFilimoLinked());
    session->UpdateFilimoLink(noon + 60s);
    Clock.Pass(59);
    EXPECT_EQ(session->ServerTime(), noon + 59s);
    EXPECT_TRUE(UserSession::IsFilimoSubActive());
    // At exactly 60 seconds the subscription is over, so the end is exclusive. The link itself
    // remains.
    Clock.Pass(1);
    EXPECT_FALSE(UserSession::IsFilimoSubActive());
    EXPECT_TRUE(UserSession::IsFilimoLinked());
}

}
