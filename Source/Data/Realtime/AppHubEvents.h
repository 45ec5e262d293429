/*
 * Gives pushed records event types of their own, so that subscribers can tell them apart by type
 * even when the record is the same, as in the three friend events. `AppChannel` checks the
 * pointers for null before it publishes them.
 */
#pragma once

#include "Account/FriendItem.h"
#include "Events/DraftEvent.h"
#include "Events/PromotionEventDto.h"
#include "Messages/MessageBox.h"
#include "Realtime/AppHubRecords.h"

namespace OlvexApp {

struct LotteryStateUpdatedEvent
{
    std::shared_ptr<LotteryModel> Lottery;
};

struct LotteryArchivedEvent
{
    ExposedMessage<LotteryHistoryItem> HistoryItem;
};

struct FriendRequestedEvent
{
    std::shared_ptr<FriendItem> Friend;
};

struct FriendAcceptedEvent
{
    std::shared_ptr<FriendItem> Friend;
};

struct FriendRemovedEvent
{
    std::shared_ptr<FriendItem> Friend;
};

struct DraftEventStatusChangedEvent
{
    EDraftEventStatus Status;
};

struct PromotionUpdatedEvent
{
    std::shared_ptr<PromotionEventDto> PromotionEvent;
};

}
