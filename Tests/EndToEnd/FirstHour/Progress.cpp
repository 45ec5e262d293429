/*
 * Takes a snapshot of the signed-in player's progress and tells what a later snapshot has gained
 * over an earlier one. Now reads the current profile, and Since is called on the later of the two.
 * New cards are listed one by one, rewards as a single number.
 */
#include "Progress.h"

#include "Account/UserProfile.h"
#include "Economy/EconomyExtensions.h"
#include "EnumNames.h"

namespace OlvexApp {

Progress Progress::Now()
{
    const UserProfile& player = *UserProfile::Current();
    const UserEconomy& economy = *player.Economy;
    Progress progress;
    progress.Level = economy.LevelRoad->UserLevel;
    // Takes the highest score: a player who falls back knows the arena already.
    progress.Arena =
        EconomyExtensions::GetRoadScoreLevel(*economy.TrophyRoad, economy.TrophyRoad->UserMaximumScore);
    for (const auto& card : player.Library())
        progress.Cards[card->Id] = QStringLiteral("%1 (%2)").arg(card->Name, EnumName(card->Rarity()));
    const auto isClaimed = [](const auto& reward) { return reward->Status == ERewardStatus::Claimed; };
    // Adds up all sources in one total, so the news tells how many rewards were claimed but not
    // where.
    const auto count = [&](const auto& rewards) {
        progress.ClaimedRewards += int(std::ranges::count_if(rewards, isClaimed));
    };
    count(economy.LevelRoad->Rewards);
    count(economy.TrophyRoad->Rewards);
    count(economy.VipRoad->Rewards);
    count(economy.DailyRewards->Offers);
    for (const auto& page : economy.RewardsPages)
        progress.ClaimedRewards +=
            int(std::ranges::count(page->Items, true, &RewardsPageDTO::RewardItem::Claimed));
    return progress;
}

QStringList Progress::Since(const Progress& before) const
{
    QStringList news;
    for (const auto& [id, name] : Cards)
        if (!before.Cards.contains(id)) news << "card: " + name;
    // Names just the level reached: going from 2 to 4 gives the one line "level 4".
    if (Level > before.Level) news << QStringLiteral("level %1").arg(Level);
    if (Arena > before.Arena) news << QStringLiteral("arena %1").arg(Arena);
    // From 3 to 5 claimed rewards gives "2 rewards". A total that has fallen gives no line.
    if (ClaimedRewards > before.ClaimedRewards)
        news << QStringLiteral("%1 rewards").arg(ClaimedRewards - before.ClaimedRewards);
    return news;
}

}
