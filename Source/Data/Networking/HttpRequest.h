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
    /// Once, before anything else of the client.
    static void Init();

    /// Seconds for a whole exchange.
    static inline int Timeout = 15;

    static inline QString UserAgent;
    static inline QString XDevice;
    static inline QString XRegion;

    /// What each server hears of this device.
    static HttpHeaders DeviceHeaders();
    /// A request that tells the server which client asks, and with an authorization also which player.
    static WebRequest CreateRequest(const QString& method, const QString& url, const JsonBody& body,
                                    const QString& auth);

    /// Asks as the player who is signed in at this moment. The answer's bytes are JSON or whatever the
    /// address serves. Who has heard no answer may ask the same again: the server does nothing twice. Aside,
    /// it goes out on connections that no other request waits for, and one answer a frame is handed out.
    static Task<QByteArray> Request(QString method, QString url, JsonBody body = {}, std::stop_token ct = {},
                                    QString logTag = {}, bool isInBackground = false);
    /// Ends all requests aside as if the connection had failed, also those that still wait for one.
    static void AbortBackgroundCalls();

    /// Fetches a public file, on connections of its own and without telling who asks. With a path, the whole
    /// file stands there before the bytes are returned; after a failure the path is as it was.
    static Task<QByteArray> Download(QString url, QString path = {}, std::stop_token ct = {});
    static Task<QString> DownloadText(QString url, QString path = {}, std::stop_token ct = {})
    {
        co_return QString::fromUtf8(co_await Download(url, path, ct));
    }

    /// Begins to fetch a public file that is too large for memory. No more than so many bytes wait to be
    /// read. Whoever lets go of the answer breaks it off.
    static std::shared_ptr<QNetworkReply> Stream(const QString& url, qint64 mostUnread,
                                                 const HttpHeaders& headers = {});

    /// For those who send a request of their own making.
    static Task<WebAnswer> Send(const WebRequest& request, bool isInBackground = false);
};

}
