#pragma once

#include "Task.h"

#include <boost/describe.hpp>

#include <QString>

#include <map>
#include <stop_token>

/// What the server says of itself.
namespace OlvexApp::RestAPI::Server {

struct ConfigResp
{
    std::map<QString, QString> Items;
};
BOOST_DESCRIBE_STRUCT(ConfigResp, (), (Items))

enum class EStatus
{
    Ok = 0,
    ForceUpdate = 1,
    StandbyMode = 2
};
BOOST_DESCRIBE_ENUM(EStatus, Ok, ForceUpdate, StandbyMode)

Task<ConfigResp> Config(std::stop_token ct = {});
Task<EStatus> Status(std::stop_token ct = {});

}
