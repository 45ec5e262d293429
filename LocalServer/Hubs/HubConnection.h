#pragma once

#include "Accounts/Account.h"
#include "Control/ControlRecords.h"
#include "Interactor/IBattleModeratorGateway.h"
#include "Json.h"
#include "Realtime/HubRecords.h"

#include <QTimer>
#include <QWebSocket>

#include <memory>

namespace LocalServer {

class Hub;

using HubArguments = std::vector<OlvexApp::RawJson>;

/// Who is at the other end.
struct HubCaller
{
    Account Player;
    /// The id that the client's device has.
    QByteArray Device;
    /// The version of the battle rules that the client runs.
    QString BattleVersion;
};

/// The connection of one client to a hub. Deletes itself when the socket is closed. A client that sends
/// invalid records, or too many, is disconnected for good, without effect on the others.
class HubConnection : public QObject
{
public:
    HubConnection(std::unique_ptr<QWebSocket> socket, Hub& hub, HubCaller caller);

    const HubCaller& Caller() const { return m_Caller; }
    int PlayerId() const { return m_Caller.Player.Id; }

    template <class... Args>
    void Send(const QString& message, const Args&... args)
    {
        SendRaw(message, {OlvexApp::RawJson(OlvexApp::ToJson(args, BattleEngine::HubJson))...});
    }
    /// Sends the message once the open database transaction is saved. If that is rolled back, the message is
    /// never sent.
    void SendRaw(const QString& message, HubArguments arguments);

    /// Ends the connection, and tells the client not to reconnect. Nothing is sent or read any more.
    void CloseForGood(const QString& reason);
    bool IsEnding() const { return m_IsEnding; }
    /// Breaks the connection without a closing message.
    void Drop() { m_Socket->abort(); }

    /// For tests of clients: stays connected, but sends nothing any more.
    void FallSilent() { m_IsSilent = true; }

private:
    void Receive(const QString& frame);
    void ReceiveRecord(const QByteArray& record);
    void ShakeHands(const QByteArray& record);
    void Answer(const OlvexApp::HubRecord& call);
    OlvexApp::HubRecord Act(const OlvexApp::HubRecord& call, const std::optional<PlannedCompletion>& plan);
    void Complete(const OlvexApp::HubRecord& completion);
    void OnEachSecond();

    template <class T>
    void Write(const T& record);

    QWebSocket* m_Socket;
    Hub& m_Hub;
    const HubCaller m_Caller;
    QTimer m_EachSecond;
    bool m_HasShakenHands = false;
    bool m_IsSilent = false;
    bool m_IsEnding = false;
    int m_RecordsThisSecond = 0;
    int m_SecondsWithoutRecord = 0;
};

}
