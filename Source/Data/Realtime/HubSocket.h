#pragma once

#include "Event.h"
#include "Realtime/HubNegotiation.h"

#include <QObject>

#include <memory>

namespace OlvexApp {

class HubTransport;

/// One connection to a hub, from the negotiation to its end: a WebSocket or, where none gets through,
/// polling. Records are JSON objects. They are delivered whole, however they were split on the way.
class HubSocket : public Mortal
{
public:
    ~HubSocket() { EndLife(); }

    /// Ends when the hub has confirmed the handshake. Add the handlers before: the first records may come
    /// together with it.
    Task<> Open(QString address, HttpHeaders headers);
    void Send(const QByteArray& record);

    /// Anything has come from the hub, were it only a part of a record.
    Event<> OnSignOfLife;

    // Handlers of these may destroy the socket.

    Event<const QByteArray&> OnRecord;
    /// Raised once, with the reason, and only after the handshake: before it, `Open` throws.
    Event<const QString&> OnClosed;

private:
    struct Leave
    {
        void operator()(HubTransport* transport) const;
    };

    Task<> Greet(HubTransport* transport, QNetworkRequest hub);
    void Receive(const QByteArray& content);
    void TakeGreeting(const QByteArray& record);
    void Close(const QString& reason);

    std::unique_ptr<HubTransport, Leave> m_Transport;
    /// The context of all signal connections: they end with this object, though the transport is deleted
    /// later.
    QObject m_Receiver;
    /// Before that, another transport may help.
    bool m_HasAnswered = false;
    TaskSource<> m_Greeting;
    QByteArray m_Rest;
};

}
