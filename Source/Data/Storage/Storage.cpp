/*
 * Reads and writes whole files in one folder of the app's data directory, and offers two small
 * helpers for ids and the database version.
 */
#include "Storage/Storage.h"

#include "ApplicationPaths.h"
#include "HashUtil.h"
#include "Storage/StorageDatabase.h"
#include "Storage/WholeFile.h"

#include <QFileInfo>

namespace OlvexApp {

static QString PathOf(const QString& name) { return ApplicationPaths::Data() + "/file_storage/" + name; }

void Storage::StoreFile(const QString& name, const QByteArray& content)
{
    WholeFile::Write(PathOf(name), content);
}

QByteArray Storage::LoadFile(const QString& name) { return WholeFile::Read(PathOf(name)); }

bool Storage::FileExists(const QString& name) { return QFileInfo::exists(PathOf(name)); }

// For one key, different users always get different ids, because the same hash is combined with
// different numbers.
int Storage::MakeId(int user, const QString& key) { return int(HashUtil::Fnv32(key)) ^ user; }

int Storage::UserVersion()
{
    QSqlQuery version = StorageDatabase::Get().Run("PRAGMA user_version");
    version.next();
    return version.value(0).toInt();
}

}
