/*
 * Fetches the active cross-promotion events with one GET request marked EconomyRelated and returns
 * the answer as it comes.
 */
#include "Networking/RestAPI/PromotionEvent.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::PromotionEvent {

Task<std::shared_ptr<ActivePromotionEventsRes>> GetActiveEvents(std::stop_token ct)
{
    return Get<std::shared_ptr<ActivePromotionEventsRes>>("/api/v1/cross-promotion/active", std::move(ct),
                                                          EconomyRelated);
}

}
