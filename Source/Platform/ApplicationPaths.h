#pragma once

#include <QString>

namespace OlvexApp {

/// Folders of the client's files. An environment variable can replace each of them, so that tests and a
/// second client on the same machine have their own.
class ApplicationPaths
{
public:
    /// For files that must be kept: OLVEX_DATA, or the system's folder for application data. Creates the
    /// folder if it is missing.
    static QString Data();
    /// For files that can be downloaded again: OLVEX_CACHE, or the system's cache folder. Creates the folder
    /// if it is missing.
    static QString Cache();
    /// The client's built-in files, read-only: OLVEX_ASSETS, or the Qt resources inside the program.
    static QString Assets();
};

}
