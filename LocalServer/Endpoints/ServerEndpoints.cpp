#include "Endpoints/Endpoints.h"

#include <boost/describe/class.hpp>

using namespace OlvexApp;

namespace LocalServer {

namespace {

struct ConfigAnswer
{
    OrderedMap<QString, QString> Items;
};
BOOST_DESCRIBE_STRUCT(ConfigAnswer, (), (Items))

enum class ServerStatus
{
    Ok,
    ForceUpdate,
    StandbyMode
};

struct StatusAnswer
{
    ServerStatus Status = ServerStatus::Ok;
};
BOOST_DESCRIBE_STRUCT(StatusAnswer, (), (Status))

}

static ConfigAnswer Config()
{
    return {{
        {"app-pause-threshold", "60"},
        {"app-pause-threshold-iap", "720"},
        {"battle.deck-size", "20"},
        {"battle.disconnect-timeout", "10"},
        {"otp-retry-time", "120"},
        {"feature.shop", "1"},
        {"feature.draft", "0"},
        {"feature.offer", "0"},
        {"feature.olvexshow", "0"},
        {"feature.lottery", "0"},
        {"feature.promotion", "0"},
    }};
}

void AddServerEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/server/config", &Config);
    router.Get("/api/v1/server/status", [] { return StatusAnswer(); });
    router.Get("/api/v1/server/ping", [&] { return game.Clock.Now(); });
    router.Get("/api/v1/server/checksums", [&] {
        return HttpAnswer{.Body = game.Media.Checksums(game.Clock.Now()),
                          .ContentType = "text/plain; charset=utf-8"};
    });
}

}
