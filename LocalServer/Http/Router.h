#pragma once

#include "Database.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <QHash>

#include <functional>
#include <type_traits>

namespace LocalServer {

/// Calls the handler of each request. A handler takes the request, or nothing. What it returns is answered as
/// JSON, unless it is an `HttpAnswer` already; a handler that returns nothing has an empty answer. A path
/// that ends in "/" stands for all paths below it that have no route of their own.
///
/// Each handler runs in a database transaction. It is committed before the answer goes out, and rolled back
/// if the handler throws.
class Router
{
public:
    explicit Router(const OlvexApp::Database& database) : m_Database(database) {}

    template <class Handler>
    void Get(const QByteArray& path, Handler handler)
    {
        Add("GET " + path, std::move(handler));
    }
    template <class Handler>
    void Post(const QByteArray& path, Handler handler)
    {
        Add("POST " + path, std::move(handler));
    }
    template <class Handler>
    void Put(const QByteArray& path, Handler handler)
    {
        Add("PUT " + path, std::move(handler));
    }
    template <class Handler>
    void Delete(const QByteArray& path, Handler handler)
    {
        Add("DELETE " + path, std::move(handler));
    }

    /// Never throws: a refused, broken or unknown request has its answer, too.
    HttpAnswer Answer(const HttpRequest& request) const;

    /// The answer with the result of `handler`.
    template <class Handler>
    static HttpAnswer AnswerOf(const Handler& handler)
    {
        using Result = std::invoke_result_t<const Handler&>;
        if constexpr (std::is_void_v<Result>) {
            handler();
            return {};
        } else if constexpr (std::is_same_v<Result, HttpAnswer>) {
            return handler();
        } else {
            return {.Body = OlvexApp::JsonHelper::SerializeUTF8(handler())};
        }
    }

private:
    using Route = std::function<HttpAnswer(const HttpRequest&)>;

    template <class Handler>
    void Add(const QByteArray& request, Handler handler)
    {
        m_Routes[request] = [handler = std::move(handler)](const HttpRequest& request) {
            if constexpr (std::is_invocable_v<const Handler&, const HttpRequest&>)
                return AnswerOf([&] { return handler(request); });
            else
                return AnswerOf(handler);
        };
    }

    const Route& Find(const HttpRequest& request) const;

    const OlvexApp::Database& m_Database;
    QHash<QByteArray, Route> m_Routes;
};

}
