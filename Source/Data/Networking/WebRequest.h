#pragma once

#include "Networking/HttpRequestException.h"
#include "Task.h"

#include <QNetworkRequest>

#include <chrono>

class QNetworkAccessManager;
class QNetworkReply;

namespace OlvexApp {

/// What came of one exchange.
struct WebAnswer
{
    /// With the part of the body that nobody has read yet.
    static WebAnswer Of(QNetworkReply& reply, qint64 bytesRead = 0);

    EWebRequestResult Result = EWebRequestResult::InProgress;
    /// The HTTP status, 0 without an answer.
    int Status = 0;
    QString Error;
    HttpHeaders Headers;
    QByteArray Body;
};

/// One exchange with a server, ready to be sent.
struct WebRequest
{
    QByteArray Method;
    QNetworkRequest Head;
    QByteArray Body;

    /// The request goes out exactly once, and all of the answer must be there in time.
    Task<WebAnswer> Send(QNetworkAccessManager& network, std::chrono::milliseconds timeout) const;
};

}
