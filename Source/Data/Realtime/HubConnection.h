#pragma once

#include "Realtime/HubRecords.h"
#include "Realtime/HubSocket.h"

#include <boost/describe/enum.hpp>

#include <QTimer>

#include <map>
#include <vector>

namespace OlvexApp {

/// Our side of a hub: calls and their answers, the hub's messages, and a connection that is made again
/// whenever it is lost.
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

    /// A connection that never stood is not tried again.
    Task<> Start();

    /// Ends with the hub's answer, or with none when the connection is given up. A call that fails at once
    /// was never sent.
    Task<RawJson> Invoke(const QString& method, const Args& args);
    /// A call without an answer.
    void Send(const QString& method, const Args& args);

    /// The name and the contents of a message.
    Event<const QString&, const Args&> OnMessage;
    /// The hub doesn't know the player's token any more. Whoever hears it may not let go of the connection.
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
    EState m_State = EState::Disconnected;
    std::unique_ptr<HubSocket> m_Socket;
    QTimer m_Pulse;
    int m_SilentBeats = 0;

    int m_LastCallId = 0;
    std::map<int, TaskSource<RawJson>> m_Calls;
};

}
