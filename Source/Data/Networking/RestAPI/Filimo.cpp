/*
 * Links an account by a code, outside the EconomyQueue, so a failure reaches only the caller.
 */
#include "Networking/RestAPI/Filimo.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Filimo {

Task<std::shared_ptr<ExternalLinkItem>> Link(QString code, std::stop_token ct)
{
    return Post<std::shared_ptr<ExternalLinkItem>>("/api/v1/filimo/link", LinkReqDTO{code}, std::move(ct));
}

}
