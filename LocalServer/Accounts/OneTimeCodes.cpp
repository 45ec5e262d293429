#include "Accounts/OneTimeCodes.h"

#include <QCryptographicHash>
#include <QRandomGenerator>

using namespace OlvexApp;

namespace LocalServer {

static constexpr int MostWrongTries = 5;

OneTimeCodes::OneTimeCodes(const Database& database, const ServerClock& clock)
    : m_Database(database),
      m_Clock(clock)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS SentCodes (Contact TEXT PRIMARY KEY, Code INTEGER NOT NULL,"
                   " Sent INTEGER NOT NULL, WrongTries INTEGER NOT NULL, Device BLOB)");
}

int OneTimeCodes::Send(const QString& contact) const
{
    const int code = QRandomGenerator::system()->bounded(10'000, 100'000);
    m_Database.Run("INSERT OR REPLACE INTO SentCodes VALUES (?, ?, ?, 0, NULL)", contact, code,
                   qlonglong(TicksOf(m_Clock.Now())));
    return code;
}

OneTimeCodes::EResult OneTimeCodes::Check(const QString& contact, int code, const QByteArray& device) const
{
    const DateTime oldest = m_Clock.Now() - Lifetime;
    QSqlQuery sent =
        m_Database.Run("SELECT Code, WrongTries, Device FROM SentCodes WHERE Contact = ? AND Sent >= ?",
                       contact, qlonglong(TicksOf(oldest)));
    if (!sent.next()) return EResult::Wrong;
    if (sent.value(1).toInt() >= MostWrongTries) return EResult::TooManyTries;
    const QByteArray teller = QCryptographicHash::hash(device, QCryptographicHash::Sha256);
    const bool isForTeller = sent.value(2).isNull() || sent.value(2).toByteArray() == teller;
    if (sent.value(0).toInt() != code || !isForTeller) {
        m_Database.Run("UPDATE SentCodes SET WrongTries = WrongTries + 1 WHERE Contact = ?", contact);
        return EResult::Wrong;
    }
    m_Database.Run("UPDATE SentCodes SET Device = ? WHERE Contact = ?", teller, contact);
    if (device.isEmpty()) UseUp(contact);
    return EResult::Right;
}

void OneTimeCodes::UseUp(const QString& contact) const
{
    m_Database.Run("DELETE FROM SentCodes WHERE Contact = ? AND Device IS NOT NULL", contact);
}

OrderedMap<QString, int> OneTimeCodes::Sent() const
{
    OrderedMap<QString, int> codes;
    QSqlQuery sent = m_Database.Run("SELECT Contact, Code FROM SentCodes");
    while (sent.next()) codes[sent.value(0).toString()] = sent.value(1).toInt();
    return codes;
}

}
