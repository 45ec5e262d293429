#include "Accounts/KeptAnswers.h"

namespace LocalServer {

KeptAnswers::KeptAnswers(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS KeptAnswers"
                   " (Account INTEGER, Request BLOB, Body BLOB, PRIMARY KEY (Account, Request))");
}

HttpAnswer KeptAnswers::Answer(int accountId, const HttpRequest& request,
                               const std::function<HttpAnswer()>& handle) const
{
    const QByteArray id = request.CallId();
    if (id.isEmpty()) return handle();
    QSqlQuery kept =
        m_Database.Run("SELECT Body FROM KeptAnswers WHERE Account = ? AND Request = ?", accountId, id);
    if (kept.next()) return {.Body = kept.value(0).toByteArray()};

    HttpAnswer answer = handle();
    // What is refused has changed nothing.
    if (answer.Status == 200)
        m_Database.Run("INSERT INTO KeptAnswers VALUES (?, ?, ?)", accountId, id, answer.Body);
    return answer;
}

void KeptAnswers::Forget(int accountId) const
{
    m_Database.Run("DELETE FROM KeptAnswers WHERE Account = ?", accountId);
}

}
