/*
 * Finds the client's folders at each call, through the environment first and then through Qt's
 * defaults.
 */
#include "ApplicationPaths.h"

#include <QDir>
#include <QStandardPaths>

namespace OlvexApp {

static QString Folder(const char* variable, QStandardPaths::StandardLocation standard)
{
    const QString chosen = qEnvironmentVariable(variable);
    // A variable that is set but empty counts as missing.
    const QString folder = chosen.isEmpty() ? QStandardPaths::writableLocation(standard) : chosen;
    // Also creates missing parents, and does nothing if the folder exists.
    QDir().mkpath(folder);
    return folder;
}

QString ApplicationPaths::Data() { return Folder("OLVEX_DATA", QStandardPaths::AppDataLocation); }
QString ApplicationPaths::Cache() { return Folder("OLVEX_CACHE", QStandardPaths::CacheLocation); }
QString ApplicationPaths::Assets()
{
    return qEnvironmentVariable("OLVEX_ASSETS", QStringLiteral(":/Assets"));
}

}
