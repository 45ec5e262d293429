#pragma once

#include "Database.h"
#include "OrderedMap.h"
#include "ServerClock.h"

namespace LocalServer {

using OlvexApp::Database;

/// Codes that go to a phone number or an e-mail address. Whoever tells one owns it.
class OneTimeCodes
{
public:
    static constexpr std::chrono::seconds Lifetime{120};

    enum class EResult
    {
        Right,
        Wrong,
        TooManyTries
    };

    OneTimeCodes(const Database& database, const ServerClock& clock);

    /// An earlier code for the same contact is worthless from now on.
    int Send(const QString& contact) const;

    /// A right code is used up: only the call that has told it may repeat it, by its id. A wrong one counts
    /// only when the request is answered, not when it ends by an exception.
    EResult Check(const QString& contact, int code, const QByteArray& callId = {}) const;

    /// The last code of each contact, for tests and for a log: there is no message service.
    OlvexApp::OrderedMap<QString, int> Sent() const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
