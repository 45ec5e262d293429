#pragma once

#include <QByteArray>

#include <map>

namespace OlvexApp {

/// All that the program has made and not yet deleted.
class LiveObjects
{
public:
    /// Before the application object.
    static void Watch();

    /// How many of each class there are. What was deleted "later" is gone.
    static std::map<QByteArray, int> Count();
    /// The server hasn't yet answered all that it was asked. Streams that wait for their listener don't
    /// count.
    static bool IsAnswerAwaited();
};

}
