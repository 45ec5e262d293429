#pragma once

#include "DateTime.h"
#include "RestAPI/ServerRecords.h"
#include "Task.h"

#include <stop_token>

/// The server's configuration, clock, status and news, and the player's rating of the game.
namespace OlvexApp::RestAPI::Server {

Task<std::shared_ptr<ConfigResp>> Config(std::stop_token ct = {});
/// The server's clock.
Task<DateTime> Ping(std::stop_token ct = {});
Task<EStatus> Status(std::stop_token ct = {});
/// `seen` is the version of the catalogue of printed cards that this client has.
Task<PatchNoteResp> PatchNote(int seen, std::stop_token ct = {});
Task<std::shared_ptr<NewsResp>> News(std::stop_token ct = {});
Task<std::shared_ptr<ProvincesResp>> Provinces(std::stop_token ct = {});
Task<> SkipRating(std::stop_token ct = {});
Task<> SendRating(int stars, QString comment, std::stop_token ct = {});

}
