/*
 * Keeps finished lotteries as JSON text in the table LotteryArchived, one row for each player and
 * message id. The reading methods pass a piece of SQL to Find, which parses the rows and drops
 * what it can't read. Both Upsert methods go through Write, which merges with a row that is
 * already there. Every access runs inside StorageDatabase::Try, so a failure gives an empty result
 * instead of an exception.
 */
#include "Storage/LotteryArchived.h"

#include "JsonHelper.h"
#include "Log.h"
#include "Storage/StorageDatabase.h"

namespace OlvexApp {

using LotteryArchived = Storage::LotteryArchived;

/// Returns no value, and logs the error, when the text can't be read.
static std::optional<LotteryHistoryItem> ReadLottery(const QString& content)
{
    try {
        return JsonHelper::Deserialize<LotteryHistoryItem>(content);
    } catch (const JsonException& unreadable) {
        Log::Exception(unreadable);
        return {};
    }
}

/// When an item can't be read, it is deleted with all newer ones: the next fetch brings only what follows the
/// newest item that is left.
template <class... Values>
static std::vector<LotteryArchived::Item> Find(const QString& condition, int user, const Values&... values)
{
    return StorageDatabase::Try([&](const Database& database) {
        QSqlQuery found = database.Run("SELECT Id, Content FROM LotteryArchived WHERE User = ? " + condition,
                                       user, values...);
        std::vector<LotteryArchived::Item> items;
        while (found.next()) {
            const int id = found.value(0).toInt();
            const auto content = ReadLottery(found.value(1).toString());
            if (!content) {
                // Ends the running SELECT before rows of the same table are deleted.
                found.finish();
                database.Run("DELETE FROM LotteryArchived WHERE User = ? AND Id >= ?", user, id);
                // Starts over, since items may already hold rows that were just deleted. With ids
                // 9, 8 and 7, newest first, and 8 unreadable, 9 is collected, then 8 and 9 are
                // deleted, and the second pass returns only 7.
                return Find(condition, user, values...);
            }
            items.push_back({id, *content});
        }
        return items;
    });
}

static std::optional<LotteryArchived::Item> First(const std::vector<LotteryArchived::Item>& items)
{
    return items.empty() ? std::nullopt : std::optional(items.front());
}

std::optional<LotteryArchived::Item> LotteryArchived::Get(int user, int messageId)
{
    return First(Find("AND Id = ?", user, messageId));
}

std::optional<LotteryArchived::Item> LotteryArchived::GetByLotteryId(int user, int lotteryId)
{
    return First(Find("AND LotteryId = ?", user, lotteryId));
}

std::vector<LotteryArchived::Item> LotteryArchived::GetMany(int user, int count)
{
    return Find("ORDER BY Id DESC LIMIT ?", user, count);
}

// SQLite takes a negative LIMIT as no limit.
std::vector<LotteryArchived::Item> LotteryArchived::All(int user) { return GetMany(user, -1); }

std::optional<LotteryArchived::Item> LotteryArchived::Last(int user) { return First(GetMany(user, 1)); }

std::optional<LotteryArchived::Item> LotteryArchived::LastFetched(int user)
{
    return First(Find("AND IsFetched ORDER BY Id DESC LIMIT 1", user));
}

static void Write(const Database& database, int user, const LotteryArchived::Item& item, bool isFetched)
{
    // A conflict means that the player already has this message id. Then the text is replaced, but
    // IsFetched never goes back from 1 to 0: a local change to a fetched lottery leaves it counted
    // by LastFetched.
    database.Run(
        "INSERT INTO LotteryArchived (User, Id, LotteryId, Content, IsFetched) VALUES (?, ?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET Content = excluded.Content, "
        "IsFetched = IsFetched OR excluded.IsFetched",
        user, item.Id, item.Content.Id, JsonHelper::Serialize(item.Content), isFetched);
}

void LotteryArchived::Upsert(int user, const Item& item)
{
    StorageDatabase::Try([&](const Database& database) {
        Write(database, user, item, false);
        // Try returns the result of the work or an empty value, so the work has to return
        // something.
        return true;
    });
}

int LotteryArchived::Upsert(int user, const std::vector<Item>& fetched)
{
    if (fetched.empty()) return 0;
    return StorageDatabase::Try([&](const Database& database) {
        int added = 0;
        // The batch is committed only after its last write. A failure on the way gives 0 as the
        // number of new ones.
        Transaction transaction(database);
        for (Item item : fetched) {
            if (const auto known = Get(user, item.Id)) {
                // The incoming copy replaces the stored text, so what only the stored one knows is
                // carried over first: the seen mark, and the archive time if the new copy has
                // none.
                item.Content.IsSeen |= known->Content.IsSeen;
                if (item.Content.ArchiveTime.isEmpty()) item.Content.ArchiveTime = known->Content.ArchiveTime;
            } else {
                ++added;
            }
            Write(database, user, item, true);
        }
        transaction.Commit();
        return added;
    });
}

void LotteryArchived::DeleteAll(int user)
{
    StorageDatabase::Try([&](const Database& database) {
        database.Run("DELETE FROM LotteryArchived WHERE User = ?", user);
        return true;
    });
}

}
