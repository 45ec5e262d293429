#pragma once

#include "Events/FanSideState.h"
#include "Events/Leaderboard.h"
#include "Events/OlvexShowEvent.h"
#include "Task.h"

#include <stop_token>

/// The contests of the Olvex show and the world cup, and the poll in which fans choose a side.
namespace OlvexApp::RestAPI::OlvexShow {

Task<std::shared_ptr<OlvexShowEventsRes>> GetEvents(std::stop_token ct = {});
Task<std::shared_ptr<LeaderboardDto>> GetLeaderboard(int eventId, std::stop_token ct = {});
Task<std::shared_ptr<EventWinnersDto>> GetWinners(int eventId, std::stop_token ct = {});
/// Null if the server has no poll.
Task<std::shared_ptr<FanSideState>> GetFanSideState(std::stop_token ct = {});
Task<> ChooseFanSide(EFanSide side, std::stop_token ct = {});

}
