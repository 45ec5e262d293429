#include "Networking/RestAPI/Server.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI {

Task<Server::ConfigResp> Server::Config(std::stop_token ct)
{
    return Get<ConfigResp>("/api/v1/server/config", ct);
}

Task<Server::EStatus> Server::Status(std::stop_token ct)
{
    co_return (co_await Get<StatusResp>("/api/v1/server/status", ct)).Status;
}

}
