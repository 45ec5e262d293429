#include "Accounts/IdempotencyStore.h"

using namespace OlvexApp;

namespace LocalServer {

static constexpr auto Lifetime = std::chrono::weeks(1);

IdempotencyStore::IdempotencyStore(const Database& database, const ServerClock& clock)
    : m_Database(database),
      m_Clock(clock)
{
    m_Database.Run(
        "CREATE TABLE IF NOT EXISTS AnswersByAge"
        " (Account INTEGER, Request BLOB, Time INTEGER, Body BLOB, PRIMARY KEY (Account, Request))");
}

HttpAnswer IdempotencyStore::Answer(int accountId, const HttpRequest& request,
                                    const std::function<HttpAnswer()>& handle) const
{
    const QByteArray id = request.CallId();
    if (id.isEmpty()) return handle();
    const DateTime now = m_Clock.Now();
    m_Database.Run("DELETE FROM AnswersByAge WHERE Account = ? AND Time < ?", accountId,
                   qlonglong(TicksOf(now - Lifetime)));
    QSqlQuery kept =
        m_Database.Run("SELECT Body FROM AnswersByAge WHERE Account = ? AND Request = ?", accountId, id);
    if (kept.next()) return {.Body = kept.value(0).toByteArray()};

    HttpAnswer answer = handle();
    // A refused call has changed nothing, so it may run again.
    if (answer.Status == 200)
        m_Database.Run("INSERT INTO AnswersByAge VALUES (?, ?, ?, ?)", accountId, id, qlonglong(TicksOf(now)),
                       answer.Body);
    return answer;
}

}
