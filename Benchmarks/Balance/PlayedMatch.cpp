#include "PlayedMatch.h"

#include "Battle/Battles.h"
#include "Random.h"

using namespace BattleEngine;

namespace LocalServer {

MatchResult PlayMatch(const Contestant& a, const Contestant& b, const BattleModerator::Cashier& pay,
                      const std::shared_ptr<IEventPublisher>& audience)
{
    static const BattleSettingsDto settings = BattleOptions::WithoutWaits().Rules;
    const ServerClock clock;
    const BattleRules rules(settings, [] { return int(OlvexApp::SharedRandom().generate() >> 1); });
    const BattleReconnectDto start = rules.Deal(a, b);
    MatchResult result{.FirstAttacker = start.InitialTossDto.FirstPlayerId};
    const auto finish = [&](BattleFinishRequestDto& end) {
        result.Goals = end.PlayerStatsA.Goals + end.PlayerStatsB.Goals;
        const auto winner = end.BattleResultDto.ResultType;
        if (winner == BattleResultType::PlayerAWins) result.Winner = a.PlayerId;
        if (winner == BattleResultType::PlayerBWins) result.Winner = b.PlayerId;
        if (pay) pay(end);
    };
    BattleModerator match(rules, start, clock, finish, audience);
    SimpleOpponent playerA(match, a.PlayerId, clock, 0, a.Skill);
    SimpleOpponent playerB(match, b.PlayerId, clock, 0, b.Skill);
    while (!match.IsOver()) match.Advance() || playerA.Advance() || playerB.Advance();
    return result;
}

}
