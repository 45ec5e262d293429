#pragma once

#include "Battle/BattleModerator.h"

namespace LocalServer {

/// Plays against a player for whom no human opponent was found.
class SimpleOpponent
{
public:
    /// No account has this id, by which clients recognise it.
    static constexpr int PlayerId = -1;

    /// Thinks for some seconds before each action, and plays as `Contestant::Skill` says. An idle one does
    /// nothing in its turns but to end them.
    SimpleOpponent(BattleModerator& battle, int playerId, const ServerClock& clock, double thinkingSeconds,
                   double skill = 1, bool isIdle = false);

    /// Acts if it is its turn and it has thought long enough. False otherwise.
    bool Advance();

private:
    bool Act();

    BattleModerator& m_Battle;
    const int m_PlayerId;
    const ServerClock& m_Clock;
    const OlvexApp::TimeSpan m_ThinkingTime;
    const double m_Skill;
    const bool m_IsIdle;
    int m_TurnNumber = 0;
    OlvexApp::DateTime m_ActionTime;
};

}
