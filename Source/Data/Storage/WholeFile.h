#pragma once

#include <QByteArray>
#include <QString>

/// Files that are read and written as a whole. Both throw when that fails.
namespace OlvexApp::WholeFile {

QByteArray Read(const QString& path);

/// Makes the folder when it is missing. The old content stays until the new one is complete.
void Write(const QString& path, const QByteArray& content);

}
