#pragma once

#include "Contracts/PlayerRequests.h"
#include "Rules/IPlayerPossibleActions.h"

#include <optional>
#include <variant>

namespace LocalServer {

using PlayerAction = std::variant<BattleEngine::DeployCardRequestDto, BattleEngine::PassTheBallRequestDto,
                                  BattleEngine::MoveCardRequestDto, BattleEngine::UseCardRequestDto>;

/// What a sensible beginner would do next in their own turn. None when the turn is better ended.
std::optional<PlayerAction> NextAction(const BattleEngine::IPlayerPossibleActions& me,
                                       const BattleEngine::IPlayerPossibleActions& opponent);

}
