/*
 * Fetches the player's wallet and the settings of the economy, each as a shared record.
 */
#pragma once

#include "Economy/EconomySettingsDTO.h"
#include "Economy/WalletDTO.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Economy {

Task<std::shared_ptr<WalletDTO>> Wallet(std::stop_token ct = {});
Task<std::shared_ptr<EconomySettingsDTO>> UnlockSettings(std::stop_token ct = {});

}
