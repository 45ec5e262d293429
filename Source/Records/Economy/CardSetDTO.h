#pragma once

#include "Cards/EDigitalCardRarity.h"
#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

/// A card pack that players buy with resources.
struct CardSetDTO
{
    /// The player pays `Buy` packs and gets `Receive`.
    struct BuyMultiple
    {
        int Buy = 0;
        int Receive = 0;
    };

    int Id = 0;
    int TierId = 0;
    EResourceType TokenType{};
    int GoldCost = 0;
    int TokenCost = 0;
    int GemCost = 0;
    BuyMultiple GemCostMultiple;
    std::vector<int> DemoCards;
    int UnlockLevel = 0;
    int CardPerPack = 0;
    /// How likely a card of each rarity is, compared with the others. The sum needn't be 100.
    OrderedMap<EDigitalCardRarity, int> SelectionRates;
    /// The share of the price that is refunded for a card that the player has already.
    OrderedMap<EDigitalCardRarity, Decimal> RefundRates;
    /// How much experience a new card brings.
    OrderedMap<EDigitalCardRarity, int> ExperienceRates;
    /// Whether the player has each of the pack's cards.
    OrderedMap<int, bool> CardsOwnershipStatus;
    bool IsUnlocked = false;
};
BOOST_DESCRIBE_STRUCT(CardSetDTO::BuyMultiple, (), (Buy, Receive))
BOOST_DESCRIBE_STRUCT(CardSetDTO, (),
                      (Id, TierId, TokenType, GoldCost, TokenCost, GemCost, GemCostMultiple, DemoCards,
                       UnlockLevel, CardPerPack, SelectionRates, RefundRates, ExperienceRates,
                       CardsOwnershipStatus, IsUnlocked))

/// A card pack with the values that only the client needs.
struct CardSetDtoExtended : CardSetDTO
{
    /// What the tutorial shows in place of the pack's own.
    struct TutorialOverrides
    {
        /// A file among the assets. Without one the pack keeps its own.
        QString Icon;
        QString SetName;
        int GoldCost = 0;
        int CardCount = 0;
        QString Description;
        int OwnedCards = 0;
        int TotalCards = 0;
    };

    // The place of the tier among all tiers, and of the pack within its tier. Both count from 0.
    int TierIndex = 0;
    int SetIndex = 0;
    /// The menu draws attention to this pack.
    bool Promote = false;
    std::optional<TutorialOverrides> TutorialOverride;
};
BOOST_DESCRIBE_STRUCT(CardSetDtoExtended, (CardSetDTO), ())

}
