#include "Accounts/UnheardAnswers.h"

#include <QCryptographicHash>

namespace LocalServer {

static QByteArray HashOf(const HttpRequest& request)
{
    QCryptographicHash hash(QCryptographicHash::Sha256);
    for (const QByteArray& part : {request.Method, request.Target().toUtf8(), request.Body}) {
        hash.addData(part);
        hash.addData(QByteArrayView("\n"));
    }
    return hash.result();
}

UnheardAnswers::UnheardAnswers(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS KeptAnswers"
                   " (Account INTEGER, Request BLOB, Body BLOB, PRIMARY KEY (Account, Request))");
}

HttpAnswer UnheardAnswers::Answer(int accountId, const HttpRequest& request,
                                  const std::function<HttpAnswer()>& handle) const
{
    const QByteArray hash = HashOf(request);
    QSqlQuery kept =
        m_Database.Run("SELECT Body FROM KeptAnswers WHERE Account = ? AND Request = ?", accountId, hash);
    HttpAnswer answer;
    if (kept.next()) {
        answer.Body = kept.value(0).toByteArray();
    } else {
        answer = handle();
        // What is refused has changed nothing.
        if (answer.Status != 200) return answer;
        m_Database.Run("INSERT INTO KeptAnswers VALUES (?, ?, ?)", accountId, hash, answer.Body);
    }
    // The player may still wait for another.
    answer.WhenDelivered = [this, accountId, hash] {
        m_Database.Run("DELETE FROM KeptAnswers WHERE Account = ? AND Request = ?", accountId, hash);
    };
    return answer;
}

void UnheardAnswers::Forget(int accountId) const
{
    m_Database.Run("DELETE FROM KeptAnswers WHERE Account = ?", accountId);
}

}
