#include "Account/UserSession.h"

#include "EventHub.h"
#include "Frames.h"
#include "LogLines.h"
#include "Storage/UserPref.h"

#include <QHash>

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
        if (!IsReadable) throw Exception("locked");
        co_return Values.value(key, "");
    }
    Task<> Write(QString key, QString value) override
    {
        Values[key] = value;
        co_return;
    }

    QHash<QString, QString> Values;
    bool IsReadable = true;
};

class UserSessionTest : public Test
{
protected:
    UserSessionTest() { Start(Other = {}); }
    ~UserSessionTest() override
    {
        UserSession::SetCurrent(nullptr);
        Start(Other = {});
    }

    /// Loads the token like a new start of the client.
    static void Start(Credentials& store) { EXPECT_FALSE(UserSession::LoadAuthorization(store).IsFailed()); }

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
    Start(Other);
    EXPECT_EQ(UserSession::Authorization(), "");
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "Bearer mine");
}

TEST_F(UserSessionTest, LeavesATokenAloneThatItCannotRead)
{
    Store.Values["auth"] = "Bearer stored";
    Store.IsReadable = false;
    Start(Store);
    EXPECT_EQ(UserSession::Authorization(), "");
    UserSession::SetAuthorization("Bearer of this run");
    EXPECT_EQ(UserSession::Authorization(), "Bearer of this run");
    EXPECT_EQ(Store.Values["auth"], "Bearer stored");
}

TEST_F(UserSessionTest, EndsALogin)
{
    Start(Store);
    UserSession::SetAuthorization("Bearer mine");
    const auto prepare = [] {
        for (int user : {5, 6}) UserPref::SetString(user, "remote-save.pending.draft.deck", "draft.deck");
        UserPref::SetInt(5, "remote-save", 1);
        return Login(5);
    };
    int logouts = 0;
    const EventHub<UserLogoutEvent>::Handler count([&](const UserLogoutEvent&) {
        EXPECT_FALSE(IUserProfile::Current);
        ++logouts;
    });
    EventHub<UserLogoutEvent>::Subscribe(count);

    const std::stop_token loginEnd = UserSession::LoginEnd();
    prepare()->Logout(ELogoutFlags::None);
    EXPECT_FALSE(UserSession::Current());
    EXPECT_TRUE(loginEnd.stop_requested());
    EXPECT_FALSE(UserSession::LoginEnd().stop_requested());
    EXPECT_EQ(Store.Values["auth"], "Bearer mine");
    EXPECT_EQ(UserPref::LoadAll(5).size(), 2);

    const LogLines log;
    prepare()->Logout({ELogoutFlags::DeleteToken, ELogoutFlags::DeleteRemoteSavePendings});
    EXPECT_THAT(log.Get(),
                ElementsAre("[UserProfile] Logging out with flag: DeleteToken, DeleteRemoteSavePendings"));
    EXPECT_EQ(Store.Values["auth"], "");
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
    session->SetServerTime(noon, Frames::RealTime());
    EXPECT_FALSE(UserSession::IsFilimoLinked());
    session->UpdateFilimoLink(noon + 60s);
    Clock.Pass(59);
    EXPECT_EQ(session->ServerTime(), noon + 59s);
    EXPECT_TRUE(UserSession::IsFilimoSubActive());
    Clock.Pass(1);
    EXPECT_FALSE(UserSession::IsFilimoSubActive());
    EXPECT_TRUE(UserSession::IsFilimoLinked());
}

}
