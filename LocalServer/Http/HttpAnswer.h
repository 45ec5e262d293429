#pragma once

#include "Exceptions.h"

#include <QByteArray>

#include <functional>
#include <utility>
#include <vector>

namespace LocalServer {

class HttpReply;

struct HttpAnswer
{
    int Status = 200;
    QByteArray Body{};
    QByteArray ContentType = "application/json";
    std::vector<std::pair<QByteArray, QByteArray>> Headers{};
    /// Set instead of `Body` if making the body takes long. Runs in another thread, so that other requests
    /// don't wait.
    std::function<QByteArray()> BodyMaker{};
    /// Set instead of all others if the answer can't be given yet. Gets the reply with which to send it.
    std::function<void(const HttpReply&)> Later{};

    /// The whole answer, as it is sent.
    QByteArray Bytes() const;
};

/// Thrown while a request is handled: the sender gets this status and an explanation.
class HttpRefusal : public OlvexApp::Exception
{
public:
    HttpRefusal(int status, const QString& explanation) : Exception(explanation), m_Status(status) {}

    HttpAnswer Answer() const;

private:
    int m_Status;
};

}
