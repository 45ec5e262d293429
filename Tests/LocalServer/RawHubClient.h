#pragma once

#include "Interactor/IBattleModeratorGateway.h"
#include "Realtime/HubRecords.h"
#include "TestPlayer.h"

#include <QTcpSocket>
#include <QUrl>

namespace LocalServer {

using OlvexApp::HubRecord, OlvexApp::HubRecordJson, OlvexApp::HubRecordType, OlvexApp::RecordEnd;

/// What a moderator sends: every message has its number.
template <class T>
struct Message
{
    int SequenceId = 0;
    T Data{};
    BOOST_DESCRIBE_CLASS(Message, (), (SequenceId, Data), (), ())
};

enum class ETransport
{
    WebSocket,
    Polling
};

/// A client of a hub that sends whatever a test wants, byte for byte. It waits without an event loop.
class RawHubClient
{
public:
    RawHubClient(OlvexApp::ServerControl& server, const QString& hub, const TestPlayer& player,
                 ETransport transport = ETransport::WebSocket)
        : m_Server(server)
    {
        const auto ticket = OlvexApp::JsonHelper::DeserializeUTF8<Ticket>(
            server.Send("POST", hub + "/negotiate?negotiateVersion=1", {}, player.Headers()).Body);

        if (transport == ETransport::Polling) {
            m_Polled = hub + "?id=" + ticket.ConnectionToken;
            server.Send("GET", m_Polled);
            Send(OlvexApp::ToJson(OlvexApp::OurHandshake, HubRecordJson));
            NextFrame();
            return;
        }

        const QUrl address(server.Addresses().Server);
        m_Socket.connectToHost(address.host(), address.port());
        // The first frame begins right behind the request, and ends after the server's answer.
        const QByteArray handshake = Frame(R"({"protocol":"json","version":1})");
        m_Socket.write("GET " + hub.toUtf8() + "?id=" + ticket.ConnectionToken.toUtf8() +
                       " HTTP/1.1\r\nHost: test\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                       "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n" +
                       handshake.first(5));
        while (!m_Received.contains("\r\n\r\n") && ReadMore()) {
        }
        m_Received.remove(0, m_Received.indexOf("\r\n\r\n") + 4);
        m_Socket.write(handshake.sliced(5));
        NextFrame();
    }
    ~RawHubClient()
    {
        if (!m_Polled.isEmpty()) m_Server.Send("DELETE", m_Polled);
    }

    /// Hangs up in the middle of a poll, as gateways do.
    void BreakPoll()
    {
        const QUrl address(m_Server.Addresses().Server);
        m_Socket.connectToHost(address.host(), address.port());
        m_Socket.write("GET " + m_Polled.toUtf8() + " HTTP/1.1\r\n\r\n");
        m_Socket.disconnectFromHost();
        m_Socket.waitForDisconnected();
    }
    /// Hangs up in the middle of a poll, and never comes back.
    void Vanish()
    {
        BreakPoll();
        m_Polled.clear();
    }

    void Send(const QByteArray& record)
    {
        if (!m_Polled.isEmpty()) m_Server.Send("POST", m_Polled, record + RecordEnd);
        if (m_Socket.state() != QAbstractSocket::ConnectedState) return;
        m_Socket.write(Frame(record));
        m_Socket.flush();
    }

    /// Calls a method without waiting for its completion.
    template <class... Args>
    void SendCall(const QString& method, const Args&... args)
    {
        const std::vector<OlvexApp::RawJson> arguments{
            OlvexApp::RawJson(OlvexApp::ToJson(args, BattleEngine::HubJson))...};
        Send(OlvexApp::ToJson(HubRecord{HubRecordType::Call, "1", method, arguments}, HubRecordJson));
    }
    /// Waits for the completion. Messages that come before it are lost.
    template <class... Args>
    HubRecord Call(const QString& method, const Args&... args)
    {
        SendCall(method, args...);
        return Next([](const HubRecord& record) { return record.Type == HubRecordType::Completion; });
    }
    template <class T, class... Args>
    T Ask(const QString& method, const Args&... args)
    {
        return OlvexApp::FromJson<T>(Call(method, args...).Result.value(), BattleEngine::HubJson);
    }

