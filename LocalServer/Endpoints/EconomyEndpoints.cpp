/*
 * Connects the paths for the wallet, the reward roads and the battle, idle and daily rewards to
 * functions that work on the caller's economy. Views go through Show, and claims through Change,
 * which reads the request's body first. The reward pages are the exception, since asking for them
 * can also change the economy.
 */
#include "Draft/DraftEntries.h"
#include "Economy/DailyCycle.h"
#include "Economy/RewardPages.h"
#include "Economy/Roads.h"
#include "Economy/Settings.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForEconomy.h"
#include "Show/Contests.h"

using namespace OlvexApp;

namespace LocalServer {

void AddEconomyEndpoints(Router& router, Game& game)
{
    // The view may be a function or a pointer to a member, such as Wallet, because Show calls it
    // with std::invoke.
    const auto show = [&](const QByteArray& path, auto view) {
        router.Get("/api/v1/" + path, Show(game, view));
    };
    show("economy/wallet", &PlayerEconomy::Wallet);
    show("roads/trophy", &TrophyRoadFor);
    show("roads/level", &LevelRoadFor);
    show("roads/vip", &VipRoadFor);
    show("battlerewards/summary", &BattleRewardsFor);
    show("idlerewards/info", &IdleRewardFor);
    show("dailyrewards/info", &DailyRewardsFor);
    router.Get("/api/v1/economy/setting", ForPlayer(game, [](const Account&) { return EconomySettings(); }));

    router.Post("/api/v1/roads/claim-reward", Change(game, &ClaimRoadReward));
    router.Post("/api/v1/idlerewards/claim", Change(game, &ClaimIdleReward));
    router.Post("/api/v1/dailyrewards/claim", Change(game, &ClaimDailyReward));
    // A GET that may write: both payments run before Pages is copied out, so whatever they add to
    // the pages is in this same answer.
    router.Get("/api/v1/RewardPages/info", ForPlayer(game, [&](const Account& player) {
                   return game.Economies.Change(player.Id, [](PlayerEconomy& economy) {
                       PayForLastCup(economy);
                       PayForContests(economy);
                       return economy.Pages;
                   });
               }));
    router.Post("/api/v1/RewardPages/claim", Change(game, &ClaimPageReward));
}

}
