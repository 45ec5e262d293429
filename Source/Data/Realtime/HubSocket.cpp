#include "Realtime/HubSocket.h"

#include "Json.h"
#include "Realtime/HubRecords.h"
#include "Realtime/WebSocket.h"

#include <QTimer>

namespace OlvexApp {

static constexpr auto GreetingTimeout = std::chrono::seconds(10);

HubSocket::HubSocket() : m_Socket(new WebSocket)
{
    WebSocket* const socket = m_Socket.get();
    QObject::connect(socket, &WebSocket::opened, &m_Receiver,
                     [this] { Send(ToJson(OurHandshake, HubRecordJson)); });
    QObject::connect(socket, &WebSocket::received, &m_Receiver,
                     [this](const QByteArray& content) { Receive(content); });
    QObject::connect(socket, &WebSocket::closed, &m_Receiver,
                     [this](const QString& reason) { Close(reason); });
}

/// The socket may be emitting a signal now, so it is deleted later.
void HubSocket::DeleteLater::operator()(WebSocket* socket) const
{
    socket->Close();
    socket->deleteLater();
}

Task<> HubSocket::Open(QString address, HttpHeaders headers)
{
    const QNetworkRequest place = co_await NegotiateHub(address, headers);
    QTimer::singleShot(GreetingTimeout, &m_Receiver, [this] {
        if (!m_Greeting.IsDone()) Close(QStringLiteral("The hub doesn't greet us."));
    });
    m_Socket->Open(place);
    co_await m_Greeting.GetTask();
}

void HubSocket::Send(const QByteArray& record) { m_Socket->SendText(record + RecordEnd); }

void HubSocket::Receive(const QByteArray& content)
{
    const LifeGuard self = LifeGuard::Of(this);
    // A record may come in very many pieces. Each piece is copied and searched only once.
    qsizetype unread = m_Rest.size();
    QByteArray records = std::exchange(m_Rest, {});
    records += content;
    qsizetype start = 0;
    for (qsizetype end; (end = records.indexOf(RecordEnd, unread)) >= 0; start = unread = end + 1) {
        const QByteArray record = records.sliced(start, end - start);
        if (m_Greeting.IsDone())
            OnRecord.Raise(record);
        else
            TakeGreeting(record);
        if (self.IsGone()) return;
    }
    m_Rest = start == 0 ? std::move(records) : records.sliced(start);
}

void HubSocket::TakeGreeting(const QByteArray& record)
{
    QString error;
    try {
        error = FromJson<HandshakeAnswer>(record, HubRecordJson).Error;
    } catch (const JsonException& exception) {
        error = exception.Message();
    }
    if (error.isEmpty())
        m_Greeting.SetResult();
    else
        Close(error);
}

void HubSocket::Close(const QString& reason)
{
    m_Socket->disconnect(&m_Receiver);
    if (m_Greeting.IsDone())
        OnClosed.Raise(reason);
    else
        m_Greeting.SetError(Exception(reason));
}

}
