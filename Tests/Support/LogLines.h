#pragma once

#include <QStringList>

namespace OlvexApp {

/// Keeps the warnings and errors that are logged while it lives.
class LogLines
{
public:
    LogLines() { s_Lines.clear(), m_Previous = qInstallMessageHandler(&Keep); }
    ~LogLines() { qInstallMessageHandler(m_Previous); }

    const QStringList& Get() const { return s_Lines; }

private:
    static void Keep(QtMsgType type, const QMessageLogContext&, const QString& line)
    {
        if (type != QtDebugMsg) s_Lines += line;
    }

    static inline QStringList s_Lines;
    QtMessageHandler m_Previous;
};

}
