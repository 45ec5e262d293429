#pragma once

#include "Networking/HttpRequestException.h"
#include "Task.h"

#include <QNetworkRequest>

#include <chrono>

class QNetworkReply;

namespace OlvexApp {

class Network;

/// The result of one request.
struct WebAnswer
{
    /// `bytesRead` is the number of bytes that were read from the reply before. `Body` gets the rest.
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

    /// The request is never sent twice, and the whole answer must come within `timeout`.
    Task<WebAnswer> Send(Network& network, std::chrono::milliseconds timeout) const;
};

}
