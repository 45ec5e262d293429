#pragma once

#include "Battle/Contestant.h"
#include "Rules/Battle.h"

namespace LocalServer {

/// What the game leaves to the moderator of a battle: how it is set up, what a round brings, who wins a duel,
/// who attacks next, and when it is over. It only decides; nothing here changes a battle.
class BattleRules
{
public:
    static BattleEngine::BattleSettingsDto DefaultSettings();

    /// Draws the seeds for a whole battle.
    BattleRules(BattleEngine::BattleSettingsDto settings, const std::function<int()>& generateSeed);

    const BattleEngine::BattleSettingsDto& Settings() const { return m_Settings; }

    /// The state before the first round: decks are shuffled, hands are empty, the toss has been won.
    BattleEngine::BattleReconnectDto Deal(const Contestant& a, const Contestant& b) const;

    BattleEngine::RoundStartRequestDto StartRound(int round, const BattleEngine::Player& attacker,
                                                  BattleEngine::BoardPosition position) const;
    BattleEngine::DuelRequestDto DecideDuel(int round, BattleEngine::Player& attacker) const;
    static BattleEngine::RoundEndRequestDto EndRound(const BattleEngine::DuelRequestDto& duel,
                                                     BattleEngine::BoardPosition position);
    static int NextAttacker(const BattleEngine::DuelRequestDto& duel,
                            const BattleEngine::RoundEndRequestDto& roundEnd);

    /// Whether the player of a turn that ran out gets a yellow card, if there was anything to do in it.
    static bool IsBooked(bool wasFastTurn, bool hasActed) { return !wasFastTurn && !hasActed; }
    BattleEngine::BattleResultDto ResultAfter(int rounds,
                                              const BattleEngine::ScoreboardDto& scoreboard) const;

private:
    BattleEngine::InitialTossDto Toss(const BattleEngine::PlayerReconnectDto& a,
                                      const BattleEngine::PlayerReconnectDto& b) const;

    BattleEngine::BattleSettingsDto m_Settings;
    BattleEngine::SeedPoolDto m_Seeds;
};

}
