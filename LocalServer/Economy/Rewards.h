#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/PlayerEconomy.h"

#include <optional>

/// What the rewards of roads and pages bring.
namespace LocalServer {

/// Gives the player a reward. For a card or a pack, `payload` contains its id. Returns the cards that came
/// out of a pack, and nothing for other rewards.
std::optional<OlvexApp::CardPacksClaimDTO> Pay(PlayerEconomy& economy, OlvexApp::ERewardType type, int amount,
                                               const OlvexApp::RawJson& payload);

/// Puts a card into the library. Returns the experience for it, or none if the player has the card already.
std::optional<int> AddCard(PlayerEconomy& economy, int card);
/// Like `AddCard`, but also gives the player the experience, or gold for a card they own already.
void GainCard(PlayerEconomy& economy, int card);

}
