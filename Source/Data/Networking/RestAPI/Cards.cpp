/*
 * Fetches printed cards and the album through the EconomyQueue, and redeems a code outside it.
 */
#include "Networking/RestAPI/Cards.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Cards {

// RequestRaw counts a POST as a change, so this call waits in the queue even inside
// FetchInBackground.
Task<QByteArray> Info(std::stop_token ct)
{
    const std::vector<QString> all;
    return RequestRaw("POST", "/api/v1/cards/info", {{"id", all}}, {std::move(ct), EconomyRelated});
}

Task<std::shared_ptr<InfoResp>> Info(std::vector<QString> codes, std::stop_token ct)
{
    return Post<std::shared_ptr<InfoResp>>("/api/v1/cards/info", {{"id", codes}}, std::move(ct),
                                           EconomyRelated);
}

// A refused code is reported only to the caller, without a logout.
Task<std::shared_ptr<RedeemResp>> Redeem(QString code, std::stop_token ct)
{
    return Put<std::shared_ptr<RedeemResp>>("/api/v1/cards/redeem", {{"code", code}}, std::move(ct));
}

Task<std::shared_ptr<AlbumResp>> Album(std::stop_token ct)
{
    return Get<std::shared_ptr<AlbumResp>>("/api/v1/cards/album", std::move(ct), EconomyRelated);
}

}
