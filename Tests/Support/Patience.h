#pragma once

#include <QDeadlineTimer>

#include <source_location>

namespace OlvexApp {

/// How long a test waits for one thing: 30 seconds.
class Patience
{
public:
    explicit Patience(const std::source_location& caller) : m_Caller(caller) {}

    /// Once the time is over, throws an exception that shows the caller's line. Builds with sanitizers also
    /// print a stack trace.
    void Check() const
    {
        if (m_End.hasExpired()) Fail();
    }

private:
    [[noreturn]] void Fail() const;

    std::source_location m_Caller;
    QDeadlineTimer m_End{30'000};
};

}
