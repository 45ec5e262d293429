/*
 * Works out what a club earns while its player is away, and pays it. An `IdleCycle` holds
 * stretches of minutes with constant rates: `UpdateIdleRates` appends one when the arena, the VIP
 * level or an unlocked resource changes the rates, and `IncomeAfter` adds the stretches up.
 * Claiming pays whole amounts, begins a new cycle and hands the fractions on to it.
 */
#include "Economy/IdleIncome.h"

#include "Economy/Roads.h"

#include <ranges>

using namespace OlvexApp;
using namespace std::chrono_literals;

namespace LocalServer {

Income PerMinute(const Resources& in100Minutes)
{
    Income income;
    // The conversion comes before the division, as 53 / 100 in whole numbers would be 0 instead of
    // 0.53.
    for (const EResourceType resource : AllResources)
        income[resource] = Decimal(in100Minutes.Of(resource)) / 100;
    return income;
}

static IdleRewardDTO::InstantRewardRates RatesFor(const PlayerEconomy& economy)
{
    IdleRewardDTO::InstantRewardRates rates{
        .ArenaRate = PerMinute(Numbers().Arenas[ArenaOf(economy) - 1].IdleIncome),
        .VipRate = PerMinute(Numbers().VipLevels[VipLevelOf(economy) - 1].IdleIncome)};
    for (const EResourceType resource : AllResources)
        if (!economy.IsUnlocked(resource)) rates.ArenaRate[resource] = rates.VipRate[resource] = 0;
    return rates;
}

static Income IncomePerMinute(const PlayerEconomy& economy)
{
    const IdleRewardDTO::InstantRewardRates rates = RatesFor(economy);
    Income income = rates.ArenaRate;
    for (const auto& [resource, amount] : rates.VipRate) income[resource] += amount;
    return income;
}

/// How long the cycle has run.
static TimeSpan Elapsed(const PlayerEconomy& economy)
{
    // A clock that was set back gives 0, and a cycle earns nothing more after its 8 hours.
    return std::clamp<TimeSpan>(economy.Now - economy.Idle.Start, 0s, Numbers().IdleCycle);
}

static int WholeMinutes(TimeSpan elapsed)
{
    return std::chrono::floor<std::chrono::minutes>(elapsed).count();
}

/// What can be claimed when the cycle has run for `elapsed`.
static Income IncomeAfter(const IdleCycle& cycle, TimeSpan elapsed)
{
    Income income = PerMinute({});
    for (const auto& [resource, amount] : cycle.Remainder) income[resource] += amount;
    int end = WholeMinutes(elapsed);
    // Goes back from the newest stretch, so that each ends where the next one begins. With
    // stretches from minutes 0 and 100, and 150 minutes elapsed, the newer counts 50 and the older
    // 100. After only 90 minutes the newer counts 0 and the older 90.
    for (const IdleCycle::Stretch& stretch : cycle.Stretches | std::views::reverse) {
        const int minutes = std::max(0, end - stretch.FromMinute);
        for (const auto& [resource, amount] : stretch.PerMinute) income[resource] += amount * minutes;
        end -= minutes;
    }
    return income;
}

/// Only whole amounts get into a wallet.
static Amounts Gain(PlayerEconomy& economy, const Income& income)
{
    Amounts gained;
    for (const auto& [resource, amount] : income) {
        gained[resource] = static_cast<int>(amount);
        economy.Gain(resource, gained[resource]);
    }
    return gained;
}

IdleRewardDTO IdleRewardFor(const PlayerEconomy& economy)
{
    const TimeSpan elapsed = Elapsed(economy);
    return {.Rates = RatesFor(economy),
            .ClaimableAmount = IncomeAfter(economy.Idle, elapsed),
            .CycleTotalTicks = Numbers().IdleCycle,
            .RemainingTicks = Numbers().IdleCycle - elapsed};
}

ClaimedIdleRewardDTO ClaimIdleReward(PlayerEconomy& economy, const IdleRewardClaim& claim)
{
    // A client counts whole seconds of its own, and may be a moment ahead.
    const TimeSpan counted = std::clamp<TimeSpan>(claim.ElapsedTicks, 0s, Elapsed(economy) + 2s);
    Income income = IncomeAfter(economy.Idle, counted);
    const ClaimedIdleRewardDTO claimed{Gain(economy, income)};
    // The income had to be read before this, which replaces the whole cycle with its stretches and
    // remainder. Of 254.4 gold, 254 are paid and 0.4 goes into the new cycle.
    BeginIdleCycle(economy, economy.Now);
    for (const auto& [resource, amount] : claimed.Amount) income[resource] -= amount;
    economy.Idle.Remainder = income;
    return claimed;
}

Amounts GainIncomeOf(PlayerEconomy& economy, int minutes)
{
    Income income = IncomePerMinute(economy);
    for (const EResourceType resource : AllResources) income[resource] *= minutes;
    return Gain(economy, income);
}

void BeginIdleCycle(PlayerEconomy& economy, DateTime start)
{
    economy.Idle = {start, {{0, IncomePerMinute(economy)}}};
}

bool UpdateIdleRates(PlayerEconomy& economy)
{
    const Income income = IncomePerMinute(economy);
    // `back` needs a stretch to be there, which `BeginIdleCycle` provides from minute 0.
    if (economy.Idle.Stretches.back().PerMinute == income) return false;
    economy.Idle.Stretches.push_back({WholeMinutes(Elapsed(economy)), income});
    return true;
}

}
