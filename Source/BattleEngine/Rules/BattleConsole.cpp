#include "Rules/BattleConsole.h"

#include "EnumNames.h"
#include "Log.h"

namespace BattleEngine {

BattleConsole::BattleConsole(BattleEngineMode mode, DebugLevel level, BattleEventPublisher& publisher)
    : m_Mode(mode),
      m_Level(level)
{
    publisher.OnDebugLogGenerated.RegisterActionToEvent({this, &BattleConsole::OnDebugLogGenerated});
    publisher.OnBattleFinished.RegisterActionToEvent({this, &BattleConsole::OnBattleFinished});
}

void BattleConsole::OnDebugLogGenerated(const DebugLogEventData& event)
{
    if (m_Level == DebugLevel::Debug || (m_Level == DebugLevel::Critical && event.IsCritical))
        Write(event.LogMessage);
}

void BattleConsole::OnBattleFinished(const BattleFinishedEventData& event) { Write(event.ToText()); }

void BattleConsole::Write(const QString& text) const
{
    OlvexApp::Log::Trace(QStringLiteral("[Battle %1] %2").arg(OlvexApp::EnumName(m_Mode), text));
}

}
