/*
 * Copies the log's tail to the screen while open, and hands typed lines to `DebugConsoleCommands`.
 */
#include "Console/DebugConsole.h"

#include "Console/DebugConsoleCommands.h"
#include "Console/LogTail.h"

namespace OlvexApp {

void DebugConsole::OnCreated()
{
    s_Instance = this;
    LogTail::Start();
}

void DebugConsole::Hide()
{
    // The pointer clears itself when the console is destroyed.
    if (s_Instance) s_Instance->SetOpen(false);
}

void DebugConsole::SetOpen(bool isOpen)
{
    m_IsOpen = isOpen;
    emit openChanged();
}

void DebugConsole::OnLateUpdate()
{
    const int count = LogTail::Count();
    // While folded, the count stays behind, so the text catches up after opening.
    if (!m_IsOpen || m_LineCount == count) return;
    m_LineCount = count;
    m_Log = LogTail::Text();
    emit logChanged();
}

void DebugConsole::Run(const QString& line)
{
    if (!line.trimmed().isEmpty()) DebugConsoleCommands::Run(line.trimmed());
}

QVariantList DebugConsole::Suggest(const QString& line) const
{
    const QString name = line.section(' ', 0, 0);
    QVariantList found;
    for (const auto& command : DebugConsoleCommands::All()) {
        const QString known = QString::fromLatin1(command.Name);
        // A space ends the name: "battle" also suggests "battle.reset", "battle " doesn't. An
        // empty line suggests every command.
        const bool isMeant = line.contains(' ') ? known == name : known.startsWith(name);
        if (isMeant)
            found << QVariantMap{
                {"name", known}, {"description", command.Description}, {"hint", command.Hint}};
    }
    return found;
}

}
