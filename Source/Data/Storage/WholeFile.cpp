/*
 * Reads a file in one go, and replaces one through a temporary file that takes its place only on
 * commit.
 */
#include "Storage/WholeFile.h"

#include "Exceptions.h"

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>

namespace OlvexApp {

static void Require(bool isDone, const QFileDevice& file)
{
    if (!isDone) throw Exception(QStringLiteral("%1: %2").arg(file.fileName(), file.errorString()));
}

QByteArray WholeFile::Read(const QString& path)
{
    QFile file(path);
    Require(file.open(QIODevice::ReadOnly), file);
    return file.readAll();
}

void WholeFile::Write(const QString& path, const QByteArray& content)
{
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    Require(file.open(QIODevice::WriteOnly), file);
    file.write(content);
    // `QSaveFile` remembers a failed write and then refuses to commit, so this check covers
    // `write` too.
    Require(file.commit(), file);
}

}
