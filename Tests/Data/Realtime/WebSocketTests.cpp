#include "Realtime/WebSocket.h"
#include "WaitingTest.h"

#include <QWebSocket>
#include <QWebSocketServer>

namespace OlvexApp {

class WebSocketTest : public WaitingTest
{};

TEST_F(WebSocketTest, ExchangesTextsOfAnyLengthAlsoWhenFramesShareACharacter)
{
    quint64 frameSize = 0;
    QWebSocketServer server("Echo", QWebSocketServer::NonSecureMode);
    server.listen(QHostAddress::LocalHost);
    QObject::connect(&server, &QWebSocketServer::newConnection, [&] {
        QWebSocket* const client = server.nextPendingConnection();
        client->setParent(&server);
        QObject::connect(client, &QWebSocket::textMessageReceived, [&, client](const QString& text) {
            client->setOutgoingFrameSize(frameSize);
            client->sendTextMessage(text);
        });
    });

    WebSocket socket;
    QByteArray received;
    bool isOpen = false;
    QObject::connect(&socket, &WebSocket::opened, [&] { isOpen = true; });
    QObject::connect(&socket, &WebSocket::received, [&](const QByteArray& part) { received += part; });
    socket.Open(QNetworkRequest(server.serverUrl()));
    WaitUntil([&] { return isOpen; });
    for (const int letters : {1, 62, 63, 32'767, 32'768}) {
        const QByteArray text = QString(letters, u'س').toUtf8();
        for (const int size : {99, 999, 100'000}) {
            frameSize = size;
            received.clear();
            socket.SendText(text);
            WaitUntil([&] { return received.size() >= text.size(); });
            EXPECT_EQ(received, text);
        }
    }
}

}
