#pragma once

#include "Realtime/HubRecords.h"
#include "Realtime/HubSocket.h"

#include <boost/describe/enum.hpp>

#include <QTimer>

#include <map>
#include <stop_token>
#include <vector>

namespace OlvexApp {

/// The client's side of a hub: calls and their answers, the hub's messages, and a connection that is made
/// again whenever it is lost.
class HubConnection : public Mortal
{
public:
    enum class EState
    {
        Disconnected = 0,
        Connected = 1,
        Connecting = 2,
        Reconnecting = 3
    };
    BOOST_DESCRIBE_NESTED_ENUM(EState, Disconnected, Connected, Connecting, Reconnecting)

    using Args = std::vector<RawJson>;

    HubConnection(QString address, HttpHeaders headers);
    ~HubConnection() { EndLife(); }

    EState State() const { return m_State; }

    /// Throws when the connection can't be made, and doesn't try again. Only a lost connection is made again.
    Task<> Start();

    /// Returns the hub's answer. Throws when the connection is lost. A call that fails at once was never
    /// sent.
    Task<RawJson> Invoke(const QString& method, const Args& args);
    /// A call without an answer.
    void Send(const QString& method, const Args& args);

    /// The name and the contents of a message.
    Event<const QString&, const Args&> OnMessage;
    /// The hub refuses the player's token. Handlers must not destroy the connection.
    Event<> OnTokenRefused;

private:
    Task<> Open();
    Task<> Reconnect();
    void Beat();
    void Receive(const QByteArray& text);
    void Complete(const HubRecord& record);
    void Lose(const QString& reason);
    void LetGo(EState next, const QString& reason);

    const QString m_Address;
    const HttpHeaders m_Headers;
    /// After the logout, no connection is made any more.
    const std::stop_token m_LoginEnd;
    EState m_State = EState::Disconnected;
    std::unique_ptr<HubSocket> m_Socket;
    QTimer m_Pulse;
    int m_UnansweredPings = 0;

    int m_LastCallId = 0;
    std::map<int, TaskSource<RawJson>> m_Calls;
};

}
