/*
 * Fills in the player ids of a battle state or set-up, whether it is built in code or read from
 * JSON. The constructor copies the ids from the players' records, while the two OnDeserialized
 * methods must run after reading, since the ids may be missing until then.
 */
#include "Contracts/BattleReconnectDto.h"

#include "JsonException.h"

namespace BattleEngine {

/// The state may leave out `PlayerIdA` or `PlayerIdB`, but not the players themselves.
static void CompletePlayerId(int& playerId, const BasePlayerDto& player)
{
    // Checked first, so a player without an id is refused even when the battle itself names one.
    if (player.PlayerId == UnknownPlayerId)
        throw OlvexApp::JsonException(QStringLiteral("A battle state lacks a player."));
    // An id that is already set stays. If it is unknown and the player's record says 7, it becomes
    // 7.
    if (playerId == UnknownPlayerId) playerId = player.PlayerId;
}

// The base is initialized before the members, so the ids are read from playerA and playerB before
// these are moved from.
BattleReconnectDto::BattleReconnectDto(QUuid battleId, BattleVersionsDto battleVersions,
                                       BattleEngine::BattleSettingsDto settings,
                                       UpdateFlowRequestDto currentFlow,
                                       BattleEngine::ScoreboardDto scoreboard,
                                       BattleEngine::GeneralReconnectDto general, PlayerReconnectDto playerA,
                                       PlayerReconnectDto playerB, BattleEngine::InitialTossDto initialToss,
                                       BattleEngine::SeedPoolDto seedPool)
    : BaseBattleDto{battleId, playerA.PlayerId, playerB.PlayerId,   std::move(battleVersions),
                    settings, currentFlow,      std::move(seedPool)},
      ScoreboardDto(std::move(scoreboard)),
      GeneralReconnectDto(general),
      PlayerReconnectDtoA(std::move(playerA)),
      PlayerReconnectDtoB(std::move(playerB)),
      InitialTossDto(std::move(initialToss))
{}

void BattleReconnectDto::OnDeserialized()
{
    CompletePlayerId(PlayerIdA, PlayerReconnectDtoA);
    CompletePlayerId(PlayerIdB, PlayerReconnectDtoB);
}

void BattleInitDto::OnDeserialized()
{
    CompletePlayerId(PlayerIdA, PlayerInitDtoA);
    CompletePlayerId(PlayerIdB, PlayerInitDtoB);
}

}
