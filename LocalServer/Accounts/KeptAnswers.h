#pragma once

#include "Database.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <functional>

namespace LocalServer {

using OlvexApp::Database;

/// A client that has lost the answer to a call which pays or charges sends the call again, with the id of the
/// first. So each answer is kept beside what it tells of. Only the client knows what it has heard: a call
/// without an id is always a new one.
class KeptAnswers
{
public:
    explicit KeptAnswers(const Database& database);

    /// The kept answer to what the player repeats; otherwise what `handle` answers.
    HttpAnswer Answer(int accountId, const HttpRequest& request,
                      const std::function<HttpAnswer()>& handle) const;

    /// A player who begins anew has given up on what went before.
    void Forget(int accountId) const;

private:
    const Database& m_Database;
};

}
