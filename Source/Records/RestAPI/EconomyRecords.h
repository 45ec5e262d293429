/*
 * Declares two answers that each wrap one list of shared objects: the rewards for battles and the
 * active offers.
 */
#pragma once

#include "Economy/RewardDTO.h"
#include "Offers/OfferModel.h"

namespace OlvexApp::RestAPI::BattleRewards {

struct InfoResp
{
    std::vector<std::shared_ptr<RewardDTO>> Rewards;
};
BOOST_DESCRIBE_STRUCT(InfoResp, (), (Rewards))

}

namespace OlvexApp::RestAPI::Offer {

struct OffersList
{
    std::vector<std::shared_ptr<OfferModel>> ActiveOffers;
};
BOOST_DESCRIBE_STRUCT(OffersList, (), (ActiveOffers))

}
