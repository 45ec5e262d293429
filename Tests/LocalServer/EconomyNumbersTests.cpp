#include "Catalogue/Catalogue.h"
#include "EconomyTest.h"

#include "Economy/CardPacks.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/Rewards.h"
#include "Economy/Roads.h"
#include "Economy/Settings.h"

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
            EXPECT_EQ(level->StartScore, start);
            EXPECT_GT(level->EndScore, start);
            start = level->EndScore;
        }
        EXPECT_EQ(start, std::numeric_limits<int>::max());
        EXPECT_TRUE(
            std::ranges::is_sorted(road.Rewards, {}, [](const auto& reward) { return reward->Score; }));
        EXPECT_TRUE(HasAClaimableReward(road));
    }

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

TEST_F(EconomyNumbersTests, UnlockThingsAtTheLevelsThatTellOfThem)
{
    const auto levels = LevelRoadFor(Newcomer).Levels;
    const EconomySettingsDTO settings = EconomySettings();
    EXPECT_EQ(levels[settings.TokenAUnlockLevel - 1]->Resource, EResourceType::TokenA);
    EXPECT_EQ(levels[settings.TokenBUnlockLevel - 1]->Resource, EResourceType::TokenB);
    EXPECT_EQ(levels[settings.TokenCUnlockLevel - 1]->Resource, EResourceType::TokenC);
    for (const CardSetDTO& pack : CardSetsFor(Newcomer)) {
        EXPECT_THAT(levels[pack.UnlockLevel - 1]->CardSets, testing::Contains(pack.Id));
        EXPECT_GE(pack.UnlockLevel, EconomyExtensions::GetResourceUnlockLevel(settings, pack.TokenType));
        EXPECT_EQ(pack.IsUnlocked, pack.TierId == 1);
    }
    for (const int level : {2, 3, 4})
        EXPECT_EQ(Numbers().DailySlots[*levels[level - 1]->DailyRewardSlot - 1].UnlockLevel, level);
}

/// Players who buy and sell in a circle never gain by it.
TEST_F(EconomyNumbersTests, PutEveryBattleCardIntoOnePackThatCostsMoreThanItPaysBack)
{
    std::vector<int> cards;
    for (const CardSetDTO& pack : CardSetsFor(Newcomer)) {
        std::set<EDigitalCardRarity> rarities;
        for (const auto& [card, isOwned] : pack.CardsOwnershipStatus) {
            cards.push_back(card);
            rarities.insert(Catalogue::FindCard(card)->Rarity());
        }
        EXPECT_EQ(rarities.size(), AllRarities.size());
        EXPECT_LT(*pack.RefundRates.Find(EDigitalCardRarity::Premium) * pack.CardPerPack, 1);
    }
    std::ranges::sort(cards);
    EXPECT_TRUE(std::ranges::equal(cards, Catalogue::Cards(), {}, {}, &DigitalCard::Id));
}

TEST_F(EconomyNumbersTests, ReachTheLastLevelWithTheLastCard)
{
    const auto isLast = [&] { return LevelRoadFor(Newcomer).UserLevel == int(Numbers().LevelStarts.size()); };
    for (const DigitalCard& card : Catalogue::Cards()) {
        EXPECT_FALSE(isLast());
        GainCard(Newcomer, card.Id);
    }
    EXPECT_TRUE(isLast());
}
