#pragma once

#include <QString>

namespace OlvexApp {

/// Small values of this device, kept across restarts. Each change is on the disk when the call returns.
class Preferences
{
public:
    static bool Has(const QString& key);
    static void Delete(const QString& key);

    static int GetInt(const QString& key, int fallback = 0);
    static double GetDouble(const QString& key, double fallback = 0);
    static bool GetBool(const QString& key, bool fallback = false);
    static QString GetString(const QString& key, const QString& fallback = {});

    static void SetInt(const QString& key, int value);
    static void SetDouble(const QString& key, double value);
    static void SetBool(const QString& key, bool value);
    static void SetString(const QString& key, const QString& value);
};

}
