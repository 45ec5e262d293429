#pragma once

#include <boost/describe/class.hpp>

#include <QString>

namespace LocalServer {

/// Where a client finds the services of a server. The server prints them, as JSON, when it is ready.
struct ServerAddresses
{
    QString Server;
    QString Media;
    QString AppStream;
    QString BattleStream;
    QString ErrorReports;
};
BOOST_DESCRIBE_STRUCT(ServerAddresses, (), (Server, Media, AppStream, BattleStream, ErrorReports))

}
