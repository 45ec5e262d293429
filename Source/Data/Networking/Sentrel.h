#pragma once

#include <QString>

namespace OlvexApp {

/// Reports the failures of a server to the people who run it.
class Sentrel
{
public:
    /// Returns at once and never fails: a report that doesn't arrive is logged and forgotten.
    static void Event(const QString& name);
};

}
