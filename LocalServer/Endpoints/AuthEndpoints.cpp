/*
 * Signs players in by token, by device or by a one-time code sent to a phone number or e-mail
 * address. `Login` creates an anonymous account when no token comes, and `Recover` finds an
 * account again by its device. Signing up and signing in with a contact take two requests: the
 * first sends a code, and the second passes through `WithCode` before `SignUp` or `SignIn` touches
 * an account. `AddAuthEndpoints` connects these steps to their routes.
 */
#include "Accounts/Contact.h"
#include "Accounts/Reminders.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "LatinDigits.h"
#include "RestAPI/AuthRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Auth;
using ELoginStatus = LoginResp::ELoginStatus;
using ERecoverStatus = RecoverResp::ERecoverStatus;

namespace LocalServer {

namespace {

struct ContactRequest
{
    QString Value;
};
BOOST_DESCRIBE_STRUCT(ContactRequest, (), (Value))

struct CodeRequest
{
    QString Value;
    QString Otp;
};
BOOST_DESCRIBE_STRUCT(CodeRequest, (), (Value, Otp))

}

// `HasAgeProvince` is judged by the age alone, and `SupportId` is the external id written as text.
static std::shared_ptr<UserInfo> InfoOf(const Account& account)
{
    return std::make_shared<UserInfo>(UserInfo{.Id = account.Id,
                                               .ExternalUserId = account.ExternalId,
                                               .SupportId = QString::number(account.ExternalId),
                                               .FriendCode = account.FriendCode(),
                                               .PhoneNumber = account.PhoneNumber,
                                               .Email = account.EmailAddress,
                                               .HasAgeProvince = account.Age.has_value(),
                                               .Experiment = Reminders(),
                                               .IsRated = account.IsRated});
}

static QByteArray DeviceOf(const HttpRequest& request) { return request.Header("X-Device-UID"); }

/// Creates an account if the request has no token.
static LoginResp Login(const Accounts& players, const HttpRequest& request, const auto& whenSignedIn)
{
    const QByteArray token = TokenOf(request);
    const bool isNew = token.isEmpty();
    // Only a missing token leads to a new account. A token that matches nobody ends as `Invalid`
    // below, so a client with a stale token doesn't silently get an empty account.
    std::optional<Account> account = isNew ? players.Create() : players.FindByToken(token);
    if (!account) return {.Status = ELoginStatus::Invalid};
    players.SignIn(*account, DeviceOf(request), request.Header("X-Device"));
    whenSignedIn(*account);
    // The token field stays empty, because the client already holds the token it sent.
    if (!isNew) return {ELoginStatus::LoggedIn, {}, account->Username, InfoOf(*account)};
    // Ties the device to the new account, so that `Recover` can find it if the client loses its
    // token.
    players.Remember(DeviceOf(request), *account);
    return {ELoginStatus::AnonymousUserCreated, players.NewToken(*account), account->Username,
            InfoOf(*account)};
}

/// The owner of a registered account has to sign in: the device alone opens only accounts that have no other
/// key.
static RecoverResp Recover(const Accounts& players, const HttpRequest& request)
{
    const std::optional<Account> account = players.FindByDevice(DeviceOf(request));
    if (!account) return {.Status = ERecoverStatus::NoUserFound};
    // The name tells the client whose account it is, but the token stays empty.
    if (account->IsRegistered()) return {ERecoverStatus::RegisteredUserFound, {}, account->Username};
    return {ERecoverStatus::AnonymousUserFound, players.NewToken(*account), account->Username};
}

// Phone numbers and e-mail addresses

static SignInResp SendCodeToOwner(const Game& game, const HttpRequest& request)
{
    // `SendCodeToOwner` and `WithCode` both pass the contact through `ContactOf`, so that the code
    // is checked under the same form in which it was sent.
    const QString contact = ContactOf(request.Json<ContactRequest>().Value);
    if (!game.Players.FindByContact(contact)) return {.Status = SignInResp::SignInStatus::UserNotFound};
    return {.Otp = game.OneTimeCodes.Send(contact)};
}

/// Calls `next` if the request has the right code for its contact. Returns the refusal of a wrong code,
/// because an exception would undo the count of wrong tries.
template <class Next>
static HttpAnswer WithCode(const Game& game, const HttpRequest& request, Next next)
{
    const auto told = request.Json<CodeRequest>();
    const QString contact = ContactOf(told.Value);
    // Digits of other scripts are turned into Latin ones first. Text that is no number becomes 0
    // and is checked like any other code.
    const auto result = game.OneTimeCodes.Check(contact, LatinDigits(told.Otp).toInt(), request.CallId());
    if (result != OneTimeCodes::EResult::Right)
        return HttpRefusal(400, QStringLiteral("This code is wrong, used or too old.")).Answer();
    // `SignUp` and `SignIn` return different records, and `AnswerOf` turns either into the answer
    // that this function returns.
    return Router::AnswerOf([&] { return next(contact); });
}

// Takes the player by value, since `Register` changes the account before it is saved.
static SignUpVerifyResp SignUp(const Accounts& players, Account player, const QString& contact)
{
    const std::optional<Account> owner = players.FindByContact(contact);
    // The contact may already belong to the same player, who then simply registers it again. If it
    // belongs to another account, the caller's account stays as it is, and the answer has a token
    // for the owner's account, because the right code has shown that the caller can read messages
    // to this contact.
    if (owner && owner->Id != player.Id)
        return {SignUpVerifyResp::SignUpVerifyStatus::PhoneAlreadyTaken, owner->Username,
                players.NewToken(*owner)};
    player.Register(contact);
    players.Save(player);
    return {};
}

static SignInVerifyResp SignIn(const Accounts& players, const QByteArray& device, const QString& contact)
{
    const std::optional<Account> owner = players.FindByContact(contact);
    // A right code doesn't prove that there is an account: "signup" sends codes to contacts
    // without an owner, and they are checked in the same place.
    if (!owner) throw HttpRefusal(400, QStringLiteral("Nobody signs in with this."));
    players.Remember(device, *owner);
    return {.AccessToken = players.NewToken(*owner)};
}

// The handlers keep references to `game` and its accounts, so it must outlive the router.
void AddAuthEndpoints(Router& router, Game& game, std::function<void(const Account&)> whenSignedIn)
{
    const Accounts& players = game.Players;
    router.Get("/api/v1/auth/authentication-setting",
               [] { return AuthSetting{.OtpLifetimeInSeconds = int(OneTimeCodes::Lifetime.count())}; });
    // The callback is moved into the handler, because the parameter is gone by the time a request
    // arrives.
    router.Get("/api/v1/auth/login",
               [&players, whenSignedIn = std::move(whenSignedIn)](const HttpRequest& request) {
                   return Login(players, request, whenSignedIn);
               });
    router.Get("/api/v1/auth/recover", [&](const HttpRequest& request) { return Recover(players, request); });
    router.Get("/api/v1/auth/refresh-device",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   players.Remember(DeviceOf(request), player);
               }));

    // Unlike "signin", this sends a code whether or not the contact has an owner. `SignUp` looks
    // for one only after the code has been checked.
    router.Post("/api/v1/auth/signup", ForPlayer(game, [&](const Account&, const HttpRequest& request) {
                    return SignUpResp{
                        .Otp = game.OneTimeCodes.Send(ContactOf(request.Json<ContactRequest>().Value))};
                }));
    router.Post("/api/v1/auth/signup/verify",
                ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                    return WithCode(game, request,
                                    [&](const QString& contact) { return SignUp(players, player, contact); });
                }));
    router.Post("/api/v1/auth/signin",
                [&](const HttpRequest& request) { return SendCodeToOwner(game, request); });
    // No token is needed here: the code identifies the account, and the device is then tied to it.
    router.Post("/api/v1/auth/signin/verify", [&](const HttpRequest& request) {
        return WithCode(game, request,
                        [&](const QString& contact) { return SignIn(players, DeviceOf(request), contact); });
    });
}

}
