#pragma once

#include <QString>

namespace OlvexApp {

/// Where the game's services are. The environment variable OLVEX_ADDRESSES names another server, with the
/// JSON that olvex-server prints when it is ready. Addresses may be written with or without a slash at their
/// end. Of those returned, only `Media` has one.
class RemoteAddress
{
public:
    static QString Server();
    static QString Media();
    static QString AppStream();
    static QString BattleStream();
    static QString ErrorReports();
};

}
