#pragma once

#include "Exceptions.h"

#include <QSqlQuery>
#include <QVariant>

#include <functional>
#include <vector>

namespace OlvexApp {

class DatabaseException : public Exception
{
public:
    DatabaseException(QString message, int code) : Exception(std::move(message)), m_Code(code) {}

    /// The file is broken, or no database at all.
    bool IsDamage() const;
    /// Another connection has locked the file.
    bool IsLock() const;

private:
    int m_Code;
};

class Transaction;

/// One SQLite file. What was written survives a crash of the program, but a power failure can undo the latest
/// changes.
class Database
{
public:
    static constexpr char InMemory[] = ":memory:";

    enum class ESharing
    {
        /// Shared with other programs. If the file is locked, `Patient` waits for up to half a second, and
        /// `Impatient` fails at once.
        Patient,
        Impatient,
        /// Locks out all other programs. Then SQLite needs no shared-memory file.
        Alone
    };

    /// Makes the file and its folder when they are missing. Throws when it can't be opened.
    explicit Database(const QString& file, ESharing sharing = ESharing::Patient);
    ~Database();

    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    /// Runs one statement with a value for each "?". Call `next()` on the result to read its first row.
    /// Throws when the statement fails.
    template <class... Values>
    QSqlQuery Run(const QString& statement, const Values&... values) const
    {
        return RunBound(statement, {QVariant::fromValue(values)...});
    }

    /// Calls the action when the open transaction is committed, or at once if none is open. If the
    /// transaction is rolled back, the action is never called.
    void WhenSaved(std::function<void()> action) const;

    /// Throws when any part of the file is damaged.
    void Check() const;

private:
    friend Transaction;

    QSqlQuery RunBound(const QString& statement, const QVariantList& values) const;

    QString m_File;
    QString m_Name;
    mutable Transaction* m_Open = nullptr;
};

/// All that is written while it exists is saved together by `Commit`. Without `Commit`, the destructor undoes
/// it. A database can have only one open transaction.
class Transaction
{
public:
    explicit Transaction(const Database& database);
    ~Transaction();

    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    void Commit();

private:
    friend Database;

    const Database& m_Database;
    std::vector<std::function<void()>> m_WhenSaved;
};

}
