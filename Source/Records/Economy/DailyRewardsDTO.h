/*
 * Holds the daily reward offers with the time until they renew, and the amounts per resource that
 * a claim brings. Each offer carries its own price, status and unlock level.
 */
#pragma once

#include "DateTime.h"
#include "Economy/EconomyEnumerations.h"
#include "JsonRecord.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <vector>

namespace OlvexApp {

struct DailyRewardOfferDTO
{
    int Id = 0;
    int SlotNo = 0;
    int UnlockLevel = 0;
    int Amount = 0;
    int VipAmount = 0;
    /// 0 for a free reward.
    int Price = 0;
    ERewardType Type{};
    EResourceType PaymentType{};
    ERewardStatus Status{};

    // The VIP part comes on top of the normal one: 100 and 20 make 120.
    int TotalAmount() const { return Amount + VipAmount; }
};
BOOST_DESCRIBE_STRUCT(DailyRewardOfferDTO, (),
                      (Id, SlotNo, UnlockLevel, Amount, VipAmount, Price, Type, PaymentType, Status))

struct DailyRewardsDTO
{
    /// Until the offers renew.
    TimeSpan RemainingTime{};
    std::vector<std::shared_ptr<DailyRewardOfferDTO>> Offers;

    // The JSON name differs from the member's, so renaming the member means changing the left name
    // here.
    static constexpr JsonName JsonNames[] = {{"RemainingTime", "ticksUntilCycleReset"}};
};
BOOST_DESCRIBE_STRUCT(DailyRewardsDTO, (), (RemainingTime, Offers))

struct ClaimDailyRewardOfferResponse
{
    OrderedMap<EResourceType, int> Amount;
};
BOOST_DESCRIBE_STRUCT(ClaimDailyRewardOfferResponse, (), (Amount))

}
