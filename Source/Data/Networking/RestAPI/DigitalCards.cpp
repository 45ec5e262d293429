/*
 * Fetches the battle cards and those that the player owns, both through the EconomyQueue, so a
 * failure of either logs the player out.
 */
#include "Networking/RestAPI/DigitalCards.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::DigitalCards {

Task<std::shared_ptr<InfoResp>> Info(std::stop_token ct)
{
    return Get<std::shared_ptr<InfoResp>>("/api/v1/digitalcards/info", std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<LibraryResp>> Library(std::stop_token ct)
{
    return Get<std::shared_ptr<LibraryResp>>("/api/v1/digitalcards/user-owned", std::move(ct),
                                             EconomyRelated);
}

}
