#pragma once

/// After each of these the player may have more points in the contests.
namespace OlvexApp {

/// The home screen has shown the trophies and rewards of a match.
struct BattleResultFeedbackFinishedEvent
{};

/// The VIP screen was left after a redeemed card.
struct VipRoadMenuClosedWithRedeem
{};

}
