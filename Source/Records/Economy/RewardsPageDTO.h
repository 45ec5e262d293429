#pragma once

#include "DateTime.h"
#include "Economy/EconomyEnumerations.h"
#include "RawJson.h"
#include "RichText.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

/// Rewards that the player gets together and claims on one page, for example after a draft event. The rewards
/// of the roads aren't among them.
struct RewardsPageDTO
{
    struct RewardItem
    {
        int Id = 0;
        ERewardType Type{};
        int Amount = 0;
        /// Like `RewardDTO::Payload`.
        RawJson Payload{};
        bool Claimed = false;
        std::optional<DateTime> ClaimedDate{};
    };

    int Id = 0;
    int UserId = 0;
    ERewardSource Source{};
    QString Title{};
    QString Description{};
    int Background = 0;
    std::optional<DateTime> CreateDate{};
    std::optional<DateTime> ClaimedDate{};
    /// All items are claimed.
    bool IsConsumed = false;
    std::vector<std::shared_ptr<RewardItem>> Items;

    void OnDeserialized() { RichText::MakePlain(Title, Description); }
};
BOOST_DESCRIBE_STRUCT(RewardsPageDTO::RewardItem, (), (Id, Type, Amount, Payload, Claimed, ClaimedDate))
BOOST_DESCRIBE_STRUCT(RewardsPageDTO, (),
                      (Id, UserId, Source, Title, Description, Background, CreateDate, ClaimedDate,
                       IsConsumed, Items))

struct ClaimRewardPageItemDTO
{
    int RewardPageId = 0;
    int ItemId = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimRewardPageItemDTO, (), (RewardPageId, ItemId))

}
