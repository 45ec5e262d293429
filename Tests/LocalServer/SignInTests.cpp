/*
 * Checks how players prove a contact with a one-time code, and which account they reach by it. A
 * player asks for a code, sends it back with the contact, and may receive the access token of an
 * account. Requests go on using the token stored in the player, so a test that switches accounts
 * has to store the new one itself. Codes are aged by moving the server's clock, and lost answers
 * are planned on the server.
 */
#include "Accounts/Account.h"
#include "RestAPI/UserRecords.h"
#include "TestPlayer.h"

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Auth;

namespace {

const QString Phone = "09121234567";

class SignInTests : public testing::Test
{
protected:
    static QByteArray Code(const QString& contact, int code)
    {
        return QStringLiteral(R"({"value": "%1", "otp": "%2"})").arg(contact).arg(code).toUtf8();
    }

    // The server puts the code into its answer, so no message has to be read. If the answer has no
    // code, value() throws and ends the test.
    static int AskForCode(const TestPlayer& player, const QString& path, const QString& contact)
    {
        return player.Ask<SignUpResp>("POST", path, R"({"value": ")" + contact.toUtf8() + R"("})")
            .Otp.value();
    }

    static SignUpVerifyResp SignUp(const TestPlayer& player, const QString& contact)
    {
        // Clients ask for the code with the contact in lower case, but send the code with the contact as the
        // player has typed it.
        const int code = AskForCode(player, "auth/signup", contact.toLower());
        return player.Ask<SignUpVerifyResp>("POST", "auth/signup/verify", Code(contact, code));
    }

    TestServer Server;
    TestPlayer Sara{Server, "saras-phone"};
};

}

TEST_F(SignInTests, OpensTheAccountOnAnotherDevice)
{
    // Each pair is one contact typed in two ways, with Persian digits or with other capitals, and
    // both must lead to the same account.
    const std::pair<QString, QString> typed[]{{Phone, "۰۹۱۲۱۲۳۴۵۶۷"}, {"Sara@mail.ir", "sara@Mail.IR"}};
    for (const auto& [first, later] : typed) {
        SCOPED_TRACE(first.toStdString());
        EXPECT_EQ(SignUp(Sara, first).Status, SignUpVerifyResp::SignUpVerifyStatus::Success);
        TestPlayer tablet(Server, "tablet");
        const int code = AskForCode(tablet, "auth/signin", later);
        // Until here the tablet has an account of its own, created by the constructor. The new
        // token replaces that one, so the next login opens Sara's.
        tablet.Token = tablet.Ask<SignInVerifyResp>("POST", "auth/signin/verify", Code(later, code))
                           .AccessToken.toUtf8();

        const LoginResp saras = Sara.Login();
        // The second round adds an address to the same account, so the number from the first round
        // must still be there.
        EXPECT_EQ(saras.UserInfo->PhoneNumber, Phone);
        EXPECT_EQ(tablet.Login().UserInfo->ExternalUserId, saras.UserInfo->ExternalUserId);
        const auto recovered = tablet.Ask<RecoverResp>("GET", "auth/recover");
        EXPECT_EQ(recovered.Status, RecoverResp::ERecoverStatus::RegisteredUserFound);
        EXPECT_EQ(recovered.Username, saras.Username);
    }
    EXPECT_EQ(Sara.Login().UserInfo->Email, "sara@mail.ir");
}

TEST_F(SignInTests, RefusesCodesThatProveNothing)
{
    const auto verify = [&](int code, const QString& contact = Phone) {
        return Sara.Send("POST", "auth/signup/verify", Code(contact, code)).Status;
    };
    int code = AskForCode(Sara, "auth/signup", Phone);
    // Neither another number nor a wrong guess uses up the code, so the right pair still works
    // afterwards. Only that success does, and the same pair is refused the second time.
    EXPECT_EQ(verify(code, "09120000000"), 400);
    EXPECT_EQ(verify(code + 1), 400);
    EXPECT_EQ(verify(code), 200);
    EXPECT_EQ(verify(code), 400) << "used";

    code = AskForCode(Sara, "auth/signup", Phone);
    Server.MoveClock(std::chrono::seconds(121));
    EXPECT_EQ(verify(code), 400) << "old";

    code = AskForCode(Sara, "auth/signup", Phone);
    // The guesses run from code + 1 to code + 5, so none of them is right. After five, even the
    // right code is refused, and the player needs a new one.
    for (int wrong = 1; wrong <= 5; ++wrong) EXPECT_EQ(verify(code + wrong), 400);
    EXPECT_EQ(verify(code), 400) << "guessed too often";
    EXPECT_EQ(verify(AskForCode(Sara, "auth/signup", Phone)), 200);
}

TEST_F(SignInTests, RepeatsALostAnswerToTheCallThatToldTheCode)
{
    for (const QString path : {"auth/signup", "auth/signin"}) {
        SCOPED_TRACE(path.toStdString());
        const QByteArray code = Code(Phone, AskForCode(Sara, path, Phone));
        const auto verify = [&](const QByteArray& callId) {
            return Sara.Send("POST", path + "/verify", code, callId).Status;
        };
        // The client gets a single byte, but the server has already used up the code. Only a call
        // with the same id can therefore still succeed; another id or none is treated as a second
        // use.
        Server.Plan({.Path = "/api/v1/" + path + "/verify", .BreakAfter = 1});
        verify("first");
        EXPECT_EQ(verify("another"), 400);
        EXPECT_EQ(verify({}), 400);
        EXPECT_EQ(verify("first"), 200);
    }
    EXPECT_EQ(Sara.Login().UserInfo->PhoneNumber, Phone);
}

