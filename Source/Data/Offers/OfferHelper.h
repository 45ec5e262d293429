#pragma once

#include "Offers/OfferModel.h"

#include <QUrl>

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

/// True when the offer is on sale, and all its pictures are there.
bool IsOfferAvailable(const OfferModel& offer);
std::vector<std::shared_ptr<OfferModel>> GetSortedOffers(bool startedPackFirst);
/// Downloads the missing pictures of the player's offers. When an offer has all of its pictures, publishes a
/// `NewAvailableOfferEvent`.
void PreloadOffersAssets(const UserProfile& player);
/// Opens the offer popup if there are offers. Returns false if it stays closed.
bool TryPromoteOffers();

// Of available offers

QUrl GetViewTemplate(const OfferModel& offer, bool shopItemView);
QUrl GetHomeButtonIcon(const OfferModel& offer);
/// All offers show the icon for rare ones.
inline bool IsRare(const OfferModel&) { return true; }

// By the server's clock. Without a signed-in player, no offer has any time left.

bool IsLastChance(const OfferModel& offer);
/// The time to the end of the offer, or of its last chance if that has begun.
TimeSpan TimeLeft(const OfferModel& offer);

std::set<int> GetSeenOffers();
/// Remembered on this device.
void AddSeenOffer(int offerId);

}

}
