#pragma once

#include "Database.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"
#include "ServerClock.h"

#include <functional>

namespace LocalServer {

using OlvexApp::Database;

/// A client that has lost the answer to a call which pays or charges sends the call again, with the id of the
/// first. So each answer is saved together with what the call has changed, and kept for a week, whoever signs
/// in meanwhile. Only the client knows what it has heard: a call without an id is always a new one.
class IdempotencyStore
{
public:
    IdempotencyStore(const Database& database, const ServerClock& clock);

    /// The kept answer to what the player repeats; otherwise what `handle` answers.
    HttpAnswer Answer(int accountId, const HttpRequest& request,
                      const std::function<HttpAnswer()>& handle) const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
