/*
 * Runs a change on a player's economy and, once that has returned, sends a message for each reward
 * page it added. `PayAndTell` logs an exception instead of passing it on, so its caller carries
 * on.
 */
#include "Economy/RewardNews.h"

#include "Log.h"
#include "Realtime/AppHubRecords.h"

using namespace OlvexApp;

namespace LocalServer {

void ChangeAndTell(const Economies& economies, const Hub& appHub, int player,
                   const std::function<void(PlayerEconomy&)>& change)
{
    const auto pages = economies.Change(player, [&](PlayerEconomy& economy) {
        // `Grant` numbers pages upwards: if `LastPage` goes from 4 to 6, pages 5 and 6 are sent.
        const int lastPage = economy.LastPage;
        change(economy);
        auto granted = economy.Pages;
        std::erase_if(granted, [=](const auto& page) { return page->Id <= lastPage; });
        return granted;
    });
    for (const auto& page : pages)
        appHub.SendTo(player, "Reward_UserRewardPageCreated", RewardPageCreatedEvent{page});
}

void PayAndTell(const Economies& economies, const Hub& appHub, int player,
                const std::function<void(PlayerEconomy&)>& pay)
{
    try {
        ChangeAndTell(economies, appHub, player, pay);
    } catch (...) {
        Log::Error(QStringLiteral("[Economy] Player %1 has no prizes yet: %2")
                       .arg(player)
                       .arg(Log::CurrentExceptionText()));
    }
}

}
