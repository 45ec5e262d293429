/*
 * Ends an expired wait with an exception that quotes the waiting line, read from the source tree
 * at that moment, after a stack trace where a sanitizer provides one.
 */
#include "Patience.h"

#include "Exceptions.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>

// Null in builds without sanitizers.
extern "C" [[gnu::weak]] void __sanitizer_print_stack_trace();

namespace OlvexApp {

void Patience::Fail() const
{
    if (__sanitizer_print_stack_trace) __sanitizer_print_stack_trace();

    // With the compiler cache, the path is relative: "../../Tests/…".
    static const QRegularExpression way("^(\\.\\.?/)+");
    const QString file = QDir(PROJECT_FOLDER).filePath(QString(m_Caller.file_name()).remove(way));
    QFile source(file);
    const bool isThere = source.open(QIODevice::ReadOnly);
    // Lines count from 1, the list from 0. An unreadable source gives an empty quote, and the
    // exception is thrown all the same.
    const QByteArray line = isThere ? source.readAll().split('\n').value(m_Caller.line() - 1) : QByteArray();
    throw Exception(QStringLiteral("This takes too long. %1:%2 waits in vain:\n    %3")
                        .arg(file)
                        .arg(m_Caller.line())
                        .arg(QString::fromUtf8(line.trimmed())));
}

}
