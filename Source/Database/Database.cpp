/*
 * Runs SQL on one SQLite file through a Qt connection registered under a random name, so that
 * several objects can open the same file. Statements go through `RunBound`, which turns failures
 * into exceptions with SQLite's code. An open `Transaction` registers itself in `m_Open`, where
 * `WhenSaved` finds it and queues actions until the commit.
 */
#include "Database.h"

#include <QDir>
#include <QFileInfo>
#include <QSqlDatabase>
#include <QSqlError>
#include <QUuid>

namespace OlvexApp {

// SQLite's result codes.
static constexpr int Busy = 5;
static constexpr int Locked = 6;
static constexpr int Corrupt = 11;
static constexpr int NotADatabase = 26;

bool DatabaseException::IsDamage() const
{
    // An extended result code keeps its primary code in the low byte: 261 & 0xFF is 5, which is
    // `Busy`.
    const int kind = m_Code & 0xFF;
    return kind == Corrupt || kind == NotADatabase;
}

bool DatabaseException::IsLock() const
{
    const int kind = m_Code & 0xFF;
    return kind == Busy || kind == Locked;
}

static DatabaseException ExceptionOf(const QString& cause, const QSqlError& error)
{
    return DatabaseException(QStringLiteral("%1: %2").arg(cause, error.text()),
                             error.nativeErrorCode().toInt());
}

Database::Database(const QString& file, ESharing sharing)
    : m_File(file),
      m_Name(QUuid::createUuid().toString())
{
    if (file != InMemory) QDir().mkpath(QFileInfo(file).path());
    QSqlDatabase database = QSqlDatabase::addDatabase("QSQLITE", m_Name);
    database.setDatabaseName(file);
    database.setConnectOptions(sharing == ESharing::Impatient ? "QSQLITE_BUSY_TIMEOUT=0"
                                                              : "QSQLITE_BUSY_TIMEOUT=500");
    try {
        if (!database.open()) throw ExceptionOf(file, database.lastError());
        // Must come before WAL mode is first used, or SQLite would still create the shared-memory
        // file.
        if (sharing == ESharing::Alone) Run("PRAGMA locking_mode = EXCLUSIVE");
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
    } catch (...) {
        // `removeDatabase` expects that no handle to the connection is left, so the local one is
        // emptied first.
        database = {};
        QSqlDatabase::removeDatabase(m_Name);
        throw;
    }
}

Database::~Database()
{
    QSqlDatabase::database(m_Name).close();
    QSqlDatabase::removeDatabase(m_Name);
}

QSqlQuery Database::RunBound(const QString& statement, const QVariantList& values) const
{
    QSqlQuery query(QSqlDatabase::database(m_Name));
    query.setForwardOnly(true);
    bool isDone = query.prepare(statement);
    for (const QVariant& value : values) query.addBindValue(value);
    isDone = isDone && query.exec();
    if (!isDone) throw ExceptionOf(m_File + ": " + statement, query.lastError());
    return query;
}

void Database::WhenSaved(std::function<void()> action) const
{
    if (m_Open)
        m_Open->m_WhenSaved.push_back(std::move(action));
    else
        action();
}

void Database::Check() const
{
    QSqlQuery check = Run("PRAGMA quick_check(1)");
    check.next();
    const QString finding = check.value(0).toString();
    if (finding != "ok") throw DatabaseException(m_File + ": " + finding, Corrupt);
}

Transaction::Transaction(const Database& database) : m_Database(database)
{
    m_Database.Run("BEGIN");
    // Set only after `BEGIN` has succeeded: if that throws, no destructor runs to reset the
    // pointer.
    m_Database.m_Open = this;
}

Transaction::~Transaction()
{
    if (m_Database.m_Open != this) return;
    m_Database.m_Open = nullptr;
    try {
        m_Database.Run("ROLLBACK");
    } catch (const DatabaseException&) {
        // After some errors, SQLite has already rolled back.
    }
}

void Transaction::Commit()
{
    m_Database.Run("COMMIT");
    // If `COMMIT` throws, the pointer stays set and the destructor rolls back. It is cleared
    // before the actions run, so an action that calls `WhenSaved` runs its own at once instead of
    // growing the list during this loop.
    m_Database.m_Open = nullptr;
    for (const auto& action : m_WhenSaved) action();
}

}
