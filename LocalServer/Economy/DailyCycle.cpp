/*
 * Handles what renews at midnight in Tehran: the daily offers and the number of battles that bring
 * rewards. Nothing has to run at midnight, because claims and counts are stored with their day and
 * compared with the day of economy.Now. Offers are computed on request by OfferFor, and only
 * claimed ones are kept. DailyRewardsFor lists them, and ClaimDailyReward computes the chosen one
 * again before it charges and pays.
 */
#include "Economy/DailyCycle.h"

#include "CollectionHelper.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/Roads.h"
#include "Http/HttpAnswer.h"
#include "Tehran.h"

using namespace OlvexApp;
using OlvexApp::EconomyExtensions::ToResourceType;

namespace LocalServer {

using Days = std::chrono::duration<int, std::chrono::days::period>;

// Adds the offset before rounding down, so with Tehran 3:30 ahead the day changes at 20:30 UTC.
// Midnight reverses this and gives the UTC time at which a day begins.
static Days DayOf(DateTime time) { return std::chrono::floor<Days>(time.time_since_epoch() + Tehran::Ahead); }

static DateTime Midnight(Days day) { return DateTime(day - Tehran::Ahead); }

/// An offer's id consists of the day and, as its last digit, the number of the slot.
static constexpr int IdsPerDay = 10;

// The id 7390012 stands for day 739001 and slot 2. Slots count from 1 and must stay below 10, or
// their ids would run into the next day's.
static DailyRewardOfferDTO OfferFor(const PlayerEconomy& economy, Days day, int slotNo)
{
    const int id = day.count() * IdsPerDay + slotNo;
    const auto isThis = [id](const DailyRewardOfferDTO& offer) { return offer.Id == id; };
    // A claimed offer is returned as it was stored, so a later change of level or VIP level
    // doesn't alter it, and its status stays Claimed.
    if (const auto* const claimed = CollectionHelper::Find(economy.ClaimedOffers, isThis)) return *claimed;

    const DailySlot& slot = Numbers().DailySlots[slotNo - 1];
    const VipLevel& vip = Numbers().VipLevels[VipLevelOf(economy) - 1];
    DailyRewardOfferDTO offer;
    offer.Id = id;
    offer.SlotNo = slotNo;
    offer.UnlockLevel = slot.UnlockLevel;
    offer.Amount = slot.Amount;
    // An Instant reward is paid as income, not as a single resource, so there is no resource to
    // look up for it.
    if (slot.Type != ERewardType::Instant) offer.VipAmount = vip.DailyReward.Of(ToResourceType(slot.Type));
    offer.Price = slot.Price;
    offer.Type = slot.Type;
    offer.PaymentType = slot.PaymentType;
    offer.Status = economy.Level() < slot.UnlockLevel ? ERewardStatus::Locked : ERewardStatus::Claimable;
    return offer;
}

DailyRewardsDTO DailyRewardsFor(const PlayerEconomy& economy)
{
    const Days today = DayOf(economy.Now);
    DailyRewardsDTO rewards;
    rewards.RemainingTime = Midnight(today + Days(1)) - economy.Now;
    for (int slotNo = 1; slotNo <= int(Numbers().DailySlots.size()); ++slotNo)
        rewards.Offers.push_back(std::make_shared<DailyRewardOfferDTO>(OfferFor(economy, today, slotNo)));
    return rewards;
}

ClaimDailyRewardOfferResponse ClaimDailyReward(PlayerEconomy& economy, const DailyRewardClaim& claim)
{
    const Days today = DayOf(economy.Now);
    const Days day(claim.RewardId / IdsPerDay);
    const int slotNo = claim.RewardId % IdsPerDay;
    // Yesterday's offers are still accepted, so that one shown just before midnight can be claimed
    // just after it. An id ending in 0 names no slot.
    if (day > today || day < today - Days(1) || slotNo < 1 || slotNo > int(Numbers().DailySlots.size()))
        throw HttpRefusal(400, QStringLiteral("There is no daily reward %1 today.").arg(claim.RewardId));
    DailyRewardOfferDTO offer = OfferFor(economy, day, slotNo);
    if (offer.Status != ERewardStatus::Claimable)
        throw HttpRefusal(400, QStringLiteral("This daily reward is %1.").arg(EnumName(offer.Status)));

    // Claims from yesterday must stay, for that day's offers can still be asked for and would look
    // unclaimed without them. Older ones can go, since the check above refuses their days.
    std::erase_if(economy.ClaimedOffers,
                  [&](const auto& old) { return Days(old.Id / IdsPerDay) < today - Days(1); });
    offer.Status = ERewardStatus::Claimed;
    economy.ClaimedOffers.push_back(offer);
    economy.Charge(offer.PaymentType, offer.Price);
    if (offer.Type == ERewardType::Instant) return {GainIncomeOf(economy, offer.TotalAmount())};
    economy.Gain(ToResourceType(offer.Type), offer.TotalAmount());
    return {{{ToResourceType(offer.Type), offer.TotalAmount()}}};
}

static int RewardedToday(const PlayerEconomy& economy)
{
    // A count from another day is worth 0, which resets it without a write.
    return economy.RewardedBattles.Day == DayOf(economy.Now).count() ? economy.RewardedBattles.Count : 0;
}

BattleRewardsSummary BattleRewardsFor(const PlayerEconomy& economy)
{
    const int perDay = Numbers().RewardableBattlesPerDay;
    // UseRewardableBattle counts on past the daily number, so the remainder is kept from going
    // below 0.
    return {.NextCycleResetTime = Midnight(DayOf(economy.Now) + Days(1)),
            .RewardableBattlePerCycle = perDay,
            .RewardableBattleInThisCycle = std::max(0, perDay - RewardedToday(economy))};
}

void UseRewardableBattle(PlayerEconomy& economy)
{
    // The old count is read before the assignment. On the first battle of a day it is 0, so the
    // day is replaced and the count starts at 1.
    economy.RewardedBattles = {DayOf(economy.Now).count(), RewardedToday(economy) + 1};
}

}
