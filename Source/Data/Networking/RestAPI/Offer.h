/*
 * Declares the request for the offers that are currently active.
 */
#pragma once

#include "RestAPI/EconomyRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Offer {

Task<std::vector<std::shared_ptr<OfferModel>>> GetOffers(std::stop_token ct = {});

}
