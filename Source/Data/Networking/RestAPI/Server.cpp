/*
 * Wraps the general server endpoints in one request per method. Only Status unpacks its answer;
 * the other reads hand over the parsed value whole. Both rating methods post to the same address,
 * where the body tells them apart.
 */
#include "Networking/RestAPI/Server.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Server {

Task<std::shared_ptr<ConfigResp>> Config(std::stop_token ct)
{
    return Get<std::shared_ptr<ConfigResp>>("/api/v1/server/config", std::move(ct));
}

Task<DateTime> Ping(std::stop_token ct) { return Get<DateTime>("/api/v1/server/ping", std::move(ct)); }

Task<EStatus> Status(std::stop_token ct)
{
    const auto answer = co_await Get<StatusResp>("/api/v1/server/status", ct);
    co_return answer.Status;
}

Task<PatchNoteResp> PatchNote(int seen, std::stop_token ct)
{
    // For seen = 12 the address ends in patch-notes?seen=12.
    return Get<PatchNoteResp>("/api/v1/server/patch-notes?seen=" + QString::number(seen), std::move(ct));
}

Task<std::shared_ptr<NewsResp>> News(std::stop_token ct)
{
    return Get<std::shared_ptr<NewsResp>>("/api/v1/server/news", std::move(ct));
}

Task<std::shared_ptr<ProvincesResp>> Provinces(std::stop_token ct)
{
    return Get<std::shared_ptr<ProvincesResp>>("/api/v1/server/provinces", std::move(ct));
}

Task<> SkipRating(std::stop_token ct) { return Post("/api/v1/server/rate", RateRequestDTO(), std::move(ct)); }

// Sets Submit, Star and Comment explicitly, where SkipRating sends the DTO's defaults.
Task<> SendRating(int stars, QString comment, std::stop_token ct)
{
    return Post("/api/v1/server/rate", RateRequestDTO{.Submit = true, .Star = stars, .Comment = comment},
                std::move(ct));
}

}
