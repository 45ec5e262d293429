/*
 * Shows a player's profile and changes the name, phone number, age and province. A new phone
 * number takes two calls: update-phone sends a code to it and stores nothing, then verify-phone
 * checks the code and saves the number. Functions that edit an account take it by value, so an
 * edit counts only once Save gets the changed copy.
 */
#include "Accounts/Contact.h"
#include "Economy/Settings.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForEconomy.h"
#include "LatinDigits.h"
#include "RestAPI/UserRecords.h"
#include "ValidateHelper.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::User;

namespace LocalServer {

namespace {

struct NewValue
{
    QString Value;
};
BOOST_DESCRIBE_STRUCT(NewValue, (), (Value))

struct NewPhone
{
    QString Value;
    int Code = 0;
};
BOOST_DESCRIBE_STRUCT(NewPhone, (), (Value, Code))

struct AgeAndProvince
{
    int Age = 0;
    int Province = 0;
};
BOOST_DESCRIBE_STRUCT(AgeAndProvince, (), (Age, Province))

}

static void UpdateUsername(const Accounts& players, Account player, const QString& name)
{
    // The refusal leaves before the save, so the stored name stays.
    if (!ValidateHelper::Username(name))
        throw HttpRefusal(400, QStringLiteral("A name has 3 to 20 letters, and no \"-\"."));
    player.Username = name;
    players.Save(player);
}

static bool IsTaken(const Accounts& players, const Account& player, const QString& phone)
{
    const std::optional<Account> owner = players.FindByContact(phone);
    // A number that already belongs to this player doesn't count as taken, so it can be confirmed
    // again.
    return owner && owner->Id != player.Id;
}

static RestAPI::User::StatusResp UpdatePhone(const Game& game, const Account& player, const QString& phone)
{
    // Status 1 means that another account has the number. No code is sent then.
    if (IsTaken(game.Players, player, phone)) return {.Status = 1};
    return {.Otp = game.OneTimeCodes.Send(phone)};
}

static VerifyPhoneResp VerifyPhone(const Game& game, Account player, const NewPhone& told,
                                   const QByteArray& callId)
{
    // Whatever is wrong with the number counts as a wrong code. A refusal would end the player's login.
    const QString phone = LatinDigits(told.Value.trimmed());
    // Asked again, since another player may have confirmed the same number after the code was
    // sent.
    if (IsTaken(game.Players, player, phone)) return {.Status = int(OneTimeCodes::EResult::Wrong)};
    const OneTimeCodes::EResult result = game.OneTimeCodes.Check(phone, told.Code, callId);
    // Any other result goes to the client as its number, and the account keeps its old phone
    // number.
    if (result != OneTimeCodes::EResult::Right) return {.Status = int(result)};
    player.PhoneNumber = phone;
    game.Players.Save(player);
    return {.Status = 0};
}

/// Only the first answer counts, and pays.
static BoolStatusResp UpdateAgeAndProvince(const Game& game, Account player, const AgeAndProvince& told)
{
    // An age other than 0 marks the question as answered.
    if (player.Age) return {.Success = false};
    player.Age = told.Age;
    player.Province = told.Province;
    // Saved before the reward is paid, so that a later call finds the age and stops above without
    // paying again.
    game.Players.Save(player);
    game.Economies.Change(player.Id, [](PlayerEconomy& economy) {
        for (const auto& [resource, amount] : EconomySettings().AgeAndProvinceReward)
            economy.Gain(resource, amount);
    });
    return {.Success = true};
}

void AddUserEndpoints(Router& router, Game& game)
{
    // The handlers capture this by reference, which leads to game.Players itself, so they stay
    // valid after this function returns as long as the game lives.
    const Accounts& players = game.Players;
    router.Get("/api/v1/user/profile", Show(game, &PlayerEconomy::Matches));
    router.Put("/api/v1/user/update-username",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   UpdateUsername(players, player, request.Json<NewValue>().Value);
               }));
    router.Put("/api/v1/user/update-phone",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return UpdatePhone(game, player, PhoneNumberOf(request.Json<NewValue>().Value));
               }));
    router.Put("/api/v1/user/verify-phone",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return VerifyPhone(game, player, request.Json<NewPhone>(), request.CallId());
               }));
    router.Put("/api/v1/user/update-ap",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return UpdateAgeAndProvince(game, player, request.Json<AgeAndProvince>());
               }));
    // Accepted but not used: the handler doesn't read the token, and the client still gets an
    // answer.
    router.Put("/api/v1/user/update-fcm-token", ForPlayer(game, [](const Account&) {}));
}

}
