/*
 * Declares the request for the recent lotteries as a plain list.
 */
#pragma once

#include "RestAPI/EventRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Lottery {

Task<std::vector<std::shared_ptr<LotteryModel>>> Recent(std::stop_token ct = {});

}
