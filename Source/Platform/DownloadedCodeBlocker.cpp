#include "DownloadedCodeBlocker.h"

#include "ApplicationPaths.h"
#include "Log.h"

#include <QDir>
#include <QQmlEngine>
#include <QQmlFile>

namespace OlvexApp {

void DownloadedCodeBlocker::Restrict(QQmlEngine& engine)
{
    static DownloadedCodeBlocker own;
    engine.addUrlInterceptor(&own);
}

/// A folder that can't be made has no path.
static bool LiesIn(const QString& path, const QString& folder)
{
    return !folder.isEmpty() && (path + u'/').startsWith(folder + u'/');
}

/// On the net, among the assets, where bundles have their place, or where the game keeps its files.
static bool IsDownloaded(const QUrl& file)
{
    const QString path = QDir::cleanPath(QQmlFile::urlToLocalFileOrQrc(file));
    if (path.isEmpty()) return true;
    if (path.startsWith(u':')) return LiesIn(path, QStringLiteral(":/Assets"));
    // A folder may have several names.
    const QString place = QFileInfo(path).canonicalFilePath();
    return LiesIn(place, QDir(ApplicationPaths::Data()).canonicalPath()) ||
           LiesIn(place, QDir(ApplicationPaths::Cache()).canonicalPath());
}

QUrl DownloadedCodeBlocker::intercept(const QUrl& file, DataType type)
{
    // A document without an address was written by the program itself.
    if (type == UrlString || file.isRelative() || !IsDownloaded(file)) return file;
    Log::Warning(QStringLiteral("[DownloadedCodeBlocker] Nothing runs that was downloaded: ") +
                 file.toString());
    return QUrl(QStringLiteral("qrc:/Missing/") + file.fileName());
}

}
