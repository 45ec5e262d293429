#pragma once

#include <QNetworkRequest>
#include <QSslSocket>

namespace OlvexApp {

/// The client's side of a WebSocket. QWebSocket of Qt 6.4 drops the connection when two frames of a message
/// share a character.
class WebSocket : public QObject
{
    Q_OBJECT

public:
    WebSocket();

    void Open(const QNetworkRequest& request);
    void SendText(const QByteArray& text);
    void Close();

signals:
    void opened();
    /// The content of the next frame, which may be a part of a message.
    void received(const QByteArray& content);
    void closed(const QString& reason);

private:
    void Read();
    bool TakeAnswer();
    bool TakeFrame();
    void SendFrame(int kind, const QByteArray& content);

    QSslSocket m_Socket;
    QByteArray m_Key;
    bool m_IsOpen = false;
};

}
