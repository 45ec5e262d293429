/*
 * Gathers what templates show of an offer; a type that `RewardLib` doesn't know leaves the color
 * or the price's icon empty.
 */
#include "Progression/Gifts/DailyRewardFace.h"

#include "Economy/RewardLib.h"
#include "Settings/Assets.h"

namespace OlvexApp {

DailyRewardFace DailyRewardFace::Of(const DailyRewardOfferDTO& offer)
{
    const RewardLib::Item* const reward = RewardLib::Get().GetRewardInfo(offer.Type);
    const RewardLib::Item* const payment = RewardLib::Get().GetRewardInfo(offer.PaymentType);
    // Filled by position: the base first, then the fields in the order of their declaration.
    return {RewardFace::Of(offer.Type, offer.TotalAmount(), 0), reward ? reward->PrimaryColor : QString(),
            offer.Price, payment ? Assets::Url(payment->Icon) : QUrl(), offer.UnlockLevel};
}

}
