#pragma once

#include "Contracts/PlayerRequests.h"
#include "Rules/IPlayerPossibleActions.h"

#include <optional>
#include <variant>

namespace LocalServer {

using PlayerAction = std::variant<BattleEngine::DeployCardRequestDto, BattleEngine::PassTheBallRequestDto,
                                  BattleEngine::MoveCardRequestDto, BattleEngine::UseCardRequestDto>;

// What a player does next in their own turn. None when the turn is better ended. Simple opponents play like
// this: after a change, run Benchmarks/Balance, which tells whether the matches are still fair.

/// Weighs everything that can be done.
std::optional<PlayerAction> NextAction(const BattleEngine::IPlayerPossibleActions& me,
                                       const BattleEngine::IPlayerPossibleActions& opponent);
/// Like `NextAction`, but saves energy instead of playing a card that brings less than it costs.
std::optional<PlayerAction> NextActionOfAMaster(const BattleEngine::IPlayerPossibleActions& me,
                                                const BattleEngine::IPlayerPossibleActions& opponent);
/// Uses any ability, then puts the strongest card into an empty slot. Never passes, moves or replaces a card.
std::optional<PlayerAction> NextActionOfABeginner(const BattleEngine::IPlayerPossibleActions& me,
                                                  const BattleEngine::IPlayerPossibleActions& opponent);

}
