#pragma once

#include "Networking/HttpRequestException.h"
#include "Networking/JsonBody.h"
#include "Networking/WebRequest.h"
#include "Task.h"

#include <stop_token>

class QNetworkReply;

namespace OlvexApp {

/// The client's way to its servers. A cancelled call still runs to the end of its exchange and then throws
/// `OperationCancelledException`; every other failure to get an answer is an `HttpRequestException`.
class HttpRequest
{
public:
    /// Call it once, before anything else of the client.
    static void Init();

    /// Seconds for a whole exchange.
    static inline int Timeout = 15;

    static inline QString UserAgent;
    static inline QString XDevice;
    static inline QString XRegion;

    /// The headers that describe this device to each server.
    static HttpHeaders DeviceHeaders();
    /// A request that tells the server which client asks, and with an authorization also which player.
    static WebRequest CreateRequest(const QString& method, const QString& url, const JsonBody& body,
                                    const QString& auth);

    /// Sends a request with the token of the player who is signed in now, and returns the answer's body.
    /// After a failure without an answer, an equal request has the same idempotency key. A server that
    /// doesn't know such keys may process it twice.
    static Task<QByteArray> Request(QString method, QString url, JsonBody body = {}, std::stop_token ct = {},
                                    QString logTag = {});
    /// A request on a connection that has broken without notice would wait for long. Call it when that may
    /// have happened: further requests get new connections.
    static void RenewConnections();

    /// Fetches a public file, on separate connections and without the player's token. With a path, the bytes
    /// are also written there before they are returned. After a failure the path is as it was.
    static Task<QByteArray> Download(QString url, QString path = {}, std::stop_token ct = {});
    static Task<QString> DownloadText(QString url, QString path = {}, std::stop_token ct = {})
    {
        co_return QString::fromUtf8(co_await Download(url, path, ct));
    }

    /// Begins to fetch a public file that is too large for memory. At most `mostUnread` bytes are buffered,
    /// or any number for 0. The download is aborted when the last copy of the returned pointer is destroyed.
    static std::shared_ptr<QNetworkReply> Stream(const QString& url, qint64 mostUnread,
                                                 const HttpHeaders& headers = {});

    /// Sends a request as it is: it isn't logged, and gets no idempotency key.
    static Task<WebAnswer> Send(const WebRequest& request);
};

}
