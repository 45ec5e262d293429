#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/PlayerEconomy.h"

#include <optional>

/// What the rewards of roads and pages bring.
namespace LocalServer {

/// Only a pack has something to tell.
std::optional<OlvexApp::CardPacksClaimDTO> Pay(PlayerEconomy& economy, OlvexApp::ERewardType type, int amount,
                                               const OlvexApp::RawJson& payload);

/// Puts a card into the library. A new one answers the experience that it is worth.
std::optional<int> AddCard(PlayerEconomy& economy, int card);
/// And lets the player have the experience.
void GainCard(PlayerEconomy& economy, int card);

}
