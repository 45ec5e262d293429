#pragma once

#include "Accounts/Account.h"
#include "Economy/PlayerEconomy.h"
#include "Events/Leaderboard.h"
#include "Events/OlvexShowEvent.h"

/// What players do in the contests of the show and the world cup, and what it brings.
namespace LocalServer {

/// The points that the player gets for an action now. In the show's own contests there are none unless the
/// player has linked a partner's account.
OlvexApp::OlvexShowScore PointsFor(const PlayerEconomy& economy, OlvexApp::EOlvexShowEventActions action);
/// Adds the points for an action in the running contests.
void AddPoints(PlayerEconomy& economy, OlvexApp::EOlvexShowEventActions action);

/// The contests whose winners aren't known yet and, for a week after that, those in which the player has
/// points.
OlvexApp::OlvexShowEventsRes ContestsFor(const PlayerEconomy& economy);

// All players in the tables are invented, except the one who asks. Both functions throw an `HttpRefusal` for
// an unknown contest.

/// Contains the player only if they have points, above rivals of equal points.
OlvexApp::LeaderboardDto ContestTableFor(const Account& player, const PlayerEconomy& economy, int contest);
/// Empty until the winners are known.
OlvexApp::EventWinnersDto ContestWinnersFor(const Account& player, const PlayerEconomy& economy, int contest);

/// Once the winners are known, gives a player among the first three a page of rewards.
void PayForContests(PlayerEconomy& economy);

}
