#pragma once

#include "Economy/EconomyEnumerations.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <vector>

namespace OlvexApp {

/// The picture and the name of each reward. The values come from an asset, which the global settings name.
struct RewardLib
{
    struct Item
    {
        ERewardType Type{};
        QString NameKey;
        /// A file among the assets.
        QString Icon;
        QString PrimaryColor;
    };

    /// The document is read on first use.
    static const RewardLib& Get();

    /// Null for a type without an entry.
    const Item* GetRewardInfo(ERewardType type) const;
    const Item* GetRewardInfo(EResourceType type) const;

    std::vector<Item> Rewards;
};
BOOST_DESCRIBE_STRUCT(RewardLib::Item, (), (Type, NameKey, Icon, PrimaryColor))
BOOST_DESCRIBE_STRUCT(RewardLib, (), (Rewards))

}
