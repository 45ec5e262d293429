/*
 * Declares an asynchronous read of the idle income and a claim that sends elapsed ticks.
 */
#pragma once

#include "Economy/IdleRewardDTO.h"
#include "Task.h"

#include <stop_token>

/// The club's idle income.
namespace OlvexApp::RestAPI::IdleRewards {

Task<std::shared_ptr<IdleRewardDTO>> Info(std::stop_token ct = {});
Task<> Claim(std::int64_t elapsedTicks, std::stop_token ct = {});

}
