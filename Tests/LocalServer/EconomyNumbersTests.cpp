/*
 * Guards the balance of the economy's tables, so that a changed number which breaks a promise
 * elsewhere fails here. The tests compute roads and packs for a fresh player and compare them with
 * each other, with the catalogue and with the raw tables. Little is pinned to exact values except
 * ids and a few totals; the rest are relations that new numbers must keep. Levels, slots and
 * avatars count from 1 but lie in vectors that count from 0, hence the many subtractions of one.
 */
#include "Catalogue/Catalogue.h"
#include "EconomyTest.h"

#include "Accounts/Avatars.h"
#include "Economy/CardPacks.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/Rewards.h"
#include "Economy/Roads.h"
#include "Economy/Settings.h"

#include <ranges>

using namespace LocalServer;
using namespace OlvexApp;

namespace {

/// What the tables promise the screens and each other.
class EconomyNumbersTests : public EconomyTest
{
protected:
    template <class Level>
    static bool HasAClaimableReward(const RoadDTO<Level>& road)
    {
        return std::ranges::any_of(
            road.Rewards, [](const auto& reward) { return reward->Status == ERewardStatus::Claimable; });
    }

    template <class Level>
    static void ExpectWholeRoad(const RoadDTO<Level>& road)
    {
        int start = 0;
        for (const auto& level : road.Levels) {
            // Each level starts where the one before it ended, the first at 0, so no score falls
            // into a gap or into two levels.
            EXPECT_EQ(level->StartScore, start);
            EXPECT_GT(level->EndScore, start);
            start = level->EndScore;
        }
        // The last level is open-ended, so a score of any size has a level.
        EXPECT_EQ(start, std::numeric_limits<int>::max());
        EXPECT_TRUE(
            std::ranges::is_sorted(road.Rewards, {}, [](const auto& reward) { return reward->Score; }));
        EXPECT_TRUE(HasAClaimableReward(road));
    }

    // A copy of the stored economy: tests may change it without touching the server's state.
    PlayerEconomy Newcomer = Served.Economies.Of(Player.Id);
};

}

TEST_F(EconomyNumbersTests, MakeWholeRoadsWithSomethingToClaimFromTheStart)
{
    ExpectWholeRoad(TrophyRoadFor(Newcomer));
    ExpectWholeRoad(LevelRoadFor(Newcomer));
    ExpectWholeRoad(VipRoadFor(Newcomer));
    EXPECT_EQ(TrophyRoadFor(Newcomer).Levels.size(), 12u);
}

/// Players' games keep these ids. A row that has come between others in a table would change them.
TEST_F(EconomyNumbersTests, KeepTheirIds)
{
    const auto scoreOf = [](const auto& road, int id) {
        // The id has to exist on the road, as the search result is used unchecked.
        return (*std::ranges::find(road.Rewards, id, [](const auto& reward) { return reward->Id; }))->Score;
    };
    // Scores serve as fingerprints of the rows: if a row slips in earlier, id 20 points to another
    // score.
    EXPECT_EQ(scoreOf(LevelRoadFor(Newcomer), 20), 1470);
    EXPECT_EQ(scoreOf(TrophyRoadFor(Newcomer), 200), 5271);
    EXPECT_EQ(scoreOf(VipRoadFor(Newcomer), 20), 2200);
    EXPECT_EQ(Catalogue::FindCard(96)->Name, "سپند شبنم‌زاد");
    // Ids start at 1, so the avatar at index 11 has id 12.
    EXPECT_EQ(Avatars()[11]->Id, 12);
    EXPECT_EQ(Avatars()[11]->Name, "rookie");
}

TEST_F(EconomyNumbersTests, UnlockThingsAtTheLevelsThatTellOfThem)
{
    const auto levels = LevelRoadFor(Newcomer).Levels;
    const EconomySettingsDTO settings = EconomySettings();
    EXPECT_EQ(levels[settings.TokenAUnlockLevel - 1]->Resource, EResourceType::TokenA);
    EXPECT_EQ(levels[settings.TokenBUnlockLevel - 1]->Resource, EResourceType::TokenB);
    EXPECT_EQ(levels[settings.TokenCUnlockLevel - 1]->Resource, EResourceType::TokenC);
    for (const CardSetDTO& pack : CardSetsFor(Newcomer)) {
        EXPECT_THAT(levels[pack.UnlockLevel - 1]->CardSets, testing::Contains(pack.Id));
        // A pack may not open before the token that pays for it.
        EXPECT_GE(pack.UnlockLevel, EconomyExtensions::GetResourceUnlockLevel(settings, pack.TokenType));
        // A newcomer can open the packs of the first tier and no others.
        EXPECT_EQ(pack.IsUnlocked, pack.TierId == 1);
    }
    for (const int level : {2, 3, 4})
        EXPECT_EQ(Numbers().DailySlots[*levels[level - 1]->DailyRewardSlot - 1].UnlockLevel, level);
}

TEST_F(EconomyNumbersTests, LeadNewcomersToARewardWithTheFirstWinAndToAnArenaWithTheThird)
{
    const int win = Numbers().TrophiesForAWin;
    // Index 1 is the second reward of the road, and a single win has to reach it.
    EXPECT_LE(Numbers().TrophyRewards[1].Score, win);
    EXPECT_LE(Numbers().Arenas[1].StartScore, 3 * win);
    const auto hasBonus = [](const Arena& arena) { return arena.EntranceBonus > 0; };
    EXPECT_TRUE(std::ranges::any_of(Numbers().Arenas, hasBonus));
    // Arenas with and without an entrance bonus must both occur. The first arena is left out here,
    // so that it can't be the only one without a bonus.
    EXPECT_TRUE(std::ranges::any_of(Numbers().Arenas | std::views::drop(1), std::not_fn(hasBonus)));
}

