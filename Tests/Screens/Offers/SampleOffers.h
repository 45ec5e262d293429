#pragma once

#include "Account/UserProfile.h"
#include "App.h"
#include "Offers/OfferModel.h"

namespace OlvexApp {

/// An offer of this kind as the server would assign it. Its last chance begins when the time that is `left`
/// is over.
inline OfferModel SampleOffer(int id, EOfferType type, TimeSpan left)
{
    using enum ERewardType;
    static const std::map<EOfferType, std::pair<int, const char*>> kinds{
        {EOfferType::StarterPack, {1, "starter"}},
        {EOfferType::ArenaOffer, {2, "arena"}},
        {EOfferType::SpecialOffer, {3, "golden"}}};
    const auto& [look, name] = kinds.at(type);
    OfferModel offer;
    offer.Id = id;
    offer.OfferDesignId = 100 + id;
    offer.Name = QStringLiteral("پیشنهاد ستاره‌های %1").arg(id);
    offer.Type = type;
    offer.OfferUiId = look;
    offer.BackgroundAssetUrl = QStringLiteral("offers/backgrounds/%1.png").arg(QLatin1String(name));
    offer.FigureAssetUrl = QStringLiteral("offers/figures/%1.png").arg(QLatin1String(name));
    offer.NormalPrice = 180'000;
    offer.Price = Decimal("119500.4");
    offer.DiscountPercentage = Decimal("33.6");
    offer.OfferEndTime = UserSession::Current()->ServerTime() + left;
    offer.LastChanceEndTime = offer.OfferEndTime + std::chrono::hours(2);
    const auto add = [&](ERewardType reward, int amount, int row, std::optional<int> item = {}) {
        offer.Rewards.push_back(std::make_shared<OfferRewardModel>(
            OfferRewardModel{int(offer.Rewards.size()) + 1, reward, amount, item, row, 1}));
    };
    add(SingleCard, 1, 1, 96);
    add(Gold, 12'000, 1);
    add(CardPack, 3, 1, 4);
    add(Gem, 250, 2);
    add(Instant, 480, 2);
    return offer;
}

/// Gives the player the offer at once. It has no pictures, for they would have to be downloaded.
inline std::shared_ptr<OfferModel> AddOffer(OfferModel offer)
{
    offer.BackgroundAssetUrl.clear();
    offer.FigureAssetUrl.clear();
    return UserProfile::Current()->Economy->Offers.emplace_back(std::make_shared<OfferModel>(offer));
}

inline void PassASecond() { App::OnEachSecond.RaiseEach(1); }

}
