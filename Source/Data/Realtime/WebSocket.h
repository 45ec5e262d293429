#pragma once

#include "Realtime/HubTransport.h"

#include <QSslSocket>
#include <QTimer>

#include <chrono>

namespace OlvexApp {

/// The client's side of a WebSocket. QWebSocket of Qt 6.4 drops the connection when two frames of a message
/// share a character.
class WebSocket : public HubTransport
{
    Q_OBJECT

public:
    /// `answerTime` is how long the server's first text may take, counted from the request for a WebSocket.
    explicit WebSocket(std::chrono::milliseconds answerTime);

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
    QTimer m_AnswerTimer;
};

}
