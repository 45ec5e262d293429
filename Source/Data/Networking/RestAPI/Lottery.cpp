/*
 * Fetches the recent lotteries and unwraps their list.
 */
#include "Networking/RestAPI/Lottery.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Lottery {

Task<std::vector<std::shared_ptr<LotteryModel>>> Recent(std::stop_token ct)
{
    const auto lotteries = co_await Get<std::shared_ptr<LotteryRecentDto>>("/api/v1/lottery/recent", ct);
    // A null answer becomes an empty list.
    if (!lotteries) co_return {};
    co_return lotteries->Items;
}

}
