/*
 * Stores preferences as text in the table UserPref, one row for each user and key. Typed values
 * pass through ToValue on the way in and FromValue on the way out. The static getters load a
 * record and convert it, the Cut methods also delete it, and the setters create a record and save
 * it. A record remembers whether it is saved, and Save and SaveAll skip those that are. Database
 * failures are caught by StorageDatabase::Try and appear as false, 0 or an empty result.
 */
#include "Storage/UserPref.h"

#include "JsonHelper.h"
#include "Log.h"
#include "Storage/StorageDatabase.h"
#include "ToText.h"

namespace OlvexApp {

using UserPref = Storage::UserPref;

// For a bool the compiler prefers this overload to the template below, so it is written by ToText
// and not as JSON.
static QString ToValue(bool value) { return ToText(value); }
template <class Number>
static QString ToValue(Number value)
{
    return JsonHelper::Serialize(value);
}

// In these overloads the second argument selects the type to read. Only the one for DateTime also
// returns it.
static QString FromValue(const QString& text, const QString&) { return text; }
// Text that isn't a number gives 0, not the caller's fallback.
static int FromValue(const QString& text, int) { return text.toInt(); }
static float FromValue(const QString& text, float) { return text.toFloat(); }
static bool FromValue(const QString& text, bool)
{
    // Everything but this word, in any case and with spaces around it, counts as false.
    return text.trimmed().compare(u"True", Qt::CaseInsensitive) == 0;
}
static DateTime FromValue(const QString& text, DateTime fallback)
{
    bool isNumber = false;
    const qint64 ticks = text.toLongLong(&isNumber);
    // Dates are stored as a count of ticks. Other text gives the fallback.
    return isNumber ? DateTimeFromTicks(ticks) : fallback;
}

// The database accepts no null as a key.
static QString StoredKey(const QString& key) { return key.isNull() ? QStringLiteral("") : key; }

static void Write(const Database& database, const UserPref& record)
{
    // User and Key form the primary key, so a second write for the same pair replaces the first.
    database.Run("INSERT OR REPLACE INTO UserPref (User, Key, Value) VALUES (?, ?, ?)", record.User,
                 StoredKey(record.Key), record.Value);
}

template <class T>
static T Get(int user, const QString& key, const T& fallback)
{
    const UserPref record = UserPref::Load(user, key);
    // The fallback stands for a record that is missing or couldn't be loaded. A stored text that
    // can't be parsed is left to FromValue: GetInt with the fallback 5 gives 0 for the text "abc".
    return record.IsValid() ? FromValue(record.Value, fallback) : fallback;
}

template <class T>
static T Cut(int user, const QString& key, const T& fallback)
{
    const T value = Get(user, key, fallback);
    // The value is returned even if the deletion fails. The record is then still there for the
    // next call.
    UserPref::Delete(user, key);
    return value;
}

QString UserPref::GetString(int user, const QString& key, const QString& fallback)
{
    return Get(user, key, fallback);
}
int UserPref::GetInt(int user, const QString& key, int fallback) { return Get(user, key, fallback); }
float UserPref::GetFloat(int user, const QString& key, float fallback) { return Get(user, key, fallback); }
bool UserPref::GetBool(int user, const QString& key, bool fallback) { return Get(user, key, fallback); }
DateTime UserPref::GetDateTime(int user, const QString& key, DateTime fallback)
{
    return Get(user, key, fallback);
}

QString UserPref::CutString(int user, const QString& key, const QString& fallback)
{
    return Cut(user, key, fallback);
}
int UserPref::CutInt(int user, const QString& key, int fallback) { return Cut(user, key, fallback); }
float UserPref::CutFloat(int user, const QString& key, float fallback) { return Cut(user, key, fallback); }
bool UserPref::CutBool(int user, const QString& key, bool fallback) { return Cut(user, key, fallback); }
DateTime UserPref::CutDateTime(int user, const QString& key, DateTime fallback)
{
    return Cut(user, key, fallback);
}

bool UserPref::SetString(int user, const QString& key, const QString& value)
{
    return Create(user, key, value).Save();
}
bool UserPref::SetInt(int user, const QString& key, int value) { return Create(user, key, value).Save(); }
bool UserPref::SetFloat(int user, const QString& key, float value) { return Create(user, key, value).Save(); }
bool UserPref::SetBool(int user, const QString& key, bool value) { return Create(user, key, value).Save(); }
bool UserPref::SetDateTime(int user, const QString& key, DateTime value)
{
    // Create has no overload for dates, so the value is turned into text here.
    return SetString(user, key, ToValue(value));
}

bool UserPref::Delete(int user, const QString& key)
{
    return StorageDatabase::Try([&](const Database& database) {
        // True only if a record was there. A failure gives false as well.
        return database.Run("DELETE FROM UserPref WHERE User = ? AND Key = ?", user, StoredKey(key))
                   .numRowsAffected() > 0;
    });
}

// Loads all matching records to count them, and gives 0 when the database fails.
int UserPref::Count(int user, const QString& keyPrefix) { return int(Find(user, keyPrefix).size()); }

std::vector<UserPref> UserPref::Find(int user, const QString& keyPrefix)
{
    return StorageDatabase::Try([&](const Database& database) {
        QSqlQuery found =
            database.Run("SELECT Key, Value FROM UserPref WHERE User = ? AND instr(Key, ?) = 1 ORDER BY Key",
                         user, StoredKey(keyPrefix));
        std::vector<UserPref> records;
        while (found.next())
            records.push_back({user, found.value(0).toString(), found.value(1).toString(), true});
        return records;
    });
}

int UserPref::DeleteAll(int user, const QString& keyPrefix)
{
    return StorageDatabase::Try([&](const Database& database) {
        return database
            .Run("DELETE FROM UserPref WHERE User = ? AND instr(Key, ?) = 1", user, StoredKey(keyPrefix))
            .numRowsAffected();
    });
}

UserPref UserPref::Load(int user, const QString& key)
{
    return StorageDatabase::Try([&](const Database& database) {
        QSqlQuery found =
            database.Run("SELECT Value FROM UserPref WHERE User = ? AND Key = ?", user, StoredKey(key));
        // The default record stands for a missing one. Try returns the same after a failure, so
        // callers can't tell the two apart.
        return found.next() ? UserPref{user, StoredKey(key), found.value(0).toString(), true} : UserPref();
    });
}

UserPref UserPref::Create(int user, const QString& key, const QString& value)
{
    // The saved flag keeps its default, and nothing reaches the database until Save or SaveAll is
    // called.
    return {user, StoredKey(key), value};
}
UserPref UserPref::Create(int user, const QString& key, int value)
{
    return Create(user, key, ToValue(value));
}
UserPref UserPref::Create(int user, const QString& key, float value)
{
    return Create(user, key, ToValue(value));
}
UserPref UserPref::Create(int user, const QString& key, bool value)
{
    return Create(user, key, ToValue(value));
}

bool UserPref::SaveAll(std::vector<UserPref>& records)
{
    const bool isDone = StorageDatabase::Try([&](const Database& database) {
        Transaction transaction(database);
        for (const UserPref& record : records)
            if (!record.Saved) Write(database, record);
        transaction.Commit();
        return true;
    });
    // The flags change only after the commit. If anything fails before it, the new records stay
    // unsaved and the same list can be passed again.
    if (isDone)
        for (UserPref& record : records) record.Saved = true;
    return isDone;
}

// The 0 only selects the conversion to int.
int UserPref::GetInt() const { return FromValue(Value, 0); }
float UserPref::GetFloat() const { return FromValue(Value, 0.f); }
bool UserPref::GetBool() const { return FromValue(Value, false); }

bool UserPref::SetString(const QString& value)
{
    // A fresh record is needed, since Save does nothing for one that is already saved. This object
    // takes the new value only after the write has succeeded, so on a failure it still shows the
    // old one.
    UserPref changed = Create(User, Key, value);
    if (!changed.Save()) return false;
    *this = changed;
    return true;
}
bool UserPref::SetInt(int value) { return SetString(ToValue(value)); }
bool UserPref::SetFloat(float value) { return SetString(ToValue(value)); }
bool UserPref::SetBool(bool value) { return SetString(ToValue(value)); }

bool UserPref::Save()
{
    // Once saved, further calls return true without writing. A changed value therefore has to go
    // through SetString, not straight into the field. After a failure the flag stays false, and
    // the next call tries again.
    if (!Saved)
        Saved = StorageDatabase::Try([&](const Database& database) {
            Write(database, *this);
            return true;
        });
    return Saved;
}

}
