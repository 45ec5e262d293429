#pragma once

#include "Accounts/Account.h"
#include "Battle/Contestant.h"
#include "Battle/MatchRewardDTO.h"
#include "Economy/PlayerEconomy.h"
#include "Events/DraftingDeckCards.h"

/// What players do in the day's cup, and what it brings.
namespace LocalServer {

/// None for a player who hasn't entered.
std::shared_ptr<OlvexApp::DraftEventUserData> DraftStateOf(const PlayerEconomy& economy);
/// The table of the cup, with the player in it. Rivals with the same number of points are below the player.
OlvexApp::DraftLeaderboard DraftTableFor(const Account& player, const PlayerEconomy& economy);

// Both throw an `HttpRefusal` when the player can't do this now.

std::shared_ptr<OlvexApp::DraftEventUserData> PayForDraft(PlayerEconomy& economy);
std::shared_ptr<OlvexApp::DraftEventUserData> SubmitDraft(PlayerEconomy& economy,
                                                          const OlvexApp::DraftingDeckCards& cards);

/// Whether the player has a deck for the cup's matches.
bool CanPlayDraft(const PlayerEconomy& economy);
/// The next one above in the table. The leader gets the next one below.
Contestant DraftRivalOf(const PlayerEconomy& economy);
/// The points take the place of the trophies.
OlvexApp::MatchRewardPredictionDTO PredictDraftMatch(const PlayerEconomy& economy);
void CountDraftMatch(PlayerEconomy& economy, int points, bool isLost);

/// Gives a player who has played in an earlier cup the page of rewards for it, once.
void PayForLastCup(PlayerEconomy& economy);

}
