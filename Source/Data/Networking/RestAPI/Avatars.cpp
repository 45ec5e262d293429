/*
 * Lists avatars through the EconomyQueue and changes the avatar outside it, so a failed change
 * reaches only the caller.
 */
#include "Networking/RestAPI/Avatars.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Avatars {

Task<std::shared_ptr<ListResp>> List(std::stop_token ct)
{
    return Get<std::shared_ptr<ListResp>>("/api/v1/avatars/list", std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<ChangeResp>> Change(int id, std::stop_token ct)
{
    return Put<std::shared_ptr<ChangeResp>>("/api/v1/avatars/change", {{"id", id}}, std::move(ct));
}

}
