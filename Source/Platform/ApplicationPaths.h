#pragma once

#include <QString>

namespace OlvexApp {

/// Folders of the client's files. An environment variable can replace each of them, so that tests and a
/// second client on the same machine have their own.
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
