/*
 * Keeps the running battles and drives them all from one single-shot timer. `Begin` adds a battle
 * and starts the timer; each timeout advances the battles and starts it again, until the list is
 * empty. Battles live in a `std::list`, so a moderator keeps its address while others come and go,
 * but it is gone once `Advance` has removed its forgotten battle.
 */
#include "Battle/Battles.h"

#include "TryAndLog.h"

#include <QRandomGenerator>

#include <algorithm>

using namespace BattleEngine;

namespace LocalServer {

/// The time between two calls of `Advance` while nothing is due. Players don't notice so short a delay.
static constexpr int IdleMilliseconds = 20;

// The time limits of the turns stay as they are, so a player who does nothing still holds up the
// battle.
BattleOptions BattleOptions::WithoutWaits()
{
    BattleOptions options{.ThinkingSeconds = 0, .SearchSeconds = 0};
    options.Rules.JoinedLockWaitSeconds = 0;
    options.Rules.FastTurnNoActionTimeoutSeconds = 0;
    options.Rules.ClientWaitTimes = {};
    return options;
}

Battles::Battles(const ServerClock& clock, BattleModerator::Cashier pay)
    : m_Clock(clock),
      m_Pay(std::move(pay))
{
    m_Timer.setSingleShot(true);
    connect(&m_Timer, &QTimer::timeout, this, &Battles::OnTimer);
}

BattleModerator& Battles::Begin(const Contestant& a, const Contestant& b, const Scenario* scenario)
{
    BattleSettingsDto settings = Options.Rules;
    if (scenario) scenario->Adapt(settings);
    QRandomGenerator random =
        Options.Seed ? QRandomGenerator(*Options.Seed) : QRandomGenerator::securelySeeded();
    // The shift drops one of the 32 bits, so the seed fits into an `int` and is never negative.
    const BattleRules rules(settings, [&random] { return int(random.generate() >> 1); });
    RunningBattle& battle = m_RunningBattles.emplace_back(rules, a, b, m_Clock, m_Pay);
    for (const Contestant& contestant : {a, b})
        if (contestant.PlayerId <= 0)
            battle.Opponents.emplace_back(battle.Moderator, contestant.PlayerId, m_Clock,
                                          Options.ThinkingSeconds, contestant.Skill,
                                          Options.AreOpponentsIdle);
    // Restarts a pending idle wait, too, so the new battle doesn't have to wait for it.
    m_Timer.start(0);
    return battle.Moderator;
}

BattleModerator* Battles::Find(const QUuid& battleId)
{
    const auto found = std::ranges::find(
        m_RunningBattles, battleId, [](const RunningBattle& battle) { return battle.Moderator.BattleId(); });
    return found == m_RunningBattles.end() ? nullptr : &found->Moderator;
}

BattleModerator* Battles::FindRunning(int playerId)
{
    for (auto& [moderator, opponents] : m_RunningBattles)
        if (!moderator.IsOver() && moderator.IsPlayedBy(playerId)) return &moderator;
    return nullptr;
}

bool Battles::Advance()
{
    m_RunningBattles.remove_if([](const RunningBattle& battle) { return battle.Moderator.IsForgotten(); });
    bool wasAnythingDue = false;
    for (RunningBattle& battle : m_RunningBattles)
        TryAndLog([&] {
            // Unlike `||`, `|=` still makes the call when something was due before.
            wasAnythingDue |= battle.Moderator.Advance();
            for (SimpleOpponent& opponent : battle.Opponents) wasAnythingDue |= opponent.Advance();
        });
    return wasAnythingDue;
}

void Battles::OnTimer()
{
    const bool isBusy = Advance();
    if (!m_RunningBattles.empty()) m_Timer.start(isBusy ? 0 : IdleMilliseconds);
}

}
