#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/CardSetDTO.h"
#include "Economy/Numbers.h"
#include "Economy/PlayerEconomy.h"

/// The packs in which new battle cards come.
namespace LocalServer {

struct CardPack
{
    int Id;
    int TierId;
    const LocalServer::Tier& Tier;
    std::vector<int> Cards;
};

/// In the order of their ids, which count up from 1.
const std::vector<CardPack>& CardPacks();
/// Throws an `HttpRefusal` if no pack has this id.
const CardPack& PackOf(int id);

std::vector<OlvexApp::CardSetDTO> CardSetsFor(const PlayerEconomy& economy);

struct PackPurchase
{
    int CardSetId = 0;
    bool PayByGem = false;
    /// Several packs for the gems of fewer.
    bool Multiple = false;
};
BOOST_DESCRIBE_STRUCT(PackPurchase, (), (CardSetId, PayByGem, Multiple))

OlvexApp::CardPacksClaimDTO Purchase(PlayerEconomy& economy, const PackPurchase& purchase);
/// Gives the player the cards of `count` packs, without charging for them.
OlvexApp::CardPacksClaimDTO Open(PlayerEconomy& economy, const CardPack& pack, int count = 1);

}
