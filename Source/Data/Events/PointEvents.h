#pragma once

/// After each of these the player may have more points in the contests.
namespace OlvexApp {

/// Home has shown what a match has brought.
struct BattleResultFeedbackFinishedEvent
{};

/// The VIP screen was left after a redeemed card.
struct VipRoadMenuClosedWithRedeem
{};

}
