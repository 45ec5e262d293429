#pragma once

#include "Networking/JsonBody.h"
#include "Task.h"

#include <stop_token>

/// The client's calls to the game server. Each group of addresses has its own namespace, with a header in the
/// folder RestAPI. This header has the functions that all of them use.
///
/// A call that fails throws an `HttpRequestException` with a message for the player.
namespace OlvexApp::RestAPI {

/// For calls about what the player owns and earns, but also about friends, cards and avatars. They go out one
/// at a time, in their order, and are repeated when the connection fails. When one of them fails in spite of
/// that, the player gets an error message and is logged out.
inline constexpr bool EconomyRelated = true;

struct RequestOptions
{
    std::stop_token CancellationToken{};
    bool IsEconomyRelated = false;
    /// When the server refuses this call, only the caller is told: the player stays logged in.
    bool MayBeRefused = false;
    /// In place of the game server's.
    QString BaseUrl{};
};

/// Calls `begin`. Whatever it and its coroutines fetch from the server is fetched in the background: these
/// calls don't wait in the `EconomyQueue`, and no other call waits behind them. When one fails, only its
/// caller is notified.
///
/// If the player begins or completes a change before the answer comes, the answer may be outdated. If the app
/// hub's connection is lost, the answer may never come. Then the call fails with an `Exception` that has no
/// message for the player. Calls of a hub fail when no answer has come after `HttpRequest::Timeout`.
template <class Begin>
auto FetchInBackground(Begin begin)
{
    const QScopedValueRollback mark(IsFetchingQuietly, true);
    return begin();
}

/// The answer's bytes as they came.
Task<QByteArray> RequestRaw(QString method, QString url, JsonBody body, RequestOptions options);

/// Cancels the economy calls that wait for their turn.
void CleanRequestQueue();

/// Types that have a value for an empty answer: a null pointer, or an empty list.
template <class T>
concept MayBeNone = std::constructible_from<T, std::nullptr_t> || requires(T& list)
{
    list.emplace_back();
};

/// Returns the answer as a `T`. Use a `std::shared_ptr` where the server may answer null or nothing: for a
/// plain value, that is an error. Without a `T`, the answer isn't read.
template <class T>
Task<T> Request(QString method, QString url, JsonBody body, RequestOptions options)
{
    const QByteArray answer =
        co_await RequestRaw(std::move(method), std::move(url), std::move(body), std::move(options));
    if constexpr (MayBeNone<T>)
        if (answer.isEmpty()) co_return T{};
    if constexpr (!std::is_void_v<T>) co_return JsonHelper::DeserializeUTF8<T>(answer);
}

/// Returns the record, or throws when the server has sent none.
template <class T>
std::shared_ptr<T> Present(std::shared_ptr<T> record)
{
    if (!record) throw Exception(QStringLiteral("The server has answered nothing."));
    return record;
}

// `url` is the path on the server: Put("/api/v1/user/update-username", {{"value", name}}, ct).

template <class T = void>
Task<T> Get(QString url, std::stop_token ct = {}, bool isEconomyRelated = false)
{
    return Request<T>("GET", std::move(url), {}, {std::move(ct), isEconomyRelated});
}

template <class T = void>
Task<T> Post(QString url, JsonBody body, std::stop_token ct = {}, bool isEconomyRelated = false)
{
    return Request<T>("POST", std::move(url), std::move(body), {std::move(ct), isEconomyRelated});
}

template <class T = void>
Task<T> Put(QString url, JsonBody body, std::stop_token ct = {}, bool isEconomyRelated = false)
{
    return Request<T>("PUT", std::move(url), std::move(body), {std::move(ct), isEconomyRelated});
}

template <class T = void>
Task<T> Delete(QString url, JsonBody body = {}, std::stop_token ct = {}, bool isEconomyRelated = false)
{
    return Request<T>("DELETE", std::move(url), std::move(body), {std::move(ct), isEconomyRelated});
}

}
