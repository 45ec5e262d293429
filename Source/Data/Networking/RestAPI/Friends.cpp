/*
 * Fetches lists of users and changes friendships, all through the EconomyQueue, so the calls go
 * out in their order. A failure logs the player out, except that Request leaves a refusal to its
 * caller.
 */
#include "Networking/RestAPI/Friends.h"

#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI.h"

#include <QUrl>

namespace OlvexApp::RestAPI::Friends {

Task<UserListResp> Mine(std::stop_token ct)
{
    return Get<UserListResp>("/api/v1/friends/mine", std::move(ct), EconomyRelated);
}

Task<UserListResp> Suggested(std::stop_token ct)
{
    return Get<UserListResp>("/api/v1/friends/suggested", std::move(ct), EconomyRelated);
}

Task<UserListResp> Pending(std::stop_token ct)
{
    return Get<UserListResp>("/api/v1/friends/pending", std::move(ct), EconomyRelated);
}

Task<UserListResp> Search(QString text, std::stop_token ct)
{
    // Without the encoding, a character such as & or # would end the value early: "a&b" is sent as
    // "a%26b".
    return Get<UserListResp>("/api/v1/friends/search?username=" + QUrl::toPercentEncoding(text),
                             std::move(ct), EconomyRelated);
}

Task<> BreakUp(int userId, std::stop_token ct)
{
    return Delete("/api/v1/friends/break-up", {{"userId", userId}}, std::move(ct), EconomyRelated);
}

Task<> Accept(int userId, std::stop_token ct)
{
    return Put("/api/v1/friends/accept", {{"userId", userId}}, std::move(ct), EconomyRelated);
}

Task<> Request(int userId, std::stop_token ct)
{
    try {
        // The name is qualified because this namespace has its own Request. The co_await must stay
        // inside the try: a task that was merely returned would throw at the caller, past the
        // catch below.
        co_await RestAPI::Request<void>(
            "POST", "/api/v1/friends/request", {{"userId", userId}},
            {.CancellationToken = std::move(ct), .IsEconomyRelated = EconomyRelated, .MayBeRefused = true});
    } catch (const HttpRequestException& failure) {
        // 409: the other player has been asked before.
        if (failure.ResponseCode() != 409) throw;
    }
}

Task<> Reject(int userId, std::stop_token ct)
{
    return Put("/api/v1/friends/reject", {{"userId", userId}}, std::move(ct), EconomyRelated);
}

}
