#include "Progression/Gifts/DailyRewardFace.h"

#include "Economy/RewardLib.h"
#include "Settings/Assets.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

DailyRewardFace DailyRewardFace::Of(const DailyRewardOfferDTO& offer)
{
    DailyRewardFace face;
    if (const RewardLib::Item* const reward = RewardLib::Get().GetRewardInfo(offer.Type)) {
        face.Name = StringHelper::Translate(reward->NameKey);
        face.Icon = Assets::Url(reward->Icon);
        face.Color = reward->PrimaryColor;
    }
    if (const RewardLib::Item* const payment = RewardLib::Get().GetRewardInfo(offer.PaymentType))
        face.PriceIcon = Assets::Url(payment->Icon);
    face.Amount = offer.Type == ERewardType::Instant
                      ? StringHelper::GetInstantRewardAmountText(offer.TotalAmount())
                      : QStringLiteral("x%1").arg(offer.TotalAmount());
    face.Price = offer.Price;
    face.UnlockLevel = offer.UnlockLevel;
    return face;
}

}
