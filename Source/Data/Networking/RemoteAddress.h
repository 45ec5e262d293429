#pragma once

#include <QString>

namespace OlvexApp {

/// Where the game's services are. The environment variable OLVEX_ADDRESSES names another server, with the
/// JSON that olvex-server prints when it is ready.
class RemoteAddress
{
public:
    /// Without a slash at its end.
    static QString Server();
    /// Ends with a slash: "http://…/media/".
    static QString Media();
    static QString AppStream();
    static QString BattleStream();
    /// Without a slash at its end.
    static QString ErrorReports();
};

}
