#pragma once

#include "DateTime.h"
#include "Storage/Storage.h"

#include <vector>

namespace OlvexApp {

/// One preference: a value kept as text under a user and a key. User 0 is the whole device, every other the
/// player with that external id.
///
/// When a value can't be written, the failure is logged, and the function returns false. Numbers are written
/// the same way in every language.
class Storage::UserPref
{
public:
    /// The fallback stands for a missing record. A text that is no number reads as 0, and one that is neither
    /// "True" nor "False" as false.
    static QString GetString(int user, const QString& key, const QString& fallback = {});
    static int GetInt(int user, const QString& key, int fallback = 0);
    static float GetFloat(int user, const QString& key, float fallback = 0);
    static bool GetBool(int user, const QString& key, bool fallback = false);
    /// Here the fallback also stands for a text that is no time.
    static DateTime GetDateTime(int user, const QString& key, DateTime fallback = {});

    static bool SetString(int user, const QString& key, const QString& value);
    static bool SetInt(int user, const QString& key, int value);
    static bool SetFloat(int user, const QString& key, float value);
    static bool SetBool(int user, const QString& key, bool value);
    static bool SetDateTime(int user, const QString& key, DateTime value);

    /// Reads the value and deletes its record.
    static QString CutString(int user, const QString& key, const QString& fallback = {});
    static int CutInt(int user, const QString& key, int fallback = 0);
    static float CutFloat(int user, const QString& key, float fallback = 0);
    static bool CutBool(int user, const QString& key, bool fallback = false);
    static DateTime CutDateTime(int user, const QString& key, DateTime fallback = {});

    /// False when there was nothing to delete.
    static bool Delete(int user, const QString& key);

    // All records of a user whose keys begin alike, letter case included.
    static int Count(int user, const QString& keyPrefix);
    static std::vector<UserPref> Find(int user, const QString& keyPrefix);
    static int DeleteAll(int user, const QString& keyPrefix);

    /// An invalid record when nothing is stored.
    static UserPref Load(int user, const QString& key);
    static std::vector<UserPref> LoadAll(int user) { return Find(user, {}); }

    /// A record that is not stored yet.
    static UserPref Create(int user, const QString& key, const QString& value);
    // Without this overload, a string literal would be converted to `bool`.
    static UserPref Create(int user, const QString& key, const char* value)
    {
        return Create(user, key, QString(value));
    }
    static UserPref Create(int user, const QString& key, int value);
    static UserPref Create(int user, const QString& key, float value);
    static UserPref Create(int user, const QString& key, bool value);
    /// Stores those that are not saved: all of them, or none.
    static bool SaveAll(std::vector<UserPref>& records);

    int User = 0;
    QString Key;
    QString Value;
    /// The database holds exactly this value.
    bool Saved = false;

    bool IsValid() const { return !Key.isNull(); }
    int Id() const { return MakeId(User, Key); }

    QString GetString() const { return Value; }
    int GetInt() const;
    float GetFloat() const;
    bool GetBool() const;

    // These store the new value, and keep the old one when that fails.
    bool SetString(const QString& value);
    bool SetInt(int value);
    bool SetFloat(float value);
    bool SetBool(bool value);
    bool Save();
};

}
