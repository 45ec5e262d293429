#pragma once

#include "JsonHelper.h"

#include <QByteArray>
#include <QUrl>

#include <utility>
#include <vector>

namespace LocalServer {

struct HttpRequest
{
    /// Reads the request's head, up to the empty line behind it. Throws an HttpRefusal if it isn't one.
    static HttpRequest FromHead(const QByteArray& head);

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
    /// The value of a header, in any letter case, or nothing. If the header comes several times, its values
    /// are joined with commas.
    QByteArray Header(QByteArrayView name) const;
    /// The size of the body, as the head announces it. Throws an HttpRefusal if that can't be known.
    qint64 BodySize() const;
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
