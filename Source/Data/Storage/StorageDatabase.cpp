#include "Storage/StorageDatabase.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "Log.h"

#include <QCoreApplication>
#include <QFile>
#include <QScopeGuard>

#include <memory>

namespace OlvexApp {

static constexpr int MaxTries = 3;
/// The tables and their columns.
static const std::pair<QString, QString> Tables[]{
    {"UserPref", "User, Key, Value"}, {"LotteryArchived", "User, Id, LotteryId, Content, IsFetched"}};

using ESharing = Database::ESharing;

static std::unique_ptr<Database> s_Database;
static bool s_IsInMemory = false;

static QString FilePath() { return ApplicationPaths::Data() + "/storage.db"; }

/// Players may go back to an older version. So a new column needs a default value, and each INSERT names the
/// columns that it fills.
static void MakeTables(const Database& database)
{
    database.Run("CREATE TABLE IF NOT EXISTS UserPref (User INTEGER NOT NULL, Key TEXT NOT NULL, Value TEXT, "
                 "PRIMARY KEY (User, Key)) WITHOUT ROWID");
    database.Run("CREATE TABLE IF NOT EXISTS LotteryArchived (User INTEGER NOT NULL, Id INTEGER NOT NULL, "
                 "LotteryId INTEGER NOT NULL, Content TEXT NOT NULL, IsFetched INTEGER NOT NULL, "
                 "PRIMARY KEY (User, Id)) WITHOUT ROWID");
}

static std::unique_ptr<Database> OpenWithTables(const QString& file, ESharing sharing = ESharing::Patient)
{
    auto database = std::make_unique<Database>(file, sharing);
    database->Check();
    MakeTables(*database);
    return database;
}

// Renames the file together with SQLite's log, in which the latest records may still be.
static void SetAside()
{
    for (const char* const part : {"", "-wal"}) {
        const QString aside = FilePath() + ".damaged" + part;
        QFile::remove(aside);
        QFile::rename(FilePath() + part, aside);
    }
    QFile::remove(FilePath() + "-shm");
}

/// A damaged file is renamed, so that the next try begins a new one.
static std::unique_ptr<Database> OpenFile(ESharing sharing)
{
    try {
        return OpenWithTables(FilePath(), sharing);
    } catch (const DatabaseException& exception) {
        if (exception.IsDamage()) SetAside();
        throw;
    }
}

/// On a full disk there is no room for the extra file that SQLite needs to share a database. Opened for this
/// process alone, the stored data can be read, and more is stored once there is room.
static std::unique_ptr<Database> OpenOnFullDisk()
{
    try {
        return OpenFile(ESharing::Alone);
    } catch (const DatabaseException& exception) {
        Log::Exception(exception);
        return nullptr;
    }
}

static std::unique_ptr<Database> OpenFile()
{
    for (int tries = 0; tries < MaxTries; ++tries) {
        try {
            return OpenFile(ESharing::Patient);
        } catch (const DatabaseException& exception) {
            Log::Exception(exception);
            if (!exception.IsDamage() && !exception.IsLock()) return OpenOnFullDisk();
        }
    }
    return nullptr;
}

void StorageDatabase::Open()
{
    App::OnQuit.AddOnce(&StorageDatabase::Close);
    // The system may kill a paused app without notice, so what is only in memory moves to the file first.
    App::OnPause.AddOnce(&StorageDatabase::TryMoveToFile);
    // Objects that are destroyed after `OnQuit` may open the database again.
    qAddPostRoutine(&StorageDatabase::Close);
    s_Database = OpenFile();
    s_IsInMemory = !s_Database;
    if (s_IsInMemory) s_Database = OpenWithTables(Database::InMemory);
}

/// Moves what was remembered in memory to the file, if that can be opened by now.
void StorageDatabase::TryMoveToFile()
{
    if (!s_IsInMemory) return;
    std::unique_ptr<Database> opened;
    try {
        // Never wait for a lock here: this is tried at every use of the database.
        auto file = OpenFile(ESharing::Impatient);
        s_Database->Run("PRAGMA busy_timeout = 0");
        s_Database->Run("ATTACH ? AS File", FilePath());
        const auto detach = qScopeGuard([] { s_Database->Run("DETACH File"); });
        Transaction transaction(*s_Database);
        for (const auto& [table, columns] : Tables)
            s_Database->Run(QStringLiteral("INSERT OR REPLACE INTO File.%1 (%2) SELECT %2 FROM main.%1")
                                .arg(table, columns));
        transaction.Commit();
        file->Run("PRAGMA busy_timeout = 500");
        opened = std::move(file);
    } catch (const DatabaseException&) {
        return;
    }
    s_IsInMemory = false;
    s_Database = std::move(opened);
}

void StorageDatabase::Close()
{
    TryMoveToFile();
    s_IsInMemory = false;
    s_Database.reset();
}

const Database& StorageDatabase::Get()
{
    if (!s_Database) Open();
    TryMoveToFile();
    return *s_Database;
}

}
