#pragma once

#include "Http/HttpReply.h"

#include <QTimer>
#include <QWebSocket>

#include <optional>

namespace LocalServer {

/// A client that polls, since no WebSocket gets through to it. The server opens one to itself in its place,
/// so the hub treats all clients alike. Deletes itself when the client or the hub has gone.
class PollingClient : public QObject
{
public:
    /// The address of the hub, with the client's ticket.
    explicit PollingClient(const QUrl& hub);

    /// Answers with what the hub has sent, as soon as there is anything. The first poll is answered once the
    /// hub is reached.
    void Poll(const HttpReply& reply);
    /// Passes the client's records on to the hub.
    void Send(const QByteArray& records);
    /// The client takes leave.
    void Leave() { m_Hub->close(); }

private:
    void Receive(const QString& record);
    void End();
    void AnswerPoll();
    void OnEachSecond();

    QWebSocket* const m_Hub;
    QTimer m_EachSecond;
    QByteArray m_Unread;
    std::optional<HttpReply> m_Poll;
    /// Since the present poll has begun, or the last one was answered.
    int m_Seconds = 0;
    bool m_HasEnded = false;
};

}
