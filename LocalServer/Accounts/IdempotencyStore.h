#pragma once

#include "Database.h"
#include "Economy/Economies.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <functional>

namespace LocalServer {

using OlvexApp::Database;

/// Keeps the answers to calls that have changed what players own, for a week, so that nothing is paid twice.
/// A client that has lost an answer repeats the call with the same id, and gets the first answer again. Each
/// answer is saved in the same transaction as what the call has changed. A call without an id is always a new
/// one.
///
/// Other answers aren't kept: they may be secret or large, and an equal call may be meant as a new one.
class IdempotencyStore
{
public:
    IdempotencyStore(const Database& database, const ServerClock& clock, const Economies& economies);

    /// Returns the stored answer if the player repeats a call. Otherwise calls `handle`.
    HttpAnswer Answer(int accountId, const HttpRequest& request,
                      const std::function<HttpAnswer()>& handle) const;

private:
    qlonglong OldestKept() const;

    const Database& m_Database;
    const ServerClock& m_Clock;
    const Economies& m_Economies;
};

}
