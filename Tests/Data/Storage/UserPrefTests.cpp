/*
 * Checks the preferences, which are records of user, key and value in one database file. `Quit`
 * closes the database and the next call opens it again, so a value that is read after it comes
 * from the file and not from memory. The later tests damage the file, lock it, change its tables
 * or forbid writing, and some do so in a forked process that is killed, to see which values
 * survive. Each test starts with an empty folder.
 */
#include "Storage/UserPref.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "Database.h"
#include "Device.h"
#include "LogLines.h"
#include "Storage/LotteryArchived.h"
#include "Storage/WholeFile.h"

#include <QDir>
#include <QLocale>

#include <gmock/gmock.h>

#include <atomic>
#include <csignal>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>

using namespace testing;

namespace OlvexApp {

using UserPref = Storage::UserPref;

namespace {

/// A client that starts without any preferences.
class UserPrefTest : public Test
{
protected:
    UserPrefTest()
    {
        // The database is closed before its folder is removed, as an open one would go on using
        // the deleted file.
        Quit();
        Data.removeRecursively();
        Data.mkpath(".");
    }
    ~UserPrefTest() override { Quit(); }

    /// Closes the database. The next use opens it again, like a new start of the client.
    static void Quit() { App::OnQuit.RaiseEach(); }

    // Fills the file with 5000 records, then spoils 8192 bytes in the middle of a copy. The
    // beginning stays intact, so it still looks like a database. The file itself remains whole
    // until the caller writes the returned content to it.
    QByteArray HalfBrokenFile() const
    {
        for (int i = 0; i < 5000; ++i) UserPref::SetInt(1, QString("key %1").arg(i), i);
        Quit();
        QByteArray content = WholeFile::Read(File);
        return content.replace(content.size() / 2, 8192, QByteArray(8192, '\xFF'));
    }

