#pragma once

#include "Battle/BattleModerator.h"

namespace LocalServer {

struct MatchResult
{
    /// The goals of both sides.
    int Goals = 0;
    /// None after a draw.
    std::optional<int> Winner{};
    int FirstAttacker = 0;
};

/// Lets two contestants play to the end, each as well as their skill allows.
MatchResult PlayMatch(const Contestant& a, const Contestant& b, const BattleModerator::Cashier& pay = {},
                      const std::shared_ptr<BattleEngine::IEventPublisher>& audience = {});

}
