#pragma once

#include "Economy/Economies.h"
#include "Hubs/Hub.h"

namespace LocalServer {

/// Changes what a player owns. Whoever is connected hears of the reward pages that this brings.
void ChangeAndTell(const Economies& economies, const Hub& appHub, int player,
                   const std::function<void(PlayerEconomy&)>& change);

}
