/*
 * Sends an error event in the background. Event drops the coroutine's task, so Report catches its
 * own exceptions, and it takes the name by value because it can outlive the caller's string.
 */
#include "Networking/Sentrel.h"

#include "Account/UserSession.h"
#include "Networking/HttpRequest.h"
#include "Networking/RemoteAddress.h"

namespace OlvexApp {

static Task<> Report(QString name)
{
    try {
        const auto& player = UserSession::Current();
        // Without a player the report goes out with an empty username.
        const JsonBody report{{"username", player ? player->Name : QStringLiteral("")}, {"apiAddress", name}};
        WebRequest request =
            HttpRequest::CreateRequest("POST", RemoteAddress::ErrorReports() + "/event", report, {});
        // Whoever knows it can take over the team of a player who hasn't registered.
        request.Head.setRawHeader("X-Device-UID", {});
        const WebAnswer answer = co_await HttpRequest::Send(request);
        // A failed exchange can also arrive as a result, without an exception.
        if (answer.Result != EWebRequestResult::Success) Log::Error("Sentrel event failed -> " + name);
    } catch (...) {
        Log::Error("Error sending event to sentrel.");
    }
}

void Sentrel::Event(const QString& name) { FireAndForget(Report(name)); }

}
