#pragma once

#include "Networking/WebRequest.h"

#include <stop_token>

namespace OlvexApp::IdempotencyKeys {

/// Gives a request that is about to go out an id of its own, or the one that an equal request has left behind
/// because its answer wasn't heard: so the server knows a repeat, and does nothing twice.
void Identify(WebRequest& request);

/// Until its login ends, the request's id waits for a repeat.
void Remember(const WebRequest& request, std::stop_token loginEnd);

}
