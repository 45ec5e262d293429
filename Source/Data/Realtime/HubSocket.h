#pragma once

#include "Event.h"
#include "Realtime/HubNegotiation.h"

#include <QObject>

#include <memory>

class QWebSocket;

namespace OlvexApp {

/// One WebSocket to a hub, from the negotiation to its end. Records are JSON objects and come out whole.
class HubSocket : public Mortal
{
public:
    HubSocket();
    ~HubSocket() { EndLife(); }

    /// Ends when the hub has greeted us. What it says in the same breath reaches those who listen by then.
    Task<> Open(QString address, HttpHeaders headers);
    void Send(const QByteArray& record);

    // Whoever hears of these may let go of the socket.

    Event<const QByteArray&> OnRecord;
    /// With the reason, once, and only after the hub's greeting.
    Event<const QString&> OnClosed;

private:
    struct DeleteLater
    {
        void operator()(QWebSocket* socket) const;
    };

    void Receive(const QString& frame);
    void TakeGreeting(const QByteArray& record);
    void Close(const QString& reason);

    std::unique_ptr<QWebSocket, DeleteLater> m_Socket;
    /// Receives what the socket signals, for as long as we live.
    QObject m_Receiver;
    TaskSource<> m_Greeting;
    QByteArray m_Rest;
};

}
