/*
 * Builds pages of rewards, hands them to players and pays their items one at a time. `PageReward`
 * makes the items, `Grant` gives the page and its items the ids by which `ClaimPageReward` later
 * finds them, and the payment itself is left to `Pay`.
 */
#include "Economy/RewardPages.h"

#include "Economy/Numbers.h"
#include "Economy/RewardDTO.h"
#include "Economy/Rewards.h"
#include "Http/HttpAnswer.h"

using namespace OlvexApp;

namespace LocalServer {

using RewardItem = RewardsPageDTO::RewardItem;

std::shared_ptr<RewardItem> PageReward(ERewardType type, int amount, int item)
{
    const auto reward = std::make_shared<RewardItem>();
    reward->Type = type;
    reward->Amount = amount;
    reward->Payload = PayloadOf(type, item);
    return reward;
}

RewardsPageDTO WelcomePage()
{
    // The names bind by position, so they must follow the order of the fields in `Welcome`.
    const auto& [gold, minutesOfIncome, card] = Numbers().Welcome;
    RewardsPageDTO page;
    page.Source = ERewardSource::OnDemand;
    page.Title = "خوش اومدی، کاپیتان!";
    page.Description =
        R"(این‌ها رو برای شروع کنار گذاشته بودیم. آخریش رو حتماً ببین.)";
    page.Items = {PageReward(ERewardType::Gold, gold), PageReward(ERewardType::Instant, minutesOfIncome),
                  PageReward(ERewardType::SingleCard, 1, card)};
    return page;
}

void Grant(PlayerEconomy& economy, RewardsPageDTO page)
{
    page.Id = ++economy.LastPage;
    page.UserId = economy.Wallet.UserId;
    page.CreateDate = economy.Now;
    // Item ids start at 1 on every page, so a claim needs the page's id as well. The items are
    // shared pointers: a copied page would share these ids.
    for (int id = 0; const auto& item : page.Items) item->Id = ++id;
    economy.Pages.push_back(std::make_shared<RewardsPageDTO>(std::move(page)));
}

std::optional<CardPacksClaimDTO> ClaimPageReward(PlayerEconomy& economy, const ClaimRewardPageItemDTO& claim)
{
    const auto idOf = [](const auto& record) { return record->Id; };
    const auto page = std::ranges::find(economy.Pages, claim.RewardPageId, idOf);
    if (page == economy.Pages.end())
        throw HttpRefusal(400, QStringLiteral("There is no reward page %1.").arg(claim.RewardPageId));
    const auto& items = (*page)->Items;
    const auto item = std::ranges::find(items, claim.ItemId, idOf);
    if (item == items.end() || (*item)->Claimed)
        throw HttpRefusal(400, QStringLiteral("Reward %1 isn't there to claim.").arg(claim.ItemId));

    // The reward is copied because erasing the page can destroy its items before `Pay` reads them.
    const RewardItem reward = **item;
    (*item)->Claimed = true;
    if (std::ranges::all_of(items, [](const auto& item) { return item->Claimed; })) economy.Pages.erase(page);
    return Pay(economy, reward.Type, reward.Amount, reward.Payload);
}

}
