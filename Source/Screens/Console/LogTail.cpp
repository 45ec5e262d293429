#include "Console/LogTail.h"

#include <QMutex>
#include <QStringList>

namespace OlvexApp::LogTail {

static constexpr int Length = 100;

static QMutex s_Mutex;
static int s_Count = 0;
static QtMessageHandler s_Previous = nullptr;

/// Much is still said while the program ends, so they are never destroyed.
static QStringList& Lines()
{
    static auto* const lines = new QStringList;
    return *lines;
}

static QString Colored(QtMsgType type, const QString& line)
{
    const QString text = line.toHtmlEscaped().replace('\n', QStringLiteral("<br>"));
    switch (type) {
    case QtDebugMsg:
    case QtInfoMsg: return text;
    case QtWarningMsg: return QStringLiteral("<font color=\"#ffcf4a\">%1</font>").arg(text);
    default: return QStringLiteral("<font color=\"#ff8a7a\">%1</font>").arg(text);
    }
}

static void Keep(QtMsgType type, const QMessageLogContext& context, const QString& line)
{
    {
        const QMutexLocker lock(&s_Mutex);
        Lines() << Colored(type, line);
        if (Lines().size() > Length) Lines().removeFirst();
        ++s_Count;
    }
    s_Previous(type, context, line);
}

void Start()
{
    const QtMessageHandler previous = qInstallMessageHandler(&Keep);
    if (previous != &Keep) s_Previous = previous;
}

int Count()
{
    const QMutexLocker lock(&s_Mutex);
    return s_Count;
}

QString Text()
{
    const QMutexLocker lock(&s_Mutex);
    return Lines().join(QStringLiteral("<br>"));
}

}