    // Declared before `File`, whose initial value is made from it.
    QDir Data{ApplicationPaths::Data()};
    const QString File = Data.filePath("storage.db");
};

// Makes one matcher for each key. The order and the number of the records have to fit, too.
auto KeysAre(auto... keys) { return ElementsAre(Field(&UserPref::Key, QString(keys))...); }

}

TEST_F(UserPrefTest, KeepsEveryKindOfValueAcrossARestart)
{
    // The quote and the statement would do harm if the value were pasted into the SQL text, and
    // the other characters show whether the encoding survives.
    const QString text = QStringLiteral("ثبت‌نام '; DROP TABLE UserPref; --\n");
    // The last digits are not zero, so a time that is rounded to a coarser unit would differ.
    const DateTime time = DateTimeFromTicks(638'712'345'678'901'234);
    UserPref::SetString(0, "text", text);
    UserPref::SetString(0, "empty", "");
    UserPref::SetString(0, "null", {});
    UserPref::SetInt(7, "int", std::numeric_limits<int>::min());
    UserPref::SetFloat(7, "float", 0.1f);
    UserPref::SetBool(7, "bool", true);
    UserPref::SetDateTime(7, "time", time);
    Quit();

    EXPECT_EQ(UserPref::GetString(0, "text"), text);
    // An empty or null text is a stored value, so the fallback isn't used for either, and null
    // stays null.
    EXPECT_EQ(UserPref::GetString(0, "empty", "fallback"), "");
    EXPECT_TRUE(UserPref::GetString(0, "null", "fallback").isNull());
    EXPECT_EQ(UserPref::GetInt(7, "int"), std::numeric_limits<int>::min());
    EXPECT_EQ(UserPref::GetFloat(7, "float"), 0.1f);
    // Numbers are kept as short text: 0.1f is "0.1" and not the longer decimal form of its exact
    // value.
    EXPECT_EQ(UserPref::GetString(7, "float"), "0.1");
    EXPECT_EQ(UserPref::GetString(7, "bool"), "True");
    EXPECT_EQ(UserPref::GetDateTime(7, "time"), time);
}

TEST_F(UserPrefTest, ReadsWhatIsNoValueOfItsKind)
{
    EXPECT_EQ(UserPref::GetInt(1, "key", 9), 9);
    UserPref::SetString(1, "key", "x1");
    // The fallback is for a missing key. A text that is no number reads as 0, not 9, and as a bool
    // it is false.
    EXPECT_EQ(UserPref::GetInt(1, "key", 9), 0);
    EXPECT_EQ(UserPref::GetFloat(1, "key", 9), 0);
    EXPECT_FALSE(UserPref::GetBool(1, "key", true));
    // Times differ from the other kinds: an unreadable one gives the fallback.
    EXPECT_EQ(UserPref::GetDateTime(1, "key", DateTimeFromTicks(9)), DateTimeFromTicks(9));

    // Spaces and small letters are accepted, though `SetBool` itself writes "True".
    UserPref::SetString(1, "key", " true ");
    EXPECT_TRUE(UserPref::GetBool(1, "key"));
}

TEST_F(UserPrefTest, WritesNumbersAlikeInEveryLanguage)
{
    const QLocale before;
    // Persian has its own digits and decimal sign, which must not get into the stored text.
    QLocale::setDefault(QLocale(QLocale::Persian));
    UserPref::SetFloat(1, "key", -1234.5f);
    EXPECT_EQ(UserPref::GetString(1, "key"), "-1234.5");
    EXPECT_EQ(UserPref::GetFloat(1, "key"), -1234.5f);
    // The default locale belongs to the whole process, so later tests would inherit it.
    QLocale::setDefault(before);
}

TEST_F(UserPrefTest, TellsUsersAndKeysApart)
{
    UserPref::SetInt(0, "key", 1);
    UserPref::SetInt(1, "key", 2);
    UserPref::SetInt(1, "KEY", 3);
    UserPref::SetInt(1, {}, 4);
    UserPref::SetInt(1, {}, 5);

    // This user and key have the same `MakeId` as another record.
    const int other = Storage::MakeId(1, "key") ^ Storage::MakeId(0, "badge.news");
    // The user is mixed in by exclusive or, so the number of "badge.news" cancels out and that of
    // the first user's "key" remains.
    ASSERT_EQ(Storage::MakeId(other, "badge.news"), Storage::MakeId(1, "key"));
    UserPref::SetInt(other, "badge.news", 6);

    EXPECT_EQ(UserPref::GetInt(0, "key"), 1);
    // Still 2, so neither the key in capitals nor the record with the same number has replaced it.
    EXPECT_EQ(UserPref::GetInt(1, "key"), 2);
    EXPECT_THAT(UserPref::LoadAll(1), KeysAre("", "KEY", "key"));
    // The null key and the empty key are the same one, and its second value has replaced the
    // first.
    EXPECT_EQ(UserPref::GetInt(1, ""), 5);
}

TEST_F(UserPrefTest, FindsOneUsersKeysByTheirExactBeginning)
{
    std::vector<UserPref> badges;
    // Only the first two begin with "badge.card."; the others differ from it in a letter, in case
    // and in the separator.
    for (const char* key : {"badge.card.1", "badge.card.2", "badge.cards.1", "BADGE.CARD.1", "badge_card.1"})
        badges.push_back(UserPref::Create(12, key, true));
    badges.push_back(UserPref::Create(0, "badge.card.1", true));
    ASSERT_TRUE(UserPref::SaveAll(badges));

    EXPECT_THAT(UserPref::Find(12, "badge.card."), KeysAre("badge.card.1", "badge.card.2"));
    EXPECT_EQ(UserPref::DeleteAll(12, "badge.card."), 2);
    EXPECT_EQ(UserPref::Count(12, "badge.card."), 0);
    // A null beginning fits every key, so this counts the three that were spared.
    EXPECT_EQ(UserPref::Count(12, {}), 3);
    EXPECT_EQ(UserPref::Count(0, "badge.card."), 1);
}

TEST_F(UserPrefTest, CutsAValueOnce)
{
    UserPref::SetBool(0, Storage::LOADING_FAILURE, true);
    EXPECT_TRUE(UserPref::CutBool(0, Storage::LOADING_FAILURE));
    // The first call has removed the record, so the second finds the default, and nothing is left
    // to delete.
    EXPECT_FALSE(UserPref::CutBool(0, Storage::LOADING_FAILURE));
    EXPECT_FALSE(UserPref::Delete(0, Storage::LOADING_FAILURE));
}

TEST_F(UserPrefTest, SetsADamagedFileAsideAndStartsAnew)
{
    // Both contents are made before the first round. In the second round a file that was set aside
    // already exists and has to give way to the new one.
    for (const QByteArray& content : {HalfBrokenFile(), QByteArray("This is no database.").repeated(100)}) {
        WholeFile::Write(File, content);
        const LogLines log;
        // The old file had 1 for this key. The damage costs the old values, but the caller gets
        // the fallback and no exception.
        EXPECT_EQ(UserPref::GetInt(1, "key 1", 9), 9);
        EXPECT_TRUE(log.Get().value(0).startsWith(File));
        EXPECT_TRUE(UserPref::SetInt(1, "key 1", 2));
        Quit();
        // Read after a restart, so the new file really works.
        EXPECT_EQ(UserPref::GetInt(1, "key 1", 9), 2);
        EXPECT_EQ(WholeFile::Read(File + ".damaged"), content);
        Quit();
    }
}

TEST_F(UserPrefTest, RemembersInMemoryWhileTheFileIsLocked)
{
    UserPref::SetInt(1, "old", 1);
    UserPref::SetInt(1, "both", 1);
    Quit();
    {
        const Database other(File);
        // In this mode the lock outlasts the COMMIT and ends only when `other` is closed at the
        // end of the block.
        other.Run("PRAGMA locking_mode = EXCLUSIVE");
        other.Run("BEGIN EXCLUSIVE");
        // The file has 1, but it can't be read now, so the default is returned.
        EXPECT_EQ(UserPref::GetInt(1, "old"), 0);
        UserPref::SetInt(1, "both", 2);
        UserPref::SetInt(1, "new", 2);
        other.Run("COMMIT");
    }
    // The next use moves everything to the file, so nothing is lost if the client is killed afterwards.
    EXPECT_TRUE(UserPref::SetInt(1, "next", 3));
    QSqlQuery found = Database(File).Run("SELECT group_concat(Key || Value) FROM UserPref");
    found.next();
    // "both" has the value set during the lock, and "old", which seemed to be missing then, is
    // still there.
    EXPECT_EQ(found.value(0).toString(), "both2,new2,next3,old1");
    EXPECT_EQ(UserPref::GetInt(1, "old"), 1);
    // A locked file must not be mistaken for a damaged one.
    EXPECT_FALSE(QFile::exists(File + ".damaged"));
}

// After the update, the player has gone back to this version.
TEST_F(UserPrefTest, StoresEverythingInTheTablesOfANewerVersion)
{
    using LotteryArchived = Storage::LotteryArchived;
    // Creates the table and its first item before the tables are changed.
    LotteryArchived::Upsert(1, LotteryArchived::Item{1, {}});
    Quit();
    {
        const Database newer(File);
        newer.Run("PRAGMA locking_mode = EXCLUSIVE");
        // Each table gets a column that this client doesn't know. An INSERT that doesn't name its
        // columns would then fail, as the number of values no longer fits.
        for (const char* const table : {"UserPref", "LotteryArchived"})
            newer.Run(QStringLiteral("ALTER TABLE %1 ADD COLUMN Later TEXT").arg(table));
        // The file is locked, so these are moved to it later.
        UserPref::SetInt(1, "key", 2);
        LotteryArchived::Upsert(1, LotteryArchived::Item{2, {}});
    }
    LotteryArchived::Upsert(1, LotteryArchived::Item{3, {}});
    Quit();
    EXPECT_EQ(UserPref::GetInt(1, "key"), 2);
    // One item from before the change, one from the time of the lock and one from after it.
    EXPECT_EQ(LotteryArchived::All(1).size(), 3u);
}

TEST_F(UserPrefTest, SharesItsFileWithASecondGame)
{
    UserPref::SetInt(1, "key", 1);
    const Database other(File);
    other.Run("UPDATE UserPref SET Value = 2");
    // The other connection has changed the value, so it must be read from the file and not from a
    // copy in memory.
    EXPECT_EQ(UserPref::GetInt(1, "key"), 2);
    UserPref::SetInt(1, "key", 3);
    QSqlQuery found = other.Run("SELECT Value FROM UserPref");
    found.next();
    EXPECT_EQ(found.value(0).toInt(), 3);
}

/// Runs `work` in a process that finds the disk full and is killed afterwards.
template <class Work>
static void OnFullDisk(Work work)
{
    const pid_t client = fork();
    if (client == 0) {
        // By default this signal ends a process that exceeds the limit. Ignored, it lets the write
        // fail with an error, as on a full disk.
        signal(SIGXFSZ, SIG_IGN);
        const auto limitFiles = [](rlim_t size) {
            rlimit limit;
            getrlimit(RLIMIT_FSIZE, &limit);
            // Only the soft limit is lowered. The hard one stays, so the process may raise the
            // limit again.
            limit.rlim_cur = std::min(size, limit.rlim_max);
            setrlimit(RLIMIT_FSIZE, &limit);
        };
        limitFiles(0);
        const bool isRight = work([&] { limitFiles(RLIM_INFINITY); });
        // Dying by the signal is the sign of success. It also skips every destructor and the
        // closing of the database, so only what `work` has already written can be found
        // afterwards.
        if (isRight) raise(SIGKILL);
        _exit(1);
    }
    int end = 0;
    waitpid(client, &end, 0);
    EXPECT_TRUE(WIFSIGNALED(end));
}

TEST_F(UserPrefTest, ReadsOnAFullDiskAndWritesWhenThereIsRoomAgain)
{
    UserPref::SetInt(1, "old", 1);
    // Closed before the fork, because a SQLite connection must not be carried into a child
    // process.
    Quit();
    OnFullDisk([](auto makeRoom) {
        // The file exists and can be read, so the store honestly reports false, and "lost" is not
        // among the keys at the end.
        const bool isFull = UserPref::GetInt(1, "old") == 1 && !UserPref::SetInt(1, "lost", 2);
        makeRoom();
        return isFull && UserPref::SetInt(1, "next", 3);
    });
    EXPECT_THAT(UserPref::LoadAll(1), KeysAre("next", "old"));
}

TEST_F(UserPrefTest, BeginsOnAFullDisk)
{
    OnFullDisk([](auto makeRoom) {
        const QString device = Device::UniqueIdentifier();
        // Here no file can be created at all, so the value is accepted into memory and moved to
        // the file by the next store.
        const bool isRemembered = UserPref::SetInt(1, "first", 1) && UserPref::GetInt(1, "first") == 1;
        makeRoom();
        // The identifier that was made without room must not change once there is room.
        return !device.isEmpty() && device == Device::UniqueIdentifier() && isRemembered &&
               UserPref::SetInt(1, "next", 2);
    });
    EXPECT_THAT(UserPref::LoadAll(1), KeysAre("first", "next"));
}

TEST_F(UserPrefTest, SetsADamagedFileAsideOnAFullDisk)
{
    WholeFile::Write(File, HalfBrokenFile());
    OnFullDisk([](auto makeRoom) {
        // The damaged file has records of user 1 only, so what user 2 has at the end comes from
        // this process.
        UserPref::SetInt(2, "first", 1);
        makeRoom();
        return UserPref::SetInt(2, "next", 2);
    });
    EXPECT_THAT(UserPref::LoadAll(2), KeysAre("first", "next"));
}

TEST_F(UserPrefTest, KeepsEveryAcknowledgedValueWhenItIsKilled)
{
    // Shared with the client that is killed.
    auto* const written = static_cast<std::atomic<int>*>(
        mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    // The kill comes later in each round: at once in round 0, after 873 values in round 9, which
    // is still below the 1000 that are written. Each round has a user of its own.
    for (int round = 0; round < 10; ++round) {
        *written = 0;
        const pid_t client = fork();
        if (client == 0) {
            // The counter moves only after a store has returned true, so each number up to it was
            // acknowledged.
            for (int i = 1; i <= 1000; ++i)
                if (UserPref::SetInt(round, QString::number(i), i)) *written = i;
            _exit(0);
        }
        while (*written < 97 * round) usleep(10);
        kill(client, SIGKILL);
        // From here on the counter and the file no longer change.
        waitpid(client, nullptr, 0);

        for (int i = 1; i <= *written; ++i) ASSERT_EQ(UserPref::GetInt(round, QString::number(i)), i);
        EXPECT_GE(*written, 97 * round);
        // Closes the database that the checks have opened, so the next child opens its own.
        Quit();
    }
}

}
