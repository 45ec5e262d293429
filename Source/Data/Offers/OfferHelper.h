#pragma once

#include "Offers/OfferModel.h"

#include <set>

namespace OlvexApp {

class UserProfile;

/// An offer can be shown from now on.
struct NewAvailableOfferEvent
{
    std::shared_ptr<OfferModel> Offer;
};

/// Which offers the current player may see, in which order, and which they have seen.
namespace OfferHelper {

/// It is on sale, and its pictures are here.
bool IsOfferAvailable(const OfferModel& offer);
std::vector<std::shared_ptr<OfferModel>> GetSortedOffers(bool startedPackFirst);
/// Fetches the pictures that the player's offers lack, and announces each offer that has all of them then.
void PreloadOffersAssets(const UserProfile& player);
/// Opens the offer popup when there is something to promote. False when it has opened none.
bool TryPromoteOffers();

/// The address of a template, or empty.
QString GetViewTemplate(const OfferModel& offer, bool shopItemView);
inline bool IsRare(const OfferModel&) { return true; }

std::set<int> GetSeenOffers();
/// Remembered on this device.
void AddSeenOffer(int offerId);

}

}
