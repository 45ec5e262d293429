/*
 * Fetches the draft event, its leaderboard and the player's state and deck, pays the cost and
 * submits the drafted cards. PayDraftCost and DraftDeck return the same kind of record as
 * GetUserStateInCurrentEvent, so a caller can replace its state with the answer.
 */
#pragma once

#include "Events/DraftEvent.h"
#include "Events/DraftingDeckCards.h"
#include "Task.h"

#include <stop_token>

/// The draft event.
namespace OlvexApp::RestAPI::Draft {

Task<std::shared_ptr<DraftEvent>> GetCurrentDraftEvent(std::stop_token ct = {});
/// Null for a player who hasn't entered.
Task<std::shared_ptr<DraftEventUserData>> GetUserStateInCurrentEvent(std::stop_token ct = {});
Task<std::shared_ptr<OlvexApp::DraftDeck>> GetCurrentDraftEventUserDeckCards(std::stop_token ct = {});
Task<std::shared_ptr<DraftLeaderboard>> GetCurrentDraftEventLeaderboard(std::stop_token ct = {});
Task<std::shared_ptr<DraftEventUserData>> PayDraftCost(std::stop_token ct = {});
Task<std::shared_ptr<DraftEventUserData>> DraftDeck(DraftingDeckCards cards, std::stop_token ct = {});

}
