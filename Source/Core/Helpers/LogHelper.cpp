/*
 * Turns a caller's source location into a short label of file and line, and puts it in brackets
 * before messages for the trace log.
 */
#include "Helpers/LogHelper.h"

#include "Log.h"
#include "Texts/StringHelper.h"

namespace OlvexApp::LogHelper {

QString Place(const std::source_location& caller)
{
    const QString file = StringHelper::SimplifyFilePath(QString::fromUtf8(caller.file_name()));
    return QStringLiteral("%1:%2").arg(file).arg(caller.line());
}

void Debug(const QString& message, const std::source_location& caller)
{
    Log::Trace(u'[' + Place(caller) + QStringLiteral("] ") + message);
}

}
