#pragma once

#include "Battle/Scenarios.h"
#include "Battle/SimpleOpponent.h"

#include <QObject>
#include <QTimer>

#include <list>

namespace LocalServer {

/// How the server's battles are played. Tests leave out the waits.
struct BattleOptions
{
    BattleEngine::BattleSettingsDto Rules = BattleRules::DefaultSettings();
    /// How long a simple opponent waits before each action.
    float ThinkingSeconds = 1.5;
    /// How long a player searches before a simple opponent takes part.
    float SearchSeconds = 4;
    /// With a seed, the same cards come in the same order in every battle.
    std::optional<unsigned> Seed{};
    /// Simple opponents end each of their turns at once.
    bool AreOpponentsIdle = false;

    /// Everything happens as soon as the players have acted.
    static BattleOptions WithoutWaits();
};
BOOST_DESCRIBE_STRUCT(BattleOptions, (), (Rules, ThinkingSeconds, SearchSeconds, Seed, AreOpponentsIdle))

/// All battles that are being played on this server.
class Battles : public QObject
{
public:
    explicit Battles(const ServerClock& clock, BattleModerator::Cashier pay = {});

    /// Changes apply to battles that begin later.
    BattleOptions Options;

    /// Contestants without an account are simple opponents.
    BattleModerator& Begin(const Contestant& a, const Contestant& b, const Scenario* scenario = nullptr);

    /// Null if there is no such battle, or if it ended more than a minute ago.
    BattleModerator* Find(const QUuid& battleId);
    BattleModerator* FindRunning(int playerId);

    /// Each battle takes one step. False when nothing was due in any of them.
    bool Advance();

private:
    struct RunningBattle
    {
        RunningBattle(const BattleRules& rules, const Contestant& a, const Contestant& b,
                      const ServerClock& clock, const BattleModerator::Cashier& pay)
            : Moderator(rules, rules.Deal(a, b), clock, pay)
        {}

        BattleModerator Moderator;
        std::list<SimpleOpponent> Opponents;
    };

    void OnTimer();

    const ServerClock& m_Clock;
    const BattleModerator::Cashier m_Pay;
    std::list<RunningBattle> m_RunningBattles;
    QTimer m_Timer;
};

}
