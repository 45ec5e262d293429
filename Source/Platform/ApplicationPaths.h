#pragma once

#include <QString>

namespace OlvexApp {

/// Where the client keeps its files. The environment may say otherwise for each folder, so that tests and a
/// second client on the same machine keep out of the way.
class ApplicationPaths
{
public:
    /// What must survive: OLVEX_DATA, or the system's folder for it. Exists.
    static QString Data();
    /// What can be fetched again: OLVEX_CACHE, or the system's folder for it. Exists.
    static QString Cache();
    /// What the client brings along, read-only: OLVEX_ASSETS, or the files inside the program.
    static QString Assets();
};

}
