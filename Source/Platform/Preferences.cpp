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

bool Preferences::Has(const QString& key) { return File().contains(key); }

QString Preferences::GetString(const QString& key) { return File().value(key).toString(); }

void Preferences::SetString(const QString& key, const QString& value)
{
    QSettings file = File();
    file.setValue(key, value);
    file.sync();
    if (file.status() != QSettings::NoError)
        Log::Error(QStringLiteral("[Preferences] '%1' cannot be written.").arg(file.fileName()));
}

}
