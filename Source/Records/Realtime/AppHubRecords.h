/*
 * Declares the payloads of events about devices, friends, lotteries, rewards, offers and shows.
 * Each is a plain struct, followed by a describe line that lists its members for code that walks
 * them by reflection. A new member must be added to that line too, or such code won't see it.
 */
#pragma once

#include "Economy/RewardsPageDTO.h"
#include "Events/OlvexShowEvent.h"
#include "Offers/OfferModel.h"

namespace OlvexApp {

/// The account was opened on another device.
struct ConcurrentDeviceDetectedEvent
{
    QString DeviceModel;
};
BOOST_DESCRIBE_STRUCT(ConcurrentDeviceDetectedEvent, (), (DeviceModel))

struct LotteryProgressUpdatedEvent
{
    int LotteryId = 0;
    int Progress = 0;
    int Chance = 0;
    // What a subscription at the partner would add.
    int GhostChance = 0;
    int GhostProgress = 0;
};
BOOST_DESCRIBE_STRUCT(LotteryProgressUpdatedEvent, (),
                      (LotteryId, Progress, Chance, GhostChance, GhostProgress))

/// A friend has gone online or offline.
struct OnlineStatusChangedEvent
{
    int UserId = 0;
    bool IsOnline = false;
};
BOOST_DESCRIBE_STRUCT(OnlineStatusChangedEvent, (), (UserId, IsOnline))

struct RewardPageCreatedEvent
{
    std::shared_ptr<RewardsPageDTO> RewardPage;
};
BOOST_DESCRIBE_STRUCT(RewardPageCreatedEvent, (), (RewardPage))

struct OfferCreatedEvent
{
    std::shared_ptr<OfferModel> Offer;

    // Pairs the member with its name in JSON: `Offer` there is "AssignedOffer".
    static constexpr JsonName JsonNames[] = {{"Offer", "AssignedOffer"}};
};
BOOST_DESCRIBE_STRUCT(OfferCreatedEvent, (), (Offer))

struct OlvexShowEventStatusChangeEvent
{
    int EventId = 0;
    // The empty braces set both enums to zero until they are filled.
    EOlvexShowEventType EventType{};
    EOlvexShowEventStatus Status{};
};
BOOST_DESCRIBE_STRUCT(OlvexShowEventStatusChangeEvent, (), (EventId, EventType, Status))

}
