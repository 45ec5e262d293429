/*
 * Checks the records for wallets, roads, card packs and rewards: what a missing or null value
 * turns into, and how EconomyExtensions works out amounts and levels. Short JSON texts go through
 * Read, and the tests question the records that come out. A road has two separate scales, the
 * start scores of its levels and the scores of its rewards, and the road test covers both with one
 * text.
 */
#include "Economy/BattleRewardsSummary.h"
#include "Economy/CardPacksClaimDTO.h"
#include "Economy/CardSetDTO.h"
#include "Economy/DailyRewardsDTO.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/IdleRewardDTO.h"
#include "Economy/ProfileStatsDTO.h"
#include "Economy/RewardsPageDTO.h"
#include "RecordJson.h"

using namespace testing;

namespace OlvexApp {

template <class T>
static T Read(const char* json)
{
    return JsonHelper::DeserializeUTF8<T>(json);
}

using LevelRoad = RoadDTO<UserLevelDTO>;

TEST(Economy, LockedTokensAreNoneAndCountAsNothing)
{
    const auto wallet = Read<WalletDTO>(R"({"gem": 5, "gold": 7, "tokenA": null, "tokenB": 2})");
    EXPECT_FALSE(wallet.TokenA);
    // A null token stays apart from 0 in the record itself, but callers of GetAmount see 0 for it.
    EXPECT_EQ(wallet.GetAmount(EResourceType::TokenA), 0);
    EXPECT_EQ(wallet.GetAmount(EResourceType::TokenB), 2);
    EXPECT_EQ(wallet.GetAmount(EResourceType::Gem), 5);
    EXPECT_EQ(wallet.GetAmount(EResourceType::Gold), 7);
    EXPECT_EQ(wallet.GetAmount(EResourceType::NotSet), 0);
    // GetToken answers for tokens only: the wallet holds 7 gold, yet the result is 0.
    EXPECT_EQ(EconomyExtensions::GetToken(wallet, EResourceType::Gold), 0);
}

TEST(Economy, RoadsKnowTheirEndAndWhatAScoreReaches)
{
    const auto road = Read<LevelRoad>(R"({
        "userLevel": 2, "levels": [{"no": 1}, {"no": 2, "startScore": 100, "cardSets": [4]}, {"no": 3, "startScore": 250}],
        "rewards": [{"score": 100}, {"score": 300, "payload": {"cardId":"17"}}, {"score": 250}]})");
    // The highest reward score counts, not the last in the list, which is 250.
    EXPECT_EQ(road.LastRoadScore(), 300);
    road.Rewards[1]->Score = 900;
    // Still 300 after a reward was raised to 900: the value is kept once known, so later changes
    // to Rewards do not reach it.
    EXPECT_EQ(road.LastRoadScore(), 300);
    EXPECT_EQ(road.Rewards[1]->Payload.Text(), R"({"cardId":"17"})");
    // 400 is the default for a road whose JSON has no upperMargin; a 0 that is written out stays
    // 0.
    EXPECT_EQ(road.UpperMargin, 400);
    EXPECT_EQ(Read<LevelRoad>(R"({"upperMargin": 0})").UpperMargin, 0);
    EXPECT_EQ(LevelRoad().LastRoadScore(), 0);

    std::vector<int> reached;
    for (const int score : {-1, 99, 100, 249, 1000})
        reached.push_back(EconomyExtensions::GetRoadScoreLevel(road, score));
    // A level begins exactly at its start score: 99 is still level 1 and 100 is level 2. A score
    // below the first level gives 1, and one above the last stays at 3.
    EXPECT_THAT(reached, ElementsAre(1, 1, 2, 2, 3));
    // Both lookups return the road's own level object and not a copy; this one goes by score, the
    // next by userLevel.
    EXPECT_EQ(EconomyExtensions::GetRoadScoreLevelData(road, 120), road.Levels[1]);
    EXPECT_EQ(EconomyExtensions::GetUserLevelDTO(road), road.Levels[1]);
    EXPECT_EQ(EconomyExtensions::GetUserLevelDTO(LevelRoad()), nullptr);
}

TEST(Economy, OnlyResourcesAreResources)
{
    EXPECT_EQ(EconomyExtensions::ToResourceType(ERewardType::TokenC), EResourceType::TokenC);
    // Reward types without a matching resource throw and are not mapped to NotSet.
    EXPECT_THROW(EconomyExtensions::ToResourceType(ERewardType::Instant), ArgumentOutOfRangeException);
    EXPECT_THROW(EconomyExtensions::ToResourceType(ERewardType::NotSet), ArgumentOutOfRangeException);
}

TEST(Economy, RecordsHaveTheirNamesInJson)
{
    ExpectJson<ProfileStatsDTO>(
        R"({"totalPlayedGame":1,"totalWinningGame":2,"totalWinningByTowGoalsVsZero":3,)"
        R"("totalScoredGoals":4,"totalConcededGoals":5})");
    ExpectJson<DailyRewardsDTO>(
        R"({"ticksUntilCycleReset":70,"offers":[{"id":1,"slotNo":2,"unlockLevel":3,)"
        R"("amount":4,"vipAmount":5,"price":6,"type":2,"paymentType":1,"status":3}]})");
    // The rates are keyed by resource name and may be fractions; the sample also has a rate of 0,
    // which differs from a missing entry.
    ExpectJson<IdleRewardDTO>(R"({"rates":{"arenaRate":{"Gold":0.35},"vipRate":{"TokenA":0}},)"
                              R"("claimableAmount":{"Gold":12.5},"cycleTotalTicks":9,"remainingTicks":4})");
    ExpectJson<CardPacksClaimDTO>(
        R"({"refundedGold":1,"refundedToken":2,"experience":3,"cardsPerPack":4,)"
        R"("tokenType":3,"cards":[{"cardId":7,"refunded":true,"experience":null}]})");
    // One text serves both pack types, so a change to the JSON names of one must be made in the
    // other too. Card ids are keys in cardsOwnershipStatus and therefore texts, as in "17".
    const QByteArray pack =
        R"({"id":1,"tierId":2,"tokenType":3,"goldCost":4,"tokenCost":5,"gemCost":6,"gemCostMultiple":{"buy":9,)"
        R"("receive":10},"demoCards":[7],"unlockLevel":8,"cardPerPack":4,"selectionRates":{"Basic":70},)"
        R"("refundRates":{"Premium":0.25},"experienceRates":{"Advance":20},"cardsOwnershipStatus":{"17":true},)"
        R"("isUnlocked":true})";
    ExpectJson<CardSetDTO>(pack);
    ExpectJson<CardSetDtoExtended>(pack);
    ExpectJson<RewardsPageDTO>(
        R"({"id":1,"userId":2,"source":60,"title":"a","description":"b","background":3,"createDate":5,)"
        R"("claimedDate":null,"isConsumed":false,"items":[{"id":1,"type":12,"amount":1,"payload":{"cardSetId":"3"},)"
        R"("claimed":false,"claimedDate":null}]})");
}

}
