/*
 * Plays one seat of a battle by polling: a call of Advance does at most one thing, an action or
 * the end of the turn, and only after the thinking time. Act draws a tactic by skill, asks it for
 * an action and sends that to the moderator. The constructor connects the player. The battle and
 * the clock must outlive the object, which keeps only references to them.
 */
#include "Battle/SimpleOpponent.h"

#include "Battle/Tactics.h"
#include "Random.h"

using namespace BattleEngine;

namespace LocalServer {

SimpleOpponent::SimpleOpponent(BattleModerator& battle, int playerId, const ServerClock& clock,
                               double thinkingSeconds, double skill, bool isIdle)
    : m_Battle(battle),
      m_PlayerId(playerId),
      m_Clock(clock),
      m_ThinkingTime(OlvexApp::SecondsToTimeSpan(thinkingSeconds)),
      m_Skill(skill),
      m_IsIdle(isIdle)
{
    m_Battle.Connect(ConnectRequestDto(playerId), {});
}

bool SimpleOpponent::Advance()
{
    const Flow& flow = m_Battle.CurrentFlow();
    const auto& turn = flow.CurrentTurnInfo();
    if (!flow.IsTurnRunning() || turn->CurrentPlayerId != m_PlayerId || turn->IsNoAction) return false;

    const OlvexApp::DateTime now = m_Clock.Now();
    // A new turn number restarts the thinking time, so the first action of a turn waits too. With
    // 5 seconds, a turn first seen at second 100 gets its first action at 105 or later.
    if (std::exchange(m_TurnNumber, turn->CurrentTurnNumber) != turn->CurrentTurnNumber)
        m_ActionTime = now + m_ThinkingTime;
    if (now < m_ActionTime) return false;
    m_ActionTime = now + m_ThinkingTime;

    // A refused action ends the turn: it would be refused again.
    if (m_IsIdle || !Act()) m_Battle.EndPlayerTurn(EndTurnRequestDto(m_PlayerId, m_TurnNumber));
    return true;
}

bool SimpleOpponent::Act()
{
    struct Play
    {
        BattleModerator& Battle;
        bool operator()(const DeployCardRequestDto& request) { return Battle.DeployCard(request); }
        bool operator()(const PassTheBallRequestDto& request) { return Battle.PassTheBall(request); }
        bool operator()(const MoveCardRequestDto& request) { return Battle.MoveCard(request); }
        bool operator()(const UseCardRequestDto& request) { return Battle.UseCard(request); }
    };
    const auto me = m_Battle.PossibleActions(m_PlayerId);
    const auto opponent = m_Battle.PossibleActions(m_Battle.OpponentOf(m_PlayerId));
    const double dice = OlvexApp::SharedRandom().generateDouble();
    // The dice are in [0, 1) and thrown anew for each action. Skill 1.3 plays 30% of the actions
    // as a master and the rest by NextAction. Skill 0.4 plays 40% by NextAction and the rest as a
    // beginner.
    const auto tactics = dice < m_Skill - 1 ? &NextActionOfAMaster
                         : dice < m_Skill   ? &NextAction
                                            : &NextActionOfABeginner;
    const auto action = tactics(me, opponent);
    // False both when the tactic finds nothing and when the moderator refuses. Advance ends the
    // turn either way.
    return action && std::visit(Play{m_Battle}, *action);
}

}
