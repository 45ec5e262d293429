#pragma once

#include "Networking/WebRequest.h"

#include <stop_token>

namespace OlvexApp::IdempotencyKeys {

/// Gives a request a new idempotency key, or the key of an equal request whose answer was lost. By this key
/// a server can recognise a repeated request, and not process it twice.
void Identify(WebRequest& request);

/// Call it when the answer was lost. Keeps the request's key for a repeated request, until the login ends.
void Remember(const WebRequest& request, std::stop_token loginEnd);

}
