/*
 * Exercises the account endpoints inside the process: a test builds a GET request, gives it to the
 * router and reads the answer it returns, with no network between. The fixture keeps a temporary
 * folder, a game that stores into it, and a router made over that game's store. Restart replaces
 * the game and the router but leaves the folder, so what is still known afterwards must have come
 * from the files. Tests that need a handler of their own add it to the same router.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"

#include <QDirIterator>
#include <QTemporaryDir>

#include <boost/describe/class.hpp>

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;

namespace {

// The defaulted comparison covers all four fields, so comparing two users also notices a changed
// Sid or Fc. A new field must be added to the description below as well as here.
struct User
{
    int Id = 0;
    unsigned Xid = 0;
    QString Sid;
    QString Fc;
    friend bool operator==(const User&, const User&) = default;
};
BOOST_DESCRIBE_STRUCT(User, (), (Id, Xid, Sid, Fc))

/// What a phone reads in any of the answers.
struct Answer
{
    // Neither enumeration below contains -1. A default of 0 would read as LoggedIn or NoUserFound.
    int Status = -1;
    QString AccessToken;
    QString Username;
    // The leading colons are needed because the member has the same name as its type. An empty
    // value means that the answer names no user, which is different from a user with Id 0.
    std::optional<::User> User;
};
BOOST_DESCRIBE_STRUCT(Answer, (), (Status, AccessToken, Username, User))

enum LoginStatus
{
    LoggedIn = 0,
    AnonymousUserCreated = 1,
    Invalid = 100
};
enum RecoverStatus
{
    NoUserFound = 0,
    AnonymousUserFound = 1,
    RegisteredUserFound = 2
};

class AccountTests : public testing::Test
{
protected:
    AccountTests() { Restart(); }

    // Stands for a new start of the server on the same files. The router has to be made again
    // after the game, since it is built on the store of one particular game. Routes that a test
    // has added itself are gone afterwards.
    void Restart()
    {
        Served = std::make_unique<Game>(Folder.path());
        Paths.emplace(Served->Store);
        AddAuthEndpoints(*Paths, *Served, [](const Account&) {});
    }

    // An empty token or device leaves its header out altogether, so Login({}) asks without
    // credentials and not with an empty bearer token. The token "abc" gives "Authorization: Bearer
    // abc".
    static HttpRequest Request(const QString& path, const QString& token, const QByteArray& device = {})
    {
        HttpRequest request{.Method = "GET", .Url = "/api/v1/auth/" + path};
        if (!token.isEmpty()) request.Headers.emplace_back("Authorization", "Bearer " + token.toUtf8());
        if (!device.isEmpty()) request.Headers.emplace_back("x-device-uid", device);
        return request;
    }

    // Reads only the body. The Status in the result is the one of the JSON, not that of HTTP.
    Answer Login(const QString& token, const QByteArray& device = {}) const
    {
        return JsonHelper::DeserializeUTF8<Answer>(Paths->Answer(Request("login", token, device)).Body);
    }

    Answer Recover(const QByteArray& device) const
    {
        return JsonHelper::DeserializeUTF8<Answer>(Paths->Answer(Request("recover", {}, device)).Body);
    }

    // Members are destroyed from the last to the first: the router goes before the game whose
    // store it uses, and the folder is removed when both are gone.
    QTemporaryDir Folder;
    std::unique_ptr<Game> Served;
    std::optional<Router> Paths;
};

}

TEST_F(AccountTests, KnowsAPlayerAgainByTheTokenOfTheFirstLogin)
{
    const Answer first = Login({});
    EXPECT_EQ(first.Status, AnonymousUserCreated);
    ASSERT_TRUE(first.User);
    EXPECT_GT(first.User->Xid, 0u);
    EXPECT_FALSE(first.Username.contains('-'));

    // From here on only the files can tell the server whose token this is.
    Restart();
    const Answer second = Login(first.AccessToken);
    EXPECT_EQ(second.Status, LoggedIn);
    EXPECT_EQ(second.User, first.User);
    EXPECT_EQ(second.Username, first.Username);
    // The token is handed over when the account is made; a later login with it gets none.
    EXPECT_TRUE(second.AccessToken.isEmpty());

    EXPECT_NE(Login({}).User, first.User);
}

TEST_F(AccountTests, RejectsATokenThatItNeverGave)
{
    // Pasted into an SQL query this text would change its meaning. Here it has to count as one
    // more unknown token.
    const Answer answer = Login("' OR 1 --");
    EXPECT_EQ(answer.Status, Invalid);
    EXPECT_FALSE(answer.User);
}

TEST_F(AccountTests, RecoversTheLastAccountOfADevice)
{
    EXPECT_EQ(Recover("phone").Status, NoUserFound);
    // Without a token each login makes an account, so the phone now has two and the later one must
    // be found.
    Login({}, "phone");
    const Answer last = Login({}, "phone");
    // This account belongs to no device, and asking without a device must not find it.
    Login({});
    EXPECT_EQ(Recover({}).Status, NoUserFound);

    const Answer recovered = Recover("phone");
    EXPECT_EQ(recovered.Status, AnonymousUserFound);
    EXPECT_EQ(recovered.Username, last.Username);
    // Recovery gives out a token that opens the account, and the one from the login remains valid
    // beside it.
    EXPECT_EQ(Login(recovered.AccessToken).User, last.User);
    EXPECT_EQ(Login(last.AccessToken).Status, LoggedIn);
}

TEST_F(AccountTests, LetsNobodyIntoARegisteredAccountByItsDeviceAlone)
{
    Account account = Served->Players.Create();
    Served->Players.Remember("phone", account);
    // The number is set on a local copy, so the account counts as registered only after Save.
    account.PhoneNumber = "09120000000";
    Served->Players.Save(account);

    const Answer answer = Recover("phone");
    EXPECT_EQ(answer.Status, RegisteredUserFound);
    EXPECT_EQ(answer.Username, account.Username);
    EXPECT_TRUE(answer.AccessToken.isEmpty());
}

TEST_F(AccountTests, TellsWhoAsksAndRefusesStrangers)
{
    // The handler checks nothing itself: the 401 for a missing or unknown token has to come from
    // SignedIn. The id it returns becomes the text of the body, which is read back as a number.
    Paths->Get("/api/v1/auth/me",
               [this](const HttpRequest& request) { return Served->Players.SignedIn(request).Id; });
    EXPECT_EQ(Paths->Answer(Request("me", {})).Status, 401);
    EXPECT_EQ(Paths->Answer(Request("me", "wrong")).Status, 401);
    const Answer player = Login({});
    EXPECT_EQ(Paths->Answer(Request("me", player.AccessToken)).Body.toInt(), player.User->Id);
}

TEST_F(AccountTests, ForgetsWhatARefusedRequestHasDone)
{
    // The account is created before the handler throws, so an empty list at the end shows that the
    // refusal has undone it.
    Paths->Get("/api/v1/auth/refused", [this] {
        Served->Players.Create();
        throw HttpRefusal(400, "No.");
    });
    EXPECT_EQ(Paths->Answer(Request("refused", {})).Status, 400);
    EXPECT_TRUE(Served->Players.All().empty());
}

TEST_F(AccountTests, ChargesOnceForARepeatedCallAfterRefusingIt)
{
    // The first call is refused with 400 and the second, with the same key, must run again and
    // charge 100. The third gets 200 without a new charge, so the gold falls by 100 and not by
    // 200. A refusal therefore must not use up the key.
    int calls = 0;
    Paths->Get("/api/v1/auth/buy", ForPlayer(*Served, [&](const Account& player) {
                   return Served->Economies.Change(player.Id, [&](PlayerEconomy& economy) {
                       if (++calls == 1) return HttpRefusal(400, "Not yet.").Answer();
                       economy.Charge(EResourceType::Gold, 100);
                       return HttpAnswer();
                   });
               }));
    const Answer player = Login({});
    HttpRequest request = Request("buy", player.AccessToken);
    request.Headers.emplace_back("Idempotency-Key", "first");
    const auto gold = [&] { return Served->Economies.Of(player.User->Id).Wallet.Gold; };
    const int before = gold();
    EXPECT_EQ(Paths->Answer(request).Status, 400);
    EXPECT_EQ(Paths->Answer(request).Status, 200);
    EXPECT_EQ(Paths->Answer(request).Status, 200);
    EXPECT_EQ(gold(), before - 100);
}

TEST_F(AccountTests, KeepsNoSecretThatOpensAnAccount)
{
    const Answer answer = Login({}, "phone-of-a-player");
    // The game has to be gone before its files are read, so that what it writes while closing is
    // looked at too. The router must not be asked from here on.
    Served.reset();
    QDirIterator files(Folder.path(), QDir::Files);
    while (files.hasNext()) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        const QByteArray content = file.readAll();
        // An empty token would be found in any content, so the test cannot pass just because the
        // login gave none.
        EXPECT_FALSE(content.contains(answer.AccessToken.toUtf8()));
        EXPECT_FALSE(content.contains("phone-of-a-player"));
    }
}
