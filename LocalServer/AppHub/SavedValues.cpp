#include "AppHub/SavedValues.h"

using namespace OlvexApp;

namespace LocalServer {

SavedValues::SavedValues(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS SavedValues (Account INTEGER NOT NULL, Key TEXT NOT NULL,"
                   " Value TEXT NOT NULL, PRIMARY KEY (Account, Key))");
}

void SavedValues::Save(int accountId, const QString& key, const QString& value) const
{
    m_Database.Run("INSERT OR REPLACE INTO SavedValues VALUES (?, ?, ?)", accountId, key, value);
}

std::optional<QString> SavedValues::Load(int accountId, const QString& key) const
{
    QSqlQuery found =
        m_Database.Run("SELECT Value FROM SavedValues WHERE Account = ? AND Key = ?", accountId, key);
    return found.next() ? std::optional(found.value(0).toString()) : std::nullopt;
}

}
