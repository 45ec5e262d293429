#pragma once

#include "Economy/IdleRewardDTO.h"
#include "Economy/Numbers.h"

namespace LocalServer {

struct PlayerEconomy;

/// Contains every resource, also those whose amount is 0.
using Income = OlvexApp::OrderedMap<OlvexApp::EResourceType, OlvexApp::Decimal>;

/// The club's income since the player last claimed it.
struct IdleCycle
{
    /// Minutes with the same rates. A new level changes the rates, and so begins another stretch.
    struct Stretch
    {
        int FromMinute = 0;
        Income PerMinute;
    };

    OlvexApp::DateTime Start;
    std::vector<Stretch> Stretches;
    /// What the last claim left behind: less than a whole coin, token or gem.
    Income Remainder{};
};
BOOST_DESCRIBE_STRUCT(IdleCycle::Stretch, (), (FromMinute, PerMinute))
BOOST_DESCRIBE_STRUCT(IdleCycle, (), (Start, Stretches, Remainder))

Income PerMinute(const Resources& in100Minutes);

OlvexApp::IdleRewardDTO IdleRewardFor(const PlayerEconomy& economy);

struct IdleRewardClaim
{
    /// The age of the cycle, as the client has counted it.
    OlvexApp::TimeSpan ElapsedTicks{};
};
BOOST_DESCRIBE_STRUCT(IdleRewardClaim, (), (ElapsedTicks))

/// Pays the income of the time that the client has counted, and begins a new cycle.
OlvexApp::ClaimedIdleRewardDTO ClaimIdleReward(PlayerEconomy& economy, const IdleRewardClaim& claim);
/// Pays the income of so many minutes at once.
Amounts GainIncomeOf(PlayerEconomy& economy, int minutes);

void BeginIdleCycle(PlayerEconomy& economy, OlvexApp::DateTime start);
/// Continues the cycle with the rates of the player's present levels. Returns whether they have changed.
bool UpdateIdleRates(PlayerEconomy& economy);

}