TEST_F(SignInTests, ConfirmsANumberHoweverLateTheCallIsRepeated)
{
    Sara.Send("PUT", "user/update-phone", R"({"value": ")" + Phone.toUtf8() + R"("})");
    // The code is taken from the server here, and is sent as a number called "code", unlike the
    // text called "otp" that signing up needs.
    const QString code =
        QStringLiteral(R"({"value": "%1", "code": %2})").arg(Phone).arg(Server.CodeFor(Phone));
    const auto verify = [&](const QByteArray& callId) {
        return Sara.Ask<RestAPI::User::VerifyPhoneResp>("PUT", "user/verify-phone", code.toUtf8(), callId)
            .Status;
    };
    EXPECT_EQ(verify("first"), 0);
    // Codes for signing up are too old after 121 seconds, and this is 180. The repeated call still
    // gets its first answer, status 0, whereas a new id has the code checked again and gets 1.
    Server.MoveClock(std::chrono::minutes(3));
    EXPECT_EQ(verify("first"), 0);
    EXPECT_EQ(verify("another"), 1);
    EXPECT_EQ(Sara.Login().UserInfo->PhoneNumber, Phone);
}

TEST_F(SignInTests, LeadsToTheAccountThatHasTheNumberAlready)
{
    SignUp(Sara, Phone);
    const QString name = Sara.Login().Username;
    TestPlayer newcomer(Server, "new-phone");
    // The code is right, but the number belongs to Sara. The answer then carries her name and a
    // token for her account, while the newcomer's own account stays as it is until that token is
    // stored below.
    const SignUpVerifyResp taken = SignUp(newcomer, Phone);
    EXPECT_EQ(taken.Status, SignUpVerifyResp::SignUpVerifyStatus::PhoneAlreadyTaken);
    EXPECT_EQ(taken.Name, name);
    EXPECT_NE(newcomer.Ask<RecoverResp>("GET", "auth/recover").Username, name);

    newcomer.Token = taken.AccessToken.toUtf8();
    EXPECT_EQ(newcomer.Send("GET", "auth/refresh-device").Status, 200);
    EXPECT_EQ(newcomer.Ask<RecoverResp>("GET", "auth/recover").Username, name);
}

TEST_F(SignInTests, MovesAnAccountToAnotherNumber)
{
    const TestPlayer omid(Server);
    SignUp(omid, Phone);
    SignUp(Sara, "09120000001");
    // Gives the status inside the answer: 1 for a number that another account has, 0 if a code was
    // issued. The HTTP status is 200 in both cases, or Ask would throw.
    const auto ask = [&](const QString& phone) {
        return Sara
            .Ask<RestAPI::User::StatusResp>("PUT", "user/update-phone",
                                            R"({"value": ")" + phone.toUtf8() + R"("})")
            .Status;
    };
    const auto verify = [&](const QString& phone, int code) {
        const QString body = QStringLiteral(R"({"value": "%1", "code": %2})").arg(phone).arg(code);
        return Sara.Ask<RestAPI::User::VerifyPhoneResp>("PUT", "user/verify-phone", body.toUtf8()).Status;
    };
    const QString phone = "09120000002";
    EXPECT_EQ(ask(Phone), 1);
    EXPECT_EQ(ask(phone), 0);
    const int code = Server.CodeFor(phone);
    EXPECT_EQ(verify(phone, code + 1), 1);
    EXPECT_EQ(verify(phone.chopped(1), code), 1) << "incomplete";
    // Even a code that was issued for this number doesn't help, because Omid's account holds it.
    EXPECT_EQ(verify(Phone, AskForCode(Sara, "auth/signin", Phone)), 1) << "taken";
    // The three failures before this one haven't spoiled the code.
    EXPECT_EQ(verify(phone, code), 0);
    EXPECT_EQ(Sara.Login().UserInfo->PhoneNumber, phone);

    ask(phone);
    // Five wrong guesses block the code, as they do when signing up. The right one then gets
    // status 2, which differs from the 1 for a wrong code.
    for (int wrong = 1; wrong <= 5; ++wrong) EXPECT_EQ(verify(phone, Server.CodeFor(phone) + wrong), 1);
    EXPECT_EQ(verify(phone, Server.CodeFor(phone)), 2);
}

TEST_F(SignInTests, RefusesWhatIsNoContactOrName)
{
    // The numbers are a digit short or end in a letter, and the addresses lack a part. A change of
    // number takes no address. The names are too short, blank, hyphenated, or 21 characters long.
    const struct
    {
        const char* Method;
        const char* Path;
        const char* Value;
    } refused[]{
        {"POST", "auth/signup", "0912123456"},
        {"POST", "auth/signup", "0912123456x"},
        {"POST", "auth/signup", ""},
        {"POST", "auth/signup", "sara@mail"},
        {"POST", "auth/signin", "sara"},
        {"PUT", "user/update-phone", "sara@mail.ir"},
        {"PUT", "user/update-username", "سا"},
        {"PUT", "user/update-username", "    "},
        {"PUT", "user/update-username", "sara-a"},
        {"PUT", "user/update-username", "123456789012345678901"},
    };
    const QString name = Sara.Login().Username;
    for (const auto& [method, path, value] : refused) {
        SCOPED_TRACE(std::string(path) + ' ' + value);
        const auto answer = Sara.Send(method, path, QByteArray(R"({"value": ")") + value + R"("})");
        EXPECT_EQ(answer.Status, 400);
        EXPECT_TRUE(answer.Body.contains("error"));
    }
    // Ten refusals later the name is still the old one. The four letters sent next are accepted,
    // so it is the values above that were refused and not the call itself.
    EXPECT_EQ(Sara.Login().Username, name);
    EXPECT_EQ(Sara.Send("PUT", "user/update-username", R"({"value": "سارا"})").Status, 200);
    EXPECT_EQ(Sara.Login().Username, "سارا");
}
