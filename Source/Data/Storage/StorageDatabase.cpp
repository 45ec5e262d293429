#include "Storage/StorageDatabase.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "Log.h"

#include <QCoreApplication>
#include <QFile>

#include <memory>

namespace OlvexApp {

static constexpr int MaxTries = 3;

static std::unique_ptr<Database> s_Database;
static bool s_IsInMemory = false;

static QString FilePath() { return ApplicationPaths::Data() + "/storage.db"; }

static std::unique_ptr<Database> OpenWithTables(const QString& file)
{
    auto database = std::make_unique<Database>(file);
    database->Check();
    database->Run(
        "CREATE TABLE IF NOT EXISTS UserPref (User INTEGER NOT NULL, Key TEXT NOT NULL, Value TEXT, "
        "PRIMARY KEY (User, Key)) WITHOUT ROWID");
    database->Run("CREATE TABLE IF NOT EXISTS LotteryArchived (User INTEGER NOT NULL, Id INTEGER NOT NULL, "
                  "LotteryId INTEGER NOT NULL, Content TEXT NOT NULL, IsFetched INTEGER NOT NULL, "
                  "PRIMARY KEY (User, Id)) WITHOUT ROWID");
    return database;
}

// Together with the log, in which the latest records may still stand.
static void SetAside()
{
    for (const char* const part : {"", "-wal"}) {
        const QString aside = FilePath() + ".damaged" + part;
        QFile::remove(aside);
        QFile::rename(FilePath() + part, aside);
    }
    QFile::remove(FilePath() + "-shm");
}

void StorageDatabase::Open()
{
    App::OnQuit.AddOnce(&StorageDatabase::Close);
    // What ends after that may have opened it again.
    qAddPostRoutine(&StorageDatabase::Close);
    for (int tries = 0; tries < MaxTries; ++tries) {
        try {
            s_Database = OpenWithTables(FilePath());
            return;
        } catch (const DatabaseException& exception) {
            Log::Exception(exception);
            if (exception.IsDamage()) SetAside();
        }
    }
    s_Database = OpenWithTables(Database::InMemory);
    s_IsInMemory = true;
}

static void AddMemoryToFile()
{
    try {
        OpenWithTables(FilePath());
        s_Database->Run("ATTACH ? AS File", FilePath());
        for (const char* const table : {"UserPref", "LotteryArchived"})
            s_Database->Run(
                QStringLiteral("INSERT OR REPLACE INTO File.%1 SELECT * FROM main.%1").arg(table));
    } catch (const DatabaseException& exception) {
        Log::Exception(exception);
    }
}

void StorageDatabase::Close()
{
    if (std::exchange(s_IsInMemory, false)) AddMemoryToFile();
    s_Database.reset();
}

const Database& StorageDatabase::Get()
{
    if (!s_Database) Open();
    return *s_Database;
}

}
