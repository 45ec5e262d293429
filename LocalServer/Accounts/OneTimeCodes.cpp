#include "Accounts/OneTimeCodes.h"

#include <QRandomGenerator>

using namespace OlvexApp;

namespace LocalServer {

static constexpr int MostWrongTries = 5;

OneTimeCodes::OneTimeCodes(const Database& database, const ServerClock& clock)
    : m_Database(database),
      m_Clock(clock)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS OneTimeCodes (Contact TEXT PRIMARY KEY, Code INTEGER NOT NULL,"
                   " Sent INTEGER NOT NULL, WrongTries INTEGER NOT NULL, ToldBy BLOB)");
}

int OneTimeCodes::Send(const QString& contact) const
{
    const int code = QRandomGenerator::system()->bounded(10'000, 100'000);
    m_Database.Run("INSERT OR REPLACE INTO OneTimeCodes VALUES (?, ?, ?, 0, NULL)", contact, code,
                   qlonglong(TicksOf(m_Clock.Now())));
    return code;
}

OneTimeCodes::EResult OneTimeCodes::Check(const QString& contact, int code, const QByteArray& callId) const
{
    const DateTime oldest = m_Clock.Now() - Lifetime;
    QSqlQuery sent = m_Database.Run("SELECT Code, WrongTries, ToldBy FROM OneTimeCodes"
                                    " WHERE Contact = ? AND (Sent >= ? OR ToldBy = ?)",
                                    contact, qlonglong(TicksOf(oldest)), callId);
    if (!sent.next()) return EResult::Wrong;
    if (sent.value(1).toInt() >= MostWrongTries) return EResult::TooManyTries;
    const bool isForCaller = sent.value(2).isNull() || sent.value(2).toByteArray() == callId;
    if (sent.value(0).toInt() != code || !isForCaller) {
        m_Database.Run("UPDATE OneTimeCodes SET WrongTries = WrongTries + 1 WHERE Contact = ?", contact);
        return EResult::Wrong;
    }
    if (callId.isEmpty())
        m_Database.Run("DELETE FROM OneTimeCodes WHERE Contact = ?", contact);
    else
        m_Database.Run("UPDATE OneTimeCodes SET ToldBy = ? WHERE Contact = ?", callId, contact);
    return EResult::Right;
}

OrderedMap<QString, int> OneTimeCodes::Sent() const
{
    OrderedMap<QString, int> codes;
    QSqlQuery sent = m_Database.Run("SELECT Contact, Code FROM OneTimeCodes");
    while (sent.next()) codes[sent.value(0).toString()] = sent.value(1).toInt();
    return codes;
}

}
