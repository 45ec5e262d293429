/*
 * Fetches the wallet and the economy settings. Only the wallet goes through the EconomyQueue,
 * behind the economy calls that already wait there.
 */
#include "Networking/RestAPI/Economy.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Economy {

Task<std::shared_ptr<WalletDTO>> Wallet(std::stop_token ct)
{
    return Get<std::shared_ptr<WalletDTO>>("/api/v1/economy/wallet", std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<EconomySettingsDTO>> UnlockSettings(std::stop_token ct)
{
    return Get<std::shared_ptr<EconomySettingsDTO>>("/api/v1/economy/setting", std::move(ct));
}

}
