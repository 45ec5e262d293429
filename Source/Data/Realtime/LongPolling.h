#pragma once

#include "Networking/Network.h"
#include "Realtime/HubTransport.h"
#include "Task.h"

namespace OlvexApp {

/// Reaches hubs where a proxy lets no WebSocket through. A request for the hub's texts waits until there are
/// some, and is then sent again. Other requests carry the client's own texts, one at a time.
class LongPolling : public HubTransport
{
    Q_OBJECT

public:
    void Open(const QNetworkRequest& request) override;
    void SendText(const QByteArray& text) override;
    void Leave() override;

private:
    Task<> Poll();
    Task<> Deliver();

    /// Of its own, so no other request waits for a poll. When its line is dead, texts get no answer either.
    Network m_Network;
    QNetworkRequest m_Hub;
    QByteArray m_Unsent;
    bool m_IsDelivering = false;
    bool m_IsLeaving = false;
};

}
