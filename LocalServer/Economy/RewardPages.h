#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/PlayerEconomy.h"

#include <optional>

/// A page is a list of rewards that the player claims one by one, such as the prizes of a contest. The
/// rewards of the roads don't come on pages.
namespace LocalServer {

/// One of a page's rewards. The item is the id of a card or a pack.
std::shared_ptr<OlvexApp::RewardsPageDTO::RewardItem> PageReward(OlvexApp::ERewardType type, int amount,
                                                                 int item = 0);

/// The first page of every player.
OlvexApp::RewardsPageDTO WelcomePage();

/// Numbers the page and its items, and gives it to the player.
void Grant(PlayerEconomy& economy, OlvexApp::RewardsPageDTO page);
/// Removes the page after its last reward.
std::optional<OlvexApp::CardPacksClaimDTO> ClaimPageReward(PlayerEconomy& economy,
                                                           const OlvexApp::ClaimRewardPageItemDTO& claim);

}
