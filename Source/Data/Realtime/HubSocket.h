#pragma once

#include "Event.h"
#include "Realtime/HubNegotiation.h"

#include <QObject>

#include <memory>

namespace OlvexApp {

class WebSocket;

/// One WebSocket to a hub, from the negotiation to its end. Records are JSON objects. They are delivered
/// whole, however they were split on the way.
class HubSocket : public Mortal
{
public:
    HubSocket();
    ~HubSocket() { EndLife(); }

    /// Ends when the hub has confirmed the handshake. Add the handlers before: the first records may come
    /// together with it.
    Task<> Open(QString address, HttpHeaders headers);
    void Send(const QByteArray& record);

    // Handlers of these may destroy the socket.

    Event<const QByteArray&> OnRecord;
    /// Raised once, with the reason, and only after the handshake: before it, `Open` throws.
    Event<const QString&> OnClosed;

private:
    struct DeleteLater
    {
        void operator()(WebSocket* socket) const;
    };

    void Receive(const QByteArray& content);
    void TakeGreeting(const QByteArray& record);
    void Close(const QString& reason);

    std::unique_ptr<WebSocket, DeleteLater> m_Socket;
    /// The context of all signal connections: they end with this object, though the socket is deleted later.
    QObject m_Receiver;
    TaskSource<> m_Greeting;
    QByteArray m_Rest;
};

}