TEST_F(EconomyNumbersTests, GiveTheScreensWhatTheyShow)
{
    // A zero counts as false, so each amount must be present.
    for (const Arena& arena : Numbers().Arenas) EXPECT_TRUE(arena.IdleIncome.Gold && arena.BattleReward.Gold);
    // The first VIP level is exempt and may pay nothing.
    for (const VipLevel& vip : Numbers().VipLevels | std::views::drop(1))
        EXPECT_TRUE(vip.IdleIncome.Gold && vip.BattleReward.Gold && vip.DailyReward.Gold) << vip.StartScore;
    for (const auto& level : LevelRoadFor(Newcomer).Levels)
        EXPECT_FALSE(level->Resource != EResourceType::NotSet && level->CardSets.empty()) << level->No;
    for (const auto* const rewards :
         {&Numbers().TrophyRewards, &Numbers().LevelRewards, &Numbers().VipRewards}) {
        for (const RoadReward& reward : *rewards)
            EXPECT_TRUE(reward.Type != ERewardType::Instant || reward.Amount % 60 == 0) << reward.Score;
    }
}

TEST_F(EconomyNumbersTests, PutEveryBattleCardIntoOnePackThatPaysBackHalfAtMost)
{
    std::vector<int> cards;
    for (const CardSetDTO& pack : CardSetsFor(Newcomer)) {
        std::set<EDigitalCardRarity> rarities;
        for (const auto& [card, isOwned] : pack.CardsOwnershipStatus) {
            cards.push_back(card);
            rarities.insert(Catalogue::FindCard(card)->Rarity());
        }
        EXPECT_EQ(rarities.size(), AllRarities.size());
        // Even if every card in a pack is refunded, at most half comes back. With five cards, for
        // instance, a share may be 0.1 at most, as 0.1 * 5 * 2 = 1.
        for (const auto& [rarity, share] : pack.RefundRates) EXPECT_LE(share * pack.CardPerPack * 2, 1);
        int chances = 0;
        for (const auto& [rarity, chance] : pack.SelectionRates) chances += chance;
        EXPECT_EQ(chances, 100);
    }
    std::ranges::sort(cards);
    // The sorted ids must match the catalogue one by one, so a card in two packs or in none fails.
    // The catalogue itself has to be ordered by id.
    EXPECT_TRUE(std::ranges::equal(cards, Catalogue::Cards(), {}, {}, &DigitalCard::Id));
}

/// What the pack's basic and advanced cards bring to a player who lacks them.
static int SafeExperienceOf(const CardSetDTO& pack)
{
    int experience = 0;
    for (const auto& [card, isOwned] : pack.CardsOwnershipStatus) {
        const EDigitalCardRarity rarity = Catalogue::FindCard(card)->Rarity();
        // Premium cards are left out because getting them takes luck, and owned ones because they
        // bring nothing new.
        if (!isOwned && rarity != EDigitalCardRarity::Premium)
            experience += *pack.ExperienceRates.Find(rarity);
    }
    return experience;
}

TEST_F(EconomyNumbersTests, LetEachTierLeadToTheNextWithoutLuck)
{
    const std::vector<CardSetDTO> packs = CardSetsFor(Newcomer);
    for (const CardSetDTO& pack : packs) {
        int experience = 0;
        // Only lower tiers count. For a pack of the lowest tier the sum is 0, so its level has to
        // start at 0.
        for (const CardSetDTO& earlier : packs)
            if (earlier.TierId < pack.TierId) experience += SafeExperienceOf(earlier);
        EXPECT_GE(experience, Numbers().LevelStarts[pack.UnlockLevel - 1]) << "pack " << pack.Id;
    }
}

/// The first minutes: two packs at once, and another after two matches.
TEST_F(EconomyNumbersTests, LetMatchesPayForPacks)
{
    const Tier& first = Numbers().Tiers.front();
    const Resources& pay = Numbers().Arenas.front().BattleReward;
    // Gold and tokens are checked apart, since a pack costs both and either could run short alone.
    EXPECT_GE(Newcomer.Wallet.Gold, 2 * first.GoldCost);
    EXPECT_GE(Newcomer.Wallet.TokenA, 2 * first.TokenCost);
    EXPECT_GE(2 * pay.Gold, first.GoldCost);
    EXPECT_GE(2 * pay.TokenA, first.TokenCost);
}

TEST_F(EconomyNumbersTests, ReachTheLastLevelWithTheLastCard)
{
    // The road is computed again on each call, so it follows the cards gained in the loop.
    const auto isLast = [&] { return LevelRoadFor(Newcomer).UserLevel == int(Numbers().LevelStarts.size()); };
    for (const DigitalCard& card : Catalogue::Cards()) {
        // Checked before each card, so the last level may not come early; the table of level
        // starts has to fit the experience of the whole catalogue.
        EXPECT_FALSE(isLast());
        GainCard(Newcomer, card.Id);
    }
    EXPECT_TRUE(isLast());
}
