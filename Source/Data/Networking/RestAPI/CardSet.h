#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/CardSetDTO.h"
#include "Task.h"

#include <stop_token>

/// Card packs.
namespace OlvexApp::RestAPI::CardSet {

/// Sorted by tier. Also sets `TierIndex` and `SetIndex` of each pack.
Task<std::vector<std::shared_ptr<CardSetDtoExtended>>> Info(std::stop_token ct = {});
Task<std::shared_ptr<CardPacksClaimDTO>> Purchase(int packId, bool multiple, bool payByGem,
                                                  std::stop_token ct = {});

}
