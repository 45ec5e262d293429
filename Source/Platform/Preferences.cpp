#include "Preferences.h"

#include "ApplicationPaths.h"
#include "Log.h"

#include <QSettings>

namespace OlvexApp {

// QSettings writes a new file and then puts it in the place of the old one.
static QSettings File()
{
    return QSettings(ApplicationPaths::Data() + QStringLiteral("/preferences.ini"), QSettings::IniFormat);
}

static void Save(QSettings& file)
{
    file.sync();
    if (file.status() == QSettings::NoError) return;
    Log::Error(QStringLiteral("[Preferences] '%1' cannot be written.").arg(file.fileName()));
}

static void Set(const QString& key, const QVariant& value)
{
    QSettings file = File();
    file.setValue(key, value);
    Save(file);
}

bool Preferences::Has(const QString& key) { return File().contains(key); }

void Preferences::Delete(const QString& key)
{
    QSettings file = File();
    file.remove(key);
    Save(file);
}

int Preferences::GetInt(const QString& key, int fallback) { return File().value(key, fallback).toInt(); }
double Preferences::GetDouble(const QString& key, double fallback)
{
    return File().value(key, fallback).toDouble();
}
bool Preferences::GetBool(const QString& key, bool fallback) { return File().value(key, fallback).toBool(); }
QString Preferences::GetString(const QString& key, const QString& fallback)
{
    return File().value(key, fallback).toString();
}

void Preferences::SetInt(const QString& key, int value) { Set(key, value); }
void Preferences::SetDouble(const QString& key, double value) { Set(key, value); }
void Preferences::SetBool(const QString& key, bool value) { Set(key, value); }
void Preferences::SetString(const QString& key, const QString& value) { Set(key, value); }

}
