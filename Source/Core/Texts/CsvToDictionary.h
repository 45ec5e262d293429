#pragma once

#include <QByteArrayView>
#include <QHash>
#include <QString>

namespace OlvexApp {

/// Reads a translation table: comma-separated rows of an id and its text, below a row of headings. Rows
/// without a text are left out, and the last row of an id counts.
QHash<QString, QString> CsvToDictionary(QByteArrayView bytes);

}
