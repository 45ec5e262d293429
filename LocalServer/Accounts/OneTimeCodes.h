#pragma once

#include "Database.h"
#include "OrderedMap.h"
#include "ServerClock.h"

namespace LocalServer {

using OlvexApp::Database;

/// Codes that are sent to a phone number or an e-mail address, to prove that the player owns it.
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

    /// A right code works once: only the same call may use it again, however late, when it is repeated with
    /// its `callId`. A wrong try counts only if the request doesn't end with an exception, which would undo
    /// the count.
    EResult Check(const QString& contact, int code, const QByteArray& callId = {}) const;

    /// The last code of each contact, for tests. Players get theirs in the answer to their request, since
    /// there is no message service.
    OlvexApp::OrderedMap<QString, int> Sent() const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
