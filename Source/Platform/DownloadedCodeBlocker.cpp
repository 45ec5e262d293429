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

/// `folder` is empty if it couldn't be created.
static bool LiesIn(const QString& path, const QString& folder)
{
    return !folder.isEmpty() && (path + u'/').startsWith(folder + u'/');
}

/// True for remote files, for files in the data and cache folders, and for all assets: loaded bundles are
/// among them.
static bool IsDownloaded(const QUrl& file)
{
    const QString path = QDir::cleanPath(QQmlFile::urlToLocalFileOrQrc(file));
    if (path.isEmpty()) return true;
    if (path.startsWith(u':')) return LiesIn(path, QStringLiteral(":/Assets"));
    // The path may contain symbolic links.
    const QString place = QFileInfo(path).canonicalFilePath();
    return LiesIn(place, QDir(ApplicationPaths::Data()).canonicalPath()) ||
           LiesIn(place, QDir(ApplicationPaths::Cache()).canonicalPath());
}

QUrl DownloadedCodeBlocker::intercept(const QUrl& file, DataType type)
{
    // A document without a URL comes from the program itself.
    if (type == UrlString || file.isRelative() || !IsDownloaded(file)) return file;
    Log::Warning(QStringLiteral("[DownloadedCodeBlocker] Nothing runs that was downloaded: ") +
                 file.toString());
    return QUrl(QStringLiteral("qrc:/Missing/") + file.fileName());
}

}
