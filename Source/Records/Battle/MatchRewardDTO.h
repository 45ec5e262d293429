#pragma once

#include "Economy/EconomyEnumerations.h"
#include "Events/OlvexShowEvent.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <vector>

namespace OlvexApp {

struct MatchRewardDTO
{
    /// The player gets `Amount` and also `VipAmount`, which depends on their VIP level.
    struct Item
    {
        EResourceType ResourceType{};
        int Amount = 0;
        int VipAmount = 0;
    };

    std::vector<std::shared_ptr<Item>> Items;
    /// How many more battles can bring rewards today.
    int RemainingRewardableBattle = 0;
};
BOOST_DESCRIBE_STRUCT(MatchRewardDTO::Item, (), (ResourceType, Amount, VipAmount))
BOOST_DESCRIBE_STRUCT(MatchRewardDTO, (), (Items, RemainingRewardableBattle))

/// The rewards of a match, and the player's trophies before it and after a victory, a defeat or a draw. In a
/// draft, these are the draft's points instead of trophies.
struct MatchRewardPredictionDTO
{
    /// Neither this nor `OlvexShowScore` is paid after a match without goals.
    std::shared_ptr<MatchRewardDTO> Reward;
    int CurrentTrophy = 0;
    int WiningTrophy = 0;
    int LossingTrophy = 0;
    int TiedTrophy = 0;
    std::shared_ptr<OlvexApp::OlvexShowScore> OlvexShowScore;
};
BOOST_DESCRIBE_STRUCT(MatchRewardPredictionDTO, (),
                      (Reward, CurrentTrophy, WiningTrophy, LossingTrophy, TiedTrophy, OlvexShowScore))

}
