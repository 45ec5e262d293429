#pragma once

#include "RestAPI/CardsRecords.h"
#include "Task.h"

#include <stop_token>

/// Battle cards.
namespace OlvexApp::RestAPI::DigitalCards {

Task<std::shared_ptr<InfoResp>> Info(std::stop_token ct = {});
/// The cards that the player owns.
Task<std::shared_ptr<LibraryResp>> Library(std::stop_token ct = {});

}
