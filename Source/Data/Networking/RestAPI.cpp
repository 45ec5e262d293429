/*
 * Sends a call to the server and turns a failure into a message for the player. RequestRaw picks
 * one of three ways: economy calls go through the EconomyQueue, quiet ones through InTime, and the
 * others straight to HttpRequest. An HttpRequestException is translated, logged and thrown on to
 * the caller. If it came through a queue that is still open, it also closes that queue and leads
 * to a logout, unless the caller has allowed a refusal.
 */
#include "Networking/RestAPI.h"

#include "Account/SyncedEntry.h"
#include "Account/UserSession.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Networking/EconomyQueue.h"
#include "Networking/HttpLog.h"
#include "Networking/HttpRequest.h"
#include "Networking/IDialogs.h"
#include "Networking/PendingChange.h"
#include "Networking/RemoteAddress.h"
#include "Realtime/AppChannel.h"
#include "Texts/StringHelper.h"

#include <optional>

namespace OlvexApp {

// Only a ProtocolError carries a status from the server. A status without its own case, such as
// 404, becomes err_unknown.
static QString MessageIdOf(const HttpRequestException& failure)
{
    if (failure.RequestResult() != EWebRequestResult::ProtocolError) return "err_connection";
    switch (failure.ResponseCode()) {
    case 400: return "err_bad_request";
    case 403: return "err_user_suspended";
    case 405: return "err_method_not_allowed";
    case 500:
    case 501:
    case 502: return "err_server";
    case 503: return "err_service_unavailable";
    default: return "err_unknown";
    }
}

static void LogFailure(const QString& method, const QString& address, const HttpRequestException& failure)
{
    const bool isAnswered = failure.RequestResult() == EWebRequestResult::ProtocolError;
    QString line = isAnswered ? QString::number(failure.ResponseCode()) : QStringLiteral("Connection Error");
    line += " - " + method + ' ' + address;
    if (isAnswered) line += '\n' + HttpLog::WithoutSecrets(address, failure.ErrorBody());
    Log::Error(line);
}

/// After a failed call, the client may show possessions that the player doesn't have. Only a new login
/// corrects that.
static void LogoutWithMessage(const QString& message)
{
    if (!IDialogs::Current) return;
    IDialogs::Current->ShowFinalError(message, [] {
        if (UserSession::Current())
            UserSession::Current()->Logout(ELogoutFlags::None);
        else
            IDialogs::Current->ReturnToWelcome();
    });
}

static bool IsConnected()
{
    const auto& player = UserSession::Current();
    return player && player->AppChannel && player->AppChannel->State() == AppChannel::EState::Connected;
}

/// Throws if the answer may be outdated, or may never come.
static Task<QByteArray> InTime(Task<QByteArray> request)
{
    // Both values are taken before the wait, to be compared with the state after it. Without a
    // connection at the start, its loss can't be noticed, and only the request itself ends the
    // wait.
    const int changes = PendingChange::Stamp();
    const bool wasConnected = IsConnected();
    co_await FrameUntil([&] { return request.IsDone() || (wasConnected && !IsConnected()); });
    // The plain exceptions thrown here pass RequestRaw's catch for HttpRequestException, so they
    // are neither translated nor logged there.
    if (!request.IsDone()) throw Exception(QStringLiteral("The connection was lost."));
    const QByteArray answer = co_await request;
    if (PendingChange::Stamp() != changes)
        throw Exception(QStringLiteral("The player has changed something since."));
    co_return answer;
}

Task<QByteArray> RestAPI::RequestRaw(QString method, QString url, JsonBody body, RequestOptions options)
{
    const bool hasRoot = !options.BaseUrl.trimmed().isEmpty();
    const QString address = (hasRoot ? options.BaseUrl : RemoteAddress::Server()) + url;
    const bool isChange = method != "GET";
    // A change is never quiet: an economy call that changes something keeps its turn in the queue
    // even inside FetchInBackground.
    const bool isQuiet = IsFetchingQuietly && !isChange;
    const auto queue = options.IsEconomyRelated && !isQuiet ? EconomyQueue::Current() : nullptr;
    // Lives until the coroutine ends, so it also covers the handling of a failure below.
    std::optional<PendingChange> change;
    if (isChange) change.emplace();
    try {
        const std::stop_token& ct = options.CancellationToken;
        const Task<QByteArray> request = queue ? queue->Request(method, address, body, ct)
                                               : HttpRequest::Request(method, address, body, ct);
        co_return co_await (isQuiet ? InTime(request) : request);
    } catch (HttpRequestException& failure) {
        failure.ErrorMessage = StringHelper::Translate(MessageIdOf(failure));
        LogFailure(method, address, failure);
        // Without an answer, the server may or may not have made the change, so what the client
        // has loaded may be stale.
        const bool isUnheard = change && failure.RequestResult() != EWebRequestResult::ProtocolError;
        if (isUnheard) EventHub<DataStaleEvent>::Publish({});
        if (options.MayBeRefused && failure.IsRefusal()) throw;
        // A closed queue means that the login has ended, or that an earlier failure was shown. Then only the
        // caller gets the error.
        if (queue && queue->IsOpen()) {
            // Closed before the message is shown, so that the next call that fails finds IsOpen
            // false and shows no second message.
            queue->Close();
            LogoutWithMessage(failure.ErrorMessage);
        }
        throw;
    }
}

void RestAPI::CleanRequestQueue() { EconomyQueue::Current()->Close(); }

}
