#pragma once

#include "JsonHelper.h"
#include "RestAPI/AuthRecords.h"
#include "TestServer.h"

namespace LocalServer {

/// A player on a device of their own, if it has a name.
class TestPlayer
{
public:
    /// Has just come, and signs in.
    explicit TestPlayer(OlvexApp::ServerControl& server, const QByteArray& device = {})
        : m_Server(server),
          m_Device(device)
    {
        const auto login = Login();
        Token = login.AccessToken.toUtf8();
        Id = login.UserInfo->Id;
    }
    /// Has an account. Nobody signs in before `Login`.
    TestPlayer(OlvexApp::ServerControl& server, const QByteArray& device, const QByteArray& token, int id)
        : Token(token),
          Id(id),
          m_Server(server),
          m_Device(device)
    {}
    TestPlayer On(const QByteArray& device) const { return {m_Server, device, Token, Id}; }

    OlvexApp::RestAPI::Auth::LoginResp Login() const
    {
        return Ask<OlvexApp::RestAPI::Auth::LoginResp>("GET", "auth/login");
    }

    /// A request below "/api/v1/". The id is the call's own; many tests need none.
    OlvexApp::ServerControl::Answer Send(const QByteArray& method, const QString& path,
                                         const QByteArray& body = {}, const QByteArray& callId = {}) const
    {
        return m_Server.Send(method, "/api/v1/" + path, body, Headers(callId));
    }
    /// Reads the answer, which must be a good one.
    template <class T>
    T Ask(const QByteArray& method, const QString& path, const QByteArray& body = {},
          const QByteArray& callId = {}) const
    {
        const OlvexApp::ServerControl::Answer answer = Send(method, path, body, callId);
        if (answer.Status != 200) throw OlvexApp::Exception(path + ": " + answer.Body);
        return OlvexApp::JsonHelper::DeserializeUTF8<T>(answer.Body);
    }

    QByteArray Headers(const QByteArray& callId = {}) const
    {
        QByteArray headers;
        if (!Token.isEmpty()) headers += "Authorization: Bearer " + Token + "\r\n";
        if (!m_Device.isEmpty()) headers += "X-Device-UID: " + m_Device + "\r\n";
        if (!callId.isEmpty()) headers += "Idempotency-Key: " + callId + "\r\n";
        return headers;
    }

    QByteArray Token;
    int Id = 0;

private:
    OlvexApp::ServerControl& m_Server;
    QByteArray m_Device;
};

}
