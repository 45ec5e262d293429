#pragma once

#include "DateTime.h"
#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "JsonRecord.h"
#include "OrderedMap.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

enum class EOfferType
{
    Invalid = -1,
    StarterPack = 10,
    ArenaOffer = 20,
    SpecialOffer = 30
};
BOOST_DESCRIBE_ENUM(EOfferType, Invalid, StarterPack, ArenaOffer, SpecialOffer)

enum class EMarketplace
{
    Unknown = 0,
    Bazaar = 1,
    SibApp = 2,
    Myket = 3,
    Mock = 100
};
BOOST_DESCRIBE_ENUM(EMarketplace, Unknown, Bazaar, SibApp, Myket, Mock)

struct OfferRewardModel
{
    int Id = 0;
    ERewardType Type{};
    int Amount = 0;
    /// The id of the card or the pack.
    std::optional<int> ResourceId;
    // Rows count from 1.
    int RowPopupId = 0;
    int RowShopId = 0;

    static constexpr JsonName JsonNames[] = {{"Type", "ResourceType"}};
};
BOOST_DESCRIBE_STRUCT(OfferRewardModel, (), (Id, Type, Amount, ResourceId, RowPopupId, RowShopId))

/// Rewards that are sold together, for a while.
struct OfferModel
{
    int Id = 0;
    int OfferDesignId = 0;
    QString Name;
    EOfferType Type{};
    /// Chooses the templates and the icon.
    int OfferUiId = 0;
    /// The product's name in each marketplace.
    OrderedMap<EMarketplace, QString> Sku;
    QString BackgroundAssetUrl;
    QString FigureAssetUrl;
    Decimal NormalPrice;
    Decimal Price;
    Decimal DiscountPercentage;
    // After its end an offer has a last chance.
    DateTime OfferEndTime;
    DateTime LastChanceEndTime;
    std::vector<std::shared_ptr<OfferRewardModel>> Rewards;

    static constexpr JsonName JsonNames[] = {
        {"FigureAssetUrl", "PlayerAssetUrl"},
        {"NormalPrice", "PriceBeforeDiscount"},
    };

    void OnDeserialized() { RichText::MakePlain(Name); }
};
BOOST_DESCRIBE_STRUCT(OfferModel, (),
                      (Id, OfferDesignId, Name, Type, OfferUiId, Sku, BackgroundAssetUrl, FigureAssetUrl,
                       NormalPrice, Price, DiscountPercentage, OfferEndTime, LastChanceEndTime, Rewards))

}
