#include "Endpoints/Endpoints.h"

#include <boost/describe.hpp>

using namespace OlvexApp;

namespace LocalServer {

namespace {

enum class AuthenticationType
{
    Sms = 1,
    Email = 2
};

struct AuthenticationSetting
{
    LocalServer::AuthenticationType AuthenticationType = AuthenticationType::Sms;
    int OtpLifetimeInSeconds = 120;
};
BOOST_DESCRIBE_STRUCT(AuthenticationSetting, (), (AuthenticationType, OtpLifetimeInSeconds))

struct UserInfo
{
    int Id = 0;
    unsigned ExternalUserId = 0;
    QString SupportId;
    QString FriendCode;
    QString PhoneNumber;
    QString Email;
    bool HasAgeProvince = false;
    RawJson Experiment{};
    bool IsRated = false;

    static constexpr JsonName JsonNames[] = {
        {"ExternalUserId", "xid"},
        {"SupportId", "sid"},
        {"FriendCode", "fc"},
        {"Email", "emailAddress"},
        {"HasAgeProvince", "ageProvince"},
    };
};
BOOST_DESCRIBE_STRUCT(UserInfo, (),
                      (Id, ExternalUserId, SupportId, FriendCode, PhoneNumber, Email, HasAgeProvince,
                       Experiment, IsRated))

enum class LoginStatus
{
    LoggedIn = 0,
    AnonymousUserCreated = 1,
    Invalid = 100
};

struct LoginAnswer
{
    LoginStatus Status = LoginStatus::Invalid;
    QString AccessToken{};
    QString Username{};
    std::optional<UserInfo> User{};
};
BOOST_DESCRIBE_STRUCT(LoginAnswer, (), (Status, AccessToken, Username, User))

enum class RecoverStatus
{
    NoUserFound,
    AnonymousUserFound,
    RegisteredUserFound
};

struct RecoverAnswer
{
    RecoverStatus Status = RecoverStatus::NoUserFound;
    QString AccessToken{};
    QString Username{};
};
BOOST_DESCRIBE_STRUCT(RecoverAnswer, (), (Status, AccessToken, Username))

}

static UserInfo InfoOf(const Account& account)
{
    return {.Id = account.Id,
            .ExternalUserId = account.ExternalId,
            .SupportId = QString::number(account.ExternalId),
            .FriendCode = QString::number(account.ExternalId, 36).toUpper(),
            .PhoneNumber = account.PhoneNumber,
            .Email = account.EmailAddress};
}

/// Without a token, whoever asks is new here.
static LoginAnswer Login(const Accounts& players, const HttpRequest& request)
{
    const QByteArray token = TokenOf(request);
    if (token.isEmpty()) {
        const Account newcomer = players.Create(request.Header("X-Device-UID"));
        return {LoginStatus::AnonymousUserCreated, players.NewToken(newcomer), newcomer.Username,
                InfoOf(newcomer)};
    }
    const std::optional<Account> account = players.FindByToken(token);
    if (!account) return {.Status = LoginStatus::Invalid};
    return {LoginStatus::LoggedIn, {}, account->Username, InfoOf(*account)};
}

/// The owner of a registered account has to sign in: the device alone opens only accounts that have no other
/// key.
static RecoverAnswer Recover(const Accounts& players, const HttpRequest& request)
{
    const std::optional<Account> account = players.FindByDevice(request.Header("X-Device-UID"));
    if (!account) return {.Status = RecoverStatus::NoUserFound};
    if (account->IsRegistered()) return {RecoverStatus::RegisteredUserFound, {}, account->Username};
    return {RecoverStatus::AnonymousUserFound, players.NewToken(*account), account->Username};
}

void AddAuthEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/auth/authentication-setting", [] { return AuthenticationSetting(); });
    router.Get("/api/v1/auth/login",
               [&](const HttpRequest& request) { return Login(game.Players, request); });
    router.Get("/api/v1/auth/recover",
               [&](const HttpRequest& request) { return Recover(game.Players, request); });
}

}
