#pragma once

#include "JsonHelper.h"
#include "RestAPI/AuthRecords.h"
#include "TestServer.h"

namespace LocalServer {

/// A player of the server. Their requests name a device only if its id isn't empty.
class TestPlayer
{
public:
    /// Creates an account and signs in.
    explicit TestPlayer(OlvexApp::ServerControl& server, const QByteArray& device = {})
        : m_Server(server),
          m_Device(device)
    {
        const auto login = Login();
        Token = login.AccessToken.toUtf8();
        Id = login.UserInfo->Id;
    }
    /// Uses an existing account, and doesn't sign in before `Login`.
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

    /// Sends a request below "/api/v1/". With a `callId`, it can be repeated, and gets the first answer
    /// again.
    OlvexApp::ServerControl::Answer Send(const QByteArray& method, const QString& path,
                                         const QByteArray& body = {}, const QByteArray& callId = {}) const
    {
        return m_Server.Send(method, "/api/v1/" + path, body, Headers(callId));
    }
    /// Like `Send`, but reads the answer. Throws if the status isn't 200.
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
