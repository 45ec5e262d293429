#pragma once

#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

/// What a battle tells the people who read its log.
class BattleConsole
{
public:
    enum class DebugLevel
    {
        None,
        Critical,
        Debug
    };

    BattleConsole(BattleEngineMode mode, DebugLevel level, BattleEventPublisher& publisher);
    BattleConsole(const BattleConsole&) = delete;

private:
    void OnDebugLogGenerated(const DebugLogEventData& event);
    void OnBattleFinished(const BattleFinishedEventData& event);
    void Write(const QString& text) const;

    BattleEngineMode m_Mode;
    DebugLevel m_Level;
};

}
