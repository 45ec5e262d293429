#include "Console/LogTail.h"

#include <QMutex>
#include <QStringList>

namespace OlvexApp::LogTail {

static constexpr int Length = 100;

static QMutex s_Mutex;
static int s_Count = 0;
static QtMessageHandler s_Previous = nullptr;

/// The program still logs while it ends, so the lines are never destroyed.
static QStringList& Lines()
{
    static auto* const lines = new QStringList;
    return *lines;
}

static const char* ColorOf(QtMsgType type)
{
    switch (type) {
    case QtDebugMsg:
    case QtInfoMsg: return "";
    case QtWarningMsg: return "color: #ffcf4a";
    default: return "color: #ff8a7a";
    }
}

/// Blanks, tabs and line breaks stay as they are.
static QString ToParagraph(QtMsgType type, const QString& line)
{
    const QString text = line.toHtmlEscaped().remove('\r').replace('\n', QStringLiteral("<br>"));
    return QStringLiteral("<p dir=\"ltr\" style=\"margin: 0; white-space: pre-wrap; %1\">%2</p>")
        .arg(ColorOf(type), text);
}

static void Keep(QtMsgType type, const QMessageLogContext& context, const QString& line)
{
    {
        const QMutexLocker lock(&s_Mutex);
        Lines() << ToParagraph(type, line);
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
    return Lines().join(QString());
}

}
