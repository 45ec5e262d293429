#include "Endpoints/Endpoints.h"
#include "RestAPI/AuthRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Auth;
using ELoginStatus = LoginResp::ELoginStatus;
using ERecoverStatus = RecoverResp::ERecoverStatus;

namespace LocalServer {

static std::shared_ptr<UserInfo> InfoOf(const Account& account)
{
    return std::make_shared<UserInfo>(
        UserInfo{.Id = account.Id,
                 .ExternalUserId = account.ExternalId,
                 .SupportId = QString::number(account.ExternalId),
                 .FriendCode = QString::number(account.ExternalId, 36).toUpper(),
                 .PhoneNumber = account.PhoneNumber,
                 .Email = account.EmailAddress,
                 .HasAgeProvince = account.Age.has_value()});
}

/// Without a token, whoever asks is new here.
static LoginResp Login(const Game& game, const HttpRequest& request)
{
    const Accounts& players = game.Players;
    const QByteArray token = TokenOf(request);
    if (token.isEmpty()) {
        const Account newcomer = players.Create(request.Header("X-Device-UID"));
        return {ELoginStatus::AnonymousUserCreated, players.NewToken(newcomer), newcomer.Username,
                InfoOf(newcomer)};
    }
    const std::optional<Account> account = players.FindByToken(token);
    if (!account) return {.Status = ELoginStatus::Invalid};
    game.Unheard.Forget(account->Id);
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
    router.Get("/api/v1/auth/authentication-setting",
               [] { return AuthSetting{.OtpLifetimeInSeconds = 120}; });
    router.Get("/api/v1/auth/login", [&](const HttpRequest& request) { return Login(game, request); });
    router.Get("/api/v1/auth/recover",
               [&](const HttpRequest& request) { return Recover(game.Players, request); });
}

}
