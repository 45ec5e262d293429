#pragma once

#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <QHash>

#include <functional>
#include <type_traits>

namespace LocalServer {

/// Knows who answers which request. A handler takes the request, or nothing. What it returns is answered as
/// JSON, unless it is an answer already; a handler that returns nothing has an empty answer. A path that ends
/// in "/" stands for all that lies below it and has no route of its own.
class Router
{
public:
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

    const Route& Find(const HttpRequest& request) const;

    QHash<QByteArray, Route> m_Routes;
};

}
