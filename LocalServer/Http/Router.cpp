/*
 * Runs the route of a request inside a database transaction and turns whatever is thrown into an
 * answer with a fitting status.
 */
#include "Http/Router.h"

#include "Log.h"

using namespace OlvexApp;

namespace LocalServer {

static HttpAnswer Refuse(const HttpRequest& request, const HttpRefusal& refusal)
{
    HttpAnswer answer = refusal.Answer();
    Log::Warning(QStringLiteral("[Server] %1 %2 → %3 %4")
                     .arg(QString(request.Method), request.Url.path(QUrl::FullyEncoded),
                          QString::number(answer.Status), refusal.Message()));
    return answer;
}

HttpAnswer Router::Answer(const HttpRequest& request) const
{
    try {
        const Route& route = Find(request);
        // Opened only after the route is found, so an unknown path starts no transaction. If the
        // commit throws, the client gets a 500 instead of the handler's answer.
        Transaction changes(m_Database);
        HttpAnswer answer = route(request);
        changes.Commit();
        return answer;
    } catch (const HttpRefusal& refusal) {
        return Refuse(request, refusal);
    } catch (const JsonException& error) {
        return Refuse(request, HttpRefusal(400, error.Message()));
    } catch (...) {
        return Refuse(request, HttpRefusal(500, Log::CurrentExceptionText()));
    }
}

const Router::Route& Router::Find(const HttpRequest& request) const
{
    QByteArray wanted = request.Method + ' ' + request.Path().toUtf8();
    while (!m_Routes.contains(wanted)) {
        // Searching from the second last character skips a closing slash. "GET
        // /media/avatars/1.png" is tried first, then "GET /media/avatars/", "GET /media/" and "GET
        // /". After that no slash is left, which gives the 404.
        const qsizetype parent = wanted.lastIndexOf('/', -2);
        if (parent < 0) throw HttpRefusal(404, QStringLiteral("There is nothing here."));
        wanted.truncate(parent + 1);
    }
    return *m_Routes.constFind(wanted);
}

}
