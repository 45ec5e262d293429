#include "Endpoints/Endpoints.h"

#include <boost/describe.hpp>

using namespace OlvexApp;

namespace LocalServer {

namespace {

enum class EAuthenticationType
{
    SMS = 1,
    Email = 2
};

struct AuthSetting
{
    EAuthenticationType AuthenticationType = EAuthenticationType::SMS;
    int OtpLifetimeInSeconds = 120;
};
BOOST_DESCRIBE_STRUCT(AuthSetting, (), (AuthenticationType, OtpLifetimeInSeconds))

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

enum class ELoginStatus
{
    LoggedIn = 0,
    AnonymousUserCreated = 1,
    AccessTokenRefreshed = 2,
    Invalid = 100
};

struct LoginResp
{
    ELoginStatus Status = ELoginStatus::Invalid;
    QString AccessToken{};
    QString Username{};
    std::optional<UserInfo> User{};
};
BOOST_DESCRIBE_STRUCT(LoginResp, (), (Status, AccessToken, Username, User))

enum class ERecoverStatus
{
    NoUserFound,
    AnonymousUserFound,
    RegisteredUserFound
};

struct RecoverResp
{
    ERecoverStatus Status = ERecoverStatus::NoUserFound;
    QString AccessToken{};
    QString Username{};
};
BOOST_DESCRIBE_STRUCT(RecoverResp, (), (Status, AccessToken, Username))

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
static LoginResp Login(const Accounts& players, const HttpRequest& request)
{
    const QByteArray token = TokenOf(request);
    if (token.isEmpty()) {
        const Account newcomer = players.Create(request.Header("X-Device-UID"));
        return {ELoginStatus::AnonymousUserCreated, players.NewToken(newcomer), newcomer.Username,
                InfoOf(newcomer)};
    }
    const std::optional<Account> account = players.FindByToken(token);
    if (!account) return {.Status = ELoginStatus::Invalid};
    return {ELoginStatus::LoggedIn, {}, account->Username, InfoOf(*account)};
}

/// The owner of a registered account has to sign in: the device alone opens only accounts that have no other
/// key.
static RecoverResp Recover(const Accounts& players, const HttpRequest& request)
{
    const std::optional<Account> account = players.FindByDevice(request.Header("X-Device-UID"));
    if (!account) return {.Status = ERecoverStatus::NoUserFound};
    if (account->IsRegistered()) return {ERecoverStatus::RegisteredUserFound, {}, account->Username};
    return {ERecoverStatus::AnonymousUserFound, players.NewToken(*account), account->Username};
}

void AddAuthEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/auth/authentication-setting", [] { return AuthSetting(); });
    router.Get("/api/v1/auth/login",
               [&](const HttpRequest& request) { return Login(game.Players, request); });
    router.Get("/api/v1/auth/recover",
               [&](const HttpRequest& request) { return Recover(game.Players, request); });
}

}
