/*
 * Exercises the WebSocket against local Qt servers: it has texts echoed in frames of several
 * sizes, and opens a connection by a name with two addresses of which one never answers. The
 * program's own getaddrinfo takes the place of the C library's, which makes that name possible.
 */
#include "Realtime/WebSocket.h"
#include "WaitingTest.h"

#include <QDeadlineTimer>
#include <QTcpServer>
#include <QTcpSocket>
#include <QWebSocket>
#include <QWebSocketServer>

#include <dlfcn.h>
#include <netdb.h>
#include <string_view>

/// The name "both.test" has an IPv6 and an IPv4 address of this machine.
extern "C" [[gnu::visibility("default")]] int getaddrinfo(const char* name, const char* service,
                                                          const addrinfo* hints, addrinfo** found)
{
    // RTLD_NEXT finds the definition after this one, that of the C library. An ordinary call would
    // end up here again.
    static const auto find = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!name || std::string_view(name) != "both.test") return find(name, service, hints, found);
    addrinfo stream{};
    stream.ai_socktype = SOCK_STREAM;
    const int error = find("::1", service, &stream, found);
    // Chains the IPv4 result behind the IPv6 one, which callers therefore see first. With
    // SOCK_STREAM a numeric address gives a single entry, so no other is overwritten.
    return error ? error : find("127.0.0.1", service, &stream, &(*found)->ai_next);
}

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

    WebSocket socket(std::chrono::seconds(10));
    QByteArray received;
    bool isOpen = false;
    QObject::connect(&socket, &WebSocket::opened, [&] { isOpen = true; });
    QObject::connect(&socket, &WebSocket::received, [&](const QByteArray& part) { received += part; });
    socket.Open(QNetworkRequest(server.serverUrl()));
    WaitUntil([&] { return isOpen; });
    // The letter takes 2 bytes, so the texts lie around the limits of a frame's length field: 62
    // letters are 124 bytes and 63 are 126, which needs 16 bits; 32,767 are 65,534 and 32,768 are
    // 65,536, which needs 64.
    for (const int letters : {1, 62, 63, 32'767, 32'768}) {
        const QByteArray text = QString(letters, u'س').toUtf8();
        // The odd sizes split a letter: 99 bytes end in the middle of the 50th. With 100,000 the
        // longest text stays in one frame.
        for (const int size : {99, 999, 100'000}) {
            frameSize = size;
            received.clear();
            socket.SendText(text);
            WaitUntil([&] { return received.size() >= text.size(); });
            EXPECT_EQ(received, text);
        }
    }
}

TEST_F(WebSocketTest, TakesTheIPv4AddressWhenTheOtherLeadsNowhere)
{
    QWebSocketServer server("Hub", QWebSocketServer::NonSecureMode);
    server.listen(QHostAddress::LocalHost);
    // Nobody accepts the connection that waits at the other address, and there is no room for a second one.
    QTcpServer full;
    full.setListenBacklogSize(0);
    // Both addresses need the same port, because the URL names just one.
    if (!full.listen(QHostAddress::LocalHostIPv6, server.serverPort())) GTEST_SKIP() << "There is no IPv6.";
    full.pauseAccepting();
    QTcpSocket waiting;
    waiting.connectToHost(full.serverAddress(), full.serverPort());
    ASSERT_TRUE(waiting.waitForConnected());

    WebSocket socket(std::chrono::seconds(10));
    bool isOpen = false;
    QObject::connect(&socket, &WebSocket::opened, [&] { isOpen = true; });
    const QDeadlineTimer aWhile(10'000);
    socket.Open(QNetworkRequest(QStringLiteral("ws://both.test:%1").arg(server.serverPort())));
    WaitUntil([&] { return isOpen || aWhile.hasExpired(); });
    EXPECT_TRUE(isOpen);
}

}
