/*
 * Declares the request for the promotion events that are active now.
 */
#pragma once

#include "Events/PromotionEventDto.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::PromotionEvent {

Task<std::shared_ptr<ActivePromotionEventsRes>> GetActiveEvents(std::stop_token ct = {});

}
