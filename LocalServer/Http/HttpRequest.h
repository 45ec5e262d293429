#pragma once

#include "JsonHelper.h"

#include <QByteArray>
#include <QUrl>

#include <utility>
#include <vector>

namespace LocalServer {

struct HttpRequest
{
    QByteArray Method;
    QUrl Url;
    std::vector<std::pair<QByteArray, QByteArray>> Headers{};
    QByteArray Body{};

    /// Decoded and without the query: "/media/avatars/1.png".
    QString Path() const { return Url.path(QUrl::FullyDecoded); }
    /// Path and query as they came, still encoded.
    QString Target() const
    {
        return Url.toString(QUrl::RemoveScheme | QUrl::RemoveAuthority | QUrl::FullyEncoded);
    }
    /// The value of a header, in any letter case, or nothing.
    QByteArray Header(QByteArrayView name) const;
    /// The client's id for the call. When the client repeats the call, the id is the same. Empty if the
    /// client sends none.
    QByteArray CallId() const { return Header("Idempotency-Key"); }

    /// Reads the body. Throws a JsonException, which the sender gets to read.
    template <class T>
    T Json() const
    {
        return OlvexApp::JsonHelper::DeserializeUTF8<T>(Body);
    }
};

}
