/*
 * Turns each contest or poll call into one HTTP request through the shared helpers. The
 * leaderboard and the winners are found by the event id in the path, such as
 * /api/v1/olvex-show/7/winners for event 7. Only the poll's status handles some failures itself.
 */
#include "Networking/RestAPI/OlvexShow.h"

#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::OlvexShow {

Task<std::shared_ptr<OlvexShowEventsRes>> GetEvents(std::stop_token ct)
{
    return Get<std::shared_ptr<OlvexShowEventsRes>>("/api/v1/olvex-show/active", std::move(ct),
                                                    EconomyRelated);
}

Task<std::shared_ptr<LeaderboardDto>> GetLeaderboard(int eventId, std::stop_token ct)
{
    return Get<std::shared_ptr<LeaderboardDto>>(
        QStringLiteral("/api/v1/olvex-show/%1/leaderboard").arg(eventId), std::move(ct));
}

Task<std::shared_ptr<EventWinnersDto>> GetWinners(int eventId, std::stop_token ct)
{
    return Get<std::shared_ptr<EventWinnersDto>>(QStringLiteral("/api/v1/olvex-show/%1/winners").arg(eventId),
                                                 std::move(ct));
}

Task<std::shared_ptr<FanSideState>> GetFanSideState(std::stop_token ct)
{
    // The request must be awaited inside the try block; if its task were returned instead, the
    // exception would miss this handler.
    try {
        co_return co_await Get<std::shared_ptr<FanSideState>>("/api/v1/choose-your-side/status",
                                                              std::move(ct));
    } catch (const HttpRequestException& failure) {
        // Some servers answer like this once the poll is over.
        if (failure.ResponseCode() != 400 && failure.ResponseCode() != 404) throw;
    }
    // Reached only after a 400 or 404; a 500, for example, is thrown on.
    co_return nullptr;
}

Task<> ChooseFanSide(EFanSide side, std::stop_token ct)
{
    return Post("/api/v1/choose-your-side/choose", {{"side", side}}, std::move(ct));
}

}