    /// Waits for a message and reads its argument.
    template <class T>
    T WaitForMessage(const QString& message)
    {
        const HubRecord heard = Next([&](const HubRecord& record) { return record.Target == message; });
        return OlvexApp::FromJson<T>(heard.Arguments.value().at(0), BattleEngine::HubJson);
    }

    /// Returns all messages that have come by now. To know that there are no more, calls the method
    /// `question`, whose answer comes after them.
    std::vector<HubRecord> Listen(const QString& question)
    {
        std::vector<HubRecord> heard;
        SendCall(question);
        Next([&](const HubRecord& record) {
            if (record.Type == HubRecordType::Call) heard.push_back(record);
            return record.Type == HubRecordType::Completion;
        });
        return heard;
    }

    /// Reads on until the server ends the connection.
    bool IsThrownOut()
    {
        while (!m_Polled.isEmpty()) {
            const int status = m_Server.Send("GET", m_Polled).Status;
            // There is no status if the hub just has nothing to say.
            if (status != 200) return status == 204;
        }
        while (m_Socket.state() == QAbstractSocket::ConnectedState && ReadMore()) {
        }
        return m_Socket.state() != QAbstractSocket::ConnectedState;
    }

private:
    struct Ticket
    {
        QString ConnectionToken;
        BOOST_DESCRIBE_CLASS(Ticket, (), (ConnectionToken), (), ())
    };

    static QByteArray Frame(const QByteArray& record)
    {
        const QByteArray payload = record + RecordEnd;
        const std::size_t size = payload.size();
        // The length takes no more bytes than it needs.
        QByteArray length(size < 126 ? 0 : size < 65'536 ? 2 : 8, '\0');
        for (qsizetype i = 0; i < length.size(); ++i) length[i] = char(size >> 8 * (length.size() - 1 - i));
        const std::size_t lengthCode = length.isEmpty() ? size : length.size() == 2 ? 126 : 127;
        // A mask of zeros leaves the payload as it is.
        return '\x81' + QByteArray(1, char(0x80 | lengthCode)) + length + QByteArray(4, '\0') + payload;
    }

    bool ReadMore()
    {
        if (!m_Socket.waitForReadyRead(10'000)) return false;
        m_Received += m_Socket.readAll();
        return true;
    }

    /// The text of the next frame, or nothing when none comes.
    QByteArray NextFrame()
    {
        if (!m_Polled.isEmpty()) return NextPolledRecord();
        const auto have = [this](qsizetype bytes) {
            while (m_Received.size() < bytes)
                if (!ReadMore()) return false;
            return true;
        };
        if (!have(2)) return {};
        const int lengthCode = uchar(m_Received[1]);
        const int lengthBytes = lengthCode < 126 ? 0 : lengthCode == 126 ? 2 : 8;
        if (!have(2 + lengthBytes)) return {};
        qsizetype size = lengthBytes ? 0 : lengthCode;
        for (int i = 0; i < lengthBytes; ++i) size = size << 8 | uchar(m_Received[2 + i]);
        if (!have(2 + lengthBytes + size)) return {};
        const QByteArray text = m_Received.sliced(2 + lengthBytes, size);
        m_Received.remove(0, 2 + lengthBytes + size);
        return text;
    }

    QByteArray NextPolledRecord()
    {
        while (!m_Received.contains(RecordEnd)) {
            const auto answer = m_Server.Send("GET", m_Polled);
            if (answer.Status != 200) return {};
            m_Received += answer.Body;
        }
        const QByteArray record = m_Received.first(m_Received.indexOf(RecordEnd) + 1);
        m_Received.remove(0, record.size());
        return record;
    }

    /// Returns the next wanted record and skips all others. Returns an empty one if none comes.
    template <class Wanted>
    HubRecord Next(Wanted isWanted)
    {
        for (QByteArray text = NextFrame(); text.endsWith(RecordEnd); text = NextFrame()) {
            const auto record = OlvexApp::FromJson<HubRecord>(text.chopped(1), HubRecordJson);
            if (isWanted(record)) return record;
        }
        return {};
    }

    OlvexApp::ServerControl& m_Server;
    /// Empty for a WebSocket.
    QString m_Polled;
    QTcpSocket m_Socket;
    QByteArray m_Received;
};

}
