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

/// It is on sale, and the game has all that it takes to show it.
bool IsOfferAvailable(const OfferModel& offer);
std::vector<std::shared_ptr<OfferModel>> GetSortedOffers(bool startedPackFirst);
/// Fetches the pictures that the player's offers lack, and announces each offer that has all of them then.
void PreloadOffersAssets(const UserProfile& player);
/// Opens the offer popup when there is something to promote. False when it has opened none.
bool TryPromoteOffers();

// Of available offers

QUrl GetViewTemplate(const OfferModel& offer, bool shopItemView);
QUrl GetHomeButtonIcon(const OfferModel& offer);
inline bool IsRare(const OfferModel&) { return true; }

// By the server's clock. Nobody who has logged out has any time.

bool IsLastChance(const OfferModel& offer);
/// To the end of the present phase.
TimeSpan TimeLeft(const OfferModel& offer);

std::set<int> GetSeenOffers();
/// Remembered on this device.
void AddSeenOffer(int offerId);

}

}
