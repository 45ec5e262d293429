#pragma once

#include <QString>

namespace OlvexApp {

/// Tells the people who run the servers of a server's failure.
class Sentrel
{
public:
    /// Returns at once and never fails: a report that doesn't arrive is logged and forgotten.
    static void Event(const QString& name);
};

}
