/*
 * Fetches the active offers and strips the enclosing record.
 */
#include "Networking/RestAPI/Offer.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Offer {

Task<std::vector<std::shared_ptr<OfferModel>>> GetOffers(std::stop_token ct)
{
    const auto offers =
        co_await Get<std::shared_ptr<OffersList>>("/api/v1/offers/active", ct, EconomyRelated);
    // A null answer counts as no offers.
    if (!offers) co_return {};
    co_return offers->ActiveOffers;
}

}
