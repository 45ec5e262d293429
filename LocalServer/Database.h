#pragma once

#include <QSqlQuery>
#include <QVariant>

namespace LocalServer {

/// One SQLite file.
class Database
{
public:
    /// Makes the file and its folder when they are missing. Throws when it can't be opened.
    explicit Database(const QString& file);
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

private:
    QSqlQuery RunBound(const QString& statement, const QVariantList& values) const;

    QString m_Name;
};

}
