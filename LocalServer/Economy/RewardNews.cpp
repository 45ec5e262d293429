#include "Economy/RewardNews.h"

#include "Realtime/AppHubRecords.h"

namespace LocalServer {

void ChangeAndTell(const Economies& economies, const Hub& appHub, int player,
                   const std::function<void(PlayerEconomy&)>& change)
{
    const auto pages = economies.Change(player, [&](PlayerEconomy& economy) {
        const int lastPage = economy.LastPage;
        change(economy);
        auto granted = economy.Pages;
        std::erase_if(granted, [=](const auto& page) { return page->Id <= lastPage; });
        return granted;
    });
    for (const auto& page : pages)
        appHub.SendTo(player, "Reward_UserRewardPageCreated", OlvexApp::RewardPageCreatedEvent{page});
}

}
