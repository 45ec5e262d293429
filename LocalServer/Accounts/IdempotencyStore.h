#pragma once

#include "Database.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"
#include "ServerClock.h"

#include <functional>

namespace LocalServer {

using OlvexApp::Database;

/// Keeps the answers to calls that pay or charge, for a week, so that nothing is paid twice. A client that
/// has lost an answer repeats the call with the same id, and gets the first answer again. Each answer is
/// saved in the same transaction as what the call has changed. A call without an id is always a new one.
class IdempotencyStore
{
public:
    IdempotencyStore(const Database& database, const ServerClock& clock);

    /// Returns the stored answer if the player repeats a call. Otherwise calls `handle`.
    HttpAnswer Answer(int accountId, const HttpRequest& request,
                      const std::function<HttpAnswer()>& handle) const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
