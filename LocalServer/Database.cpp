/*
 * Opens an SQLite file under a connection name of its own, so several databases can be open at
 * once, and runs statements on it. Failures become exceptions with Qt's error text.
 */
#include "Database.h"

#include "Exceptions.h"

#include <QDir>
#include <QFileInfo>
#include <QSqlDatabase>
#include <QSqlError>
#include <QUuid>

namespace LocalServer {

Database::Database(const QString& file) : m_Name(QUuid::createUuid().toString())
{
    QDir().mkpath(QFileInfo(file).path());
    QSqlDatabase database = QSqlDatabase::addDatabase("QSQLITE", m_Name);
    database.setDatabaseName(file);
    if (!database.open())
        throw OlvexApp::Exception(QStringLiteral("%1: %2").arg(file, database.lastError().text()));
    Run("PRAGMA journal_mode = WAL");
}

Database::~Database()
{
    // This temporary handle is gone before the next line, as removal needs. Queries from RunBound
    // must be gone by then too.
    QSqlDatabase::database(m_Name).close();
    QSqlDatabase::removeDatabase(m_Name);
}

QSqlQuery Database::RunBound(const QString& statement, const QVariantList& values) const
{
    QSqlQuery query(QSqlDatabase::database(m_Name));
    // Rows can be read only once, from first to last, which spares Qt from caching them.
    query.setForwardOnly(true);
    bool isDone = query.prepare(statement);
    for (const QVariant& value : values) query.addBindValue(value);
    isDone = isDone && query.exec();
    if (!isDone) throw OlvexApp::Exception(QStringLiteral("%1: %2").arg(statement, query.lastError().text()));
    return query;
}

}
