/*
 * Passes lines to Qt's message log at one of three levels and turns caught exceptions into such
 * lines. Write is the common way out and replaces control characters before a line leaves.
 */
#include "Log.h"

#include "Exceptions.h"
#include "Task.h"

#include <QLoggingCategory>
#include <QRegularExpression>

namespace OlvexApp::Log {

/// Texts of others are logged as they come, and their control characters would steer the terminal.
static QString WithoutControlCharacters(QString text)
{
    // Tabs and line ends, "\n" or "\r\n", are kept. A lone "\r" is replaced, as it would let later
    // text overwrite the line.
    static const QRegularExpression controls(QStringLiteral(R"((?!\t|\r?\n)\p{Cc})"));
    return text.replace(controls, QStringLiteral("�"));
}

static void Write(QtMsgType level, const QString& text)
{
    const QString line = WithoutControlCharacters(text);
    QMessageLogger logger;
    switch (level) {
    case QtDebugMsg: logger.debug().noquote() << line; break;
    case QtWarningMsg: logger.warning().noquote() << line; break;
    default: logger.critical().noquote() << line; break;
    }
}

void Trace(const QString& line) { Write(QtDebugMsg, line); }
void Warning(const QString& line) { Write(QtWarningMsg, line); }
void Error(const QString& line) { Write(QtCriticalMsg, line); }
void Exception(const std::exception& exception) { Error(QString::fromUtf8(exception.what())); }

void CurrentException()
{
    try {
        // Throws the current exception again to sort it by type. Outside a catch block this would
        // end the program.
        throw;
    } catch (const OwnerGone&) {
    } catch (const OperationCancelledException&) {
    } catch (...) {
        // The exception is still being handled here, so the call can throw it once more to get its
        // text.
        Error(CurrentExceptionText());
    }
}

QString CurrentExceptionText()
{
    try {
        throw;
    } catch (const std::exception& exception) {
        return QString::fromUtf8(exception.what());
    } catch (...) {
        return QStringLiteral("Unknown exception");
    }
}

}
