#pragma once

#include <QByteArray>

#include <map>

namespace OlvexApp {

/// All `QObject`s that the program has created and not yet deleted.
class LiveObjects
{
public:
    /// Must run before the application object is created.
    static void Watch();

    /// How many objects of this thread there are, by class. Objects marked by `deleteLater` are deleted
    /// first.
    static std::map<QByteArray, int> Count();
    /// True while an answer of the server is missing. Downloads that wait for their reader don't count.
    static bool IsAnswerAwaited();
};

}
