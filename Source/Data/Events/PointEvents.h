#pragma once

#include <functional>

/// After each of these the player may have more points in the contests.
namespace OlvexApp {

/// The home screen has shown the trophies and rewards of a match.
struct BattleResultFeedbackFinishedEvent
{
    /// Whether the player is still on the screen that has shown them, or there again.
    std::function<bool()> IsLandingOpen = [] { return true; };
};

/// The VIP screen was left after a redeemed card.
struct VipRoadMenuClosedWithRedeem
{};

}
