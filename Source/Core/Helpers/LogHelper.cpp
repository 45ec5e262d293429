#include "Helpers/LogHelper.h"

#include "Log.h"
#include "Texts/StringHelper.h"

namespace OlvexApp::LogHelper {

void Debug(const QString& message, const std::source_location& caller)
{
    const QString file = StringHelper::SimplifyFilePath(QString::fromUtf8(caller.file_name()));
    Log::Trace(QStringLiteral("[%1:%2] ").arg(file).arg(caller.line()) + message);
}

}
