#pragma once

#include <QByteArray>
#include <QString>

namespace OlvexApp::ZipArchive {

/// One of the files in an archive. Throws when it isn't there or damaged.
QByteArray Read(const QString& archive, const QString& file);

}
