#pragma once

#include "Economy/Economies.h"
#include "Hubs/Hub.h"

namespace LocalServer {

/// Changes what a player owns. If that adds pages of rewards (see RewardPages.h), the app hub sends them to
/// the player.
void ChangeAndTell(const Economies& economies, const Hub& appHub, int player,
                   const std::function<void(PlayerEconomy&)>& change);
/// The same for prizes that "RewardPages/info" pays, too: if this fails, the player gets them there.
void PayAndTell(const Economies& economies, const Hub& appHub, int player,
                const std::function<void(PlayerEconomy&)>& pay);

}
