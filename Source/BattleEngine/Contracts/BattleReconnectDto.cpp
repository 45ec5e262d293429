#include "Contracts/BattleReconnectDto.h"

namespace BattleEngine {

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

}
