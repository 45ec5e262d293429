/*
 * Reads built-in files and makes their URLs, both from one path below the assets folder.
 */
#include "Settings/Assets.h"

#include "ApplicationPaths.h"
#include "Exceptions.h"

#include <QFile>

namespace OlvexApp::Assets {

static QString PathOf(const QString& file) { return ApplicationPaths::Assets() + u'/' + file; }

QByteArray Read(const QString& file)
{
    QFile source(PathOf(file));
    if (!source.open(QIODevice::ReadOnly))
        throw Exception(QStringLiteral("Cannot read the asset '%1': %2").arg(file, source.errorString()));
    return source.readAll();
}

QUrl Url(const QString& file)
{
    const QString path = PathOf(file);
    // A leading ':' marks Qt's resource system, where ":/a.csv" has the URL "qrc:/a.csv".
    return path.startsWith(u':') ? QUrl(QStringLiteral("qrc") + path) : QUrl::fromLocalFile(path);
}

}
