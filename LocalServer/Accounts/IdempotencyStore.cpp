#include "Accounts/IdempotencyStore.h"

using namespace OlvexApp;

namespace LocalServer {

static constexpr auto Lifetime = std::chrono::weeks(1);

IdempotencyStore::IdempotencyStore(const Database& database, const ServerClock& clock,
                                   const Economies& economies)
    : m_Database(database),
      m_Clock(clock),
      m_Economies(economies)
{
    m_Database.Run(
        "CREATE TABLE IF NOT EXISTS AnswersByAge"
        " (Account INTEGER, Request BLOB, Time INTEGER, Body BLOB, PRIMARY KEY (Account, Request))");
    m_Database.Run("DELETE FROM AnswersByAge WHERE Time < ?", OldestKept());
    // Earlier versions kept the answers there.
    m_Database.Run("DROP TABLE IF EXISTS KeptAnswers");
}

HttpAnswer IdempotencyStore::Answer(int accountId, const HttpRequest& request,
                                    const std::function<HttpAnswer()>& handle) const
{
    const QByteArray id = request.CallId();
    if (id.isEmpty()) return handle();
    QSqlQuery kept =
        m_Database.Run("SELECT Body FROM AnswersByAge WHERE Account = ? AND Request = ? AND Time >= ?",
                       accountId, id, OldestKept());
    if (kept.next()) return {.Body = kept.value(0).toByteArray()};

    const int before = m_Economies.ChangeCount();
    HttpAnswer answer = handle();
    // A refused call may run again.
    if (answer.Status == 200 && m_Economies.ChangeCount() != before) {
        m_Database.Run("DELETE FROM AnswersByAge WHERE Account = ? AND Time < ?", accountId, OldestKept());
        m_Database.Run("INSERT INTO AnswersByAge VALUES (?, ?, ?, ?)", accountId, id,
                       qlonglong(TicksOf(m_Clock.Now())), answer.Body);
    }
    return answer;
}

qlonglong IdempotencyStore::OldestKept() const { return TicksOf(m_Clock.Now() - Lifetime); }

}
