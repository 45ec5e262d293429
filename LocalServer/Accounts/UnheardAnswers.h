#pragma once

#include "Database.h"
#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <functional>

namespace LocalServer {

using OlvexApp::Database;

/// A client that has lost the answer to a call which pays or charges sends the call again, and nothing marks
/// the repeat. So each answer is kept, beside what it tells of, until the player has it in full.
class UnheardAnswers
{
public:
    explicit UnheardAnswers(const Database& database);

    /// The first answer to what the player repeats; otherwise what `handle` answers.
    HttpAnswer Answer(int accountId, const HttpRequest& request,
                      const std::function<HttpAnswer()>& handle) const;

    /// A player who begins anew has given up on what went before.
    void Forget(int accountId) const;

private:
    const Database& m_Database;
};

}
