#pragma once

#include <QString>

namespace OlvexApp {

/// Small texts of this device, kept across restarts. Each change is on the disk when the call returns.
class Preferences
{
public:
    static bool Has(const QString& key);
    static QString GetString(const QString& key);
    static void SetString(const QString& key, const QString& value);
};

}
