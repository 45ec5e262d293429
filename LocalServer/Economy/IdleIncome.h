#pragma once

#include "Economy/IdleRewardDTO.h"
#include "Economy/Numbers.h"

namespace LocalServer {

struct PlayerEconomy;

/// One decimal for every resource, also for those that have none.
using Income = OlvexApp::OrderedMap<OlvexApp::EResourceType, OlvexApp::Decimal>;

/// What comes in while the player is away.
struct IdleCycle
{
    /// A new level changes the rates from the next minute on.
    struct Stretch
    {
        int FromMinute = 0;
        Income PerMinute;
    };

    OlvexApp::DateTime Start;
    std::vector<Stretch> Stretches;
};
BOOST_DESCRIBE_STRUCT(IdleCycle::Stretch, (), (FromMinute, PerMinute))
BOOST_DESCRIBE_STRUCT(IdleCycle, (), (Start, Stretches))

Income PerMinute(const Resources& in100Minutes);

OlvexApp::IdleRewardDTO IdleRewardFor(const PlayerEconomy& economy);

struct IdleRewardClaim
{
    /// How far the client has counted.
    OlvexApp::TimeSpan ElapsedTicks{};
};
BOOST_DESCRIBE_STRUCT(IdleRewardClaim, (), (ElapsedTicks))

/// Pays what the client has counted until then, and begins a new cycle.
OlvexApp::ClaimedIdleRewardDTO ClaimIdleReward(PlayerEconomy& economy, const IdleRewardClaim& claim);
/// Pays the income of so many minutes at once.
Amounts GainIncomeOf(PlayerEconomy& economy, int minutes);

void BeginIdleCycle(PlayerEconomy& economy, OlvexApp::DateTime start);
/// Lets the cycle go on with the rates of the player's present levels. Answers whether they are new.
bool UpdateIdleRates(PlayerEconomy& economy);

}
