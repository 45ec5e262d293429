#pragma once

#include "Draft/DraftEntry.h"
#include "Economy/DailyRewardsDTO.h"
#include "Economy/IdleIncome.h"
#include "Economy/ProfileStatsDTO.h"
#include "Economy/RewardsPageDTO.h"
#include "Economy/WalletDTO.h"

#include <vector>

namespace LocalServer {

/// How far a player has come on a road.
struct RoadProgress
{
    int Score = 0;
    int BestScore = 0;
    /// The ids of the rewards that are paid.
    std::vector<int> Claimed;
};
BOOST_DESCRIBE_STRUCT(RoadProgress, (), (Score, BestScore, Claimed))

/// The battles that have brought rewards on one day.
struct RewardedBattles
{
    int Day = 0;
    int Count = 0;
};
BOOST_DESCRIBE_STRUCT(RewardedBattles, (), (Day, Count))

/// What a player has done in a contest.
struct ContestEntry
{
    int Contest = 0;
    int Points = 0;
    bool IsPaid = false;
};
BOOST_DESCRIBE_STRUCT(ContestEntry, (), (Contest, Points, IsPaid))

/// All that a player owns. It is saved as a whole, so that whatever is paid is also marked as paid.
struct PlayerEconomy
{
    OlvexApp::WalletDTO Wallet;
    RoadProgress Trophies;
    RoadProgress Experience;
    RoadProgress Vip;
    /// The battle cards, with the time at which each came.
    OlvexApp::OrderedMap<int, OlvexApp::DateTime> Library;
    /// How many copies of each printed card the player has redeemed.
    OlvexApp::OrderedMap<QString, int> Album;
    IdleCycle Idle;
    /// The daily rewards as they were paid. Each is kept for as long as it could be claimed.
    std::vector<OlvexApp::DailyRewardOfferDTO> ClaimedOffers;
    LocalServer::RewardedBattles RewardedBattles;
    OlvexApp::ProfileStatsDTO Matches;
    /// The pages with rewards that the player hasn't claimed yet.
    std::vector<std::shared_ptr<OlvexApp::RewardsPageDTO>> Pages;
    int LastPage = 0;
    DraftEntry Draft;
    /// The contests in which the player has points.
    std::vector<ContestEntry> Contests;
    /// When the link to the partner runs out.
    OlvexApp::DateTime LinkExpiry;
    /// The cards of the next packs, if a test has chosen them.
    std::vector<int> NextCards;

    /// The server's time at the present request. It isn't saved.
    OlvexApp::DateTime Now;

    bool IsLinked() const { return Now < LinkExpiry; }
    /// The player's level on the level road. Most things are unlocked by it.
    int Level() const;
    bool IsUnlocked(OlvexApp::EResourceType resource) const;
    /// Throws an `HttpRefusal` if there is no such road.
    RoadProgress& Road(OlvexApp::ERoadType road);

    /// Has no effect on a resource that is still locked.
    void Gain(OlvexApp::EResourceType resource, int amount) { Wallet.Add(resource, amount); }
    /// Takes the price from the wallet. Throws an `HttpRefusal` if the player can't pay it.
    void Charge(OlvexApp::EResourceType resource, int price);
    void Advance(OlvexApp::ERoadType road, int score);
};
BOOST_DESCRIBE_STRUCT(PlayerEconomy, (),
                      (Wallet, Trophies, Experience, Vip, Library, Album, Idle, ClaimedOffers,
                       RewardedBattles, Matches, Pages, LastPage, Draft, Contests, LinkExpiry, NextCards))

}
