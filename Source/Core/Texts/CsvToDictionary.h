#pragma once

#include <QByteArrayView>
#include <QHash>
#include <QString>

namespace OlvexApp {

/// Reads a translation table: comma-separated rows of an id and its text, below a row of headings. Rows that
/// have only one field are left out. If an id occurs twice, its last row counts. Texts lose their rich-text
/// tags. Only those about what cards can do keep their icons: `IconText` draws them.
QHash<QString, QString> CsvToDictionary(QByteArrayView bytes);

}
