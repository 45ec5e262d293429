#pragma once

#include "Accounts/Account.h"
#include "Economy/PlayerEconomy.h"
#include "Events/Leaderboard.h"
#include "Events/OlvexShowEvent.h"

/// What players do in the contests of the show and the world cup, and what it brings.
namespace LocalServer {

/// Of an action of the player, now. The show's own contests count only while the player's link runs.
OlvexApp::OlvexShowScore PointsFor(const PlayerEconomy& economy, OlvexApp::EOlvexShowEventActions action);
/// Adds them in the running contests.
void AddPoints(PlayerEconomy& economy, OlvexApp::EOlvexShowEventActions action);

/// Those whose winners aren't known yet, and for a week those with winners and points of the player.
OlvexApp::OlvexShowEventsRes ContestsFor(const PlayerEconomy& economy);

// Both are the player's own: the others are invented. They refuse what is no contest.

/// With the player, once there are points, above rivals of equal points.
OlvexApp::LeaderboardDto ContestTableFor(const Account& player, const PlayerEconomy& economy, int contest);
/// Nobody before they are known.
OlvexApp::EventWinnersDto ContestWinnersFor(const Account& player, const PlayerEconomy& economy, int contest);

/// Whoever is among the first three gets a page of rewards, once the winners are known.
void PayForContests(PlayerEconomy& economy);

}
