#pragma once

#include "Realtime/HubTransport.h"

#include <QSslSocket>

namespace OlvexApp {

/// The client's side of a WebSocket. QWebSocket of Qt 6.4 drops the connection when two frames of a message
/// share a character.
class WebSocket : public HubTransport
{
    Q_OBJECT

public:
    WebSocket();

    void Open(const QNetworkRequest& request) override;
    void SendText(const QByteArray& text) override;
    void Leave() override;

private:
    void Close();
    void Read();
    bool TakeAnswer();
    bool TakeFrame();
    void SendFrame(int kind, const QByteArray& content);

    QSslSocket m_Socket;
    QByteArray m_Key;
    bool m_IsOpen = false;
};

}
