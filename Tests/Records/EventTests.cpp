/*
 * Checks the records for draft events, lotteries, offers, promotions and messages: their JSON
 * names, their defaults and the decisions taken while reading. JsonHelper reads dates as ticks,
 * while HubJson uses ISO 8601 texts, and the last test holds the two against each other. Several
 * tests fix what a missing, a null or an unknown value becomes, since these cases do not all end
 * the same way.
 */
#include "Events/DraftEvent.h"
#include "Events/DraftingDeckCards.h"
#include "Events/FanSideState.h"
#include "Events/OlvexShowEvent.h"
#include "Events/PromotionEventDto.h"
#include "Messages/MessageBox.h"
#include "Offers/OfferModel.h"
#include "RecordJson.h"

using namespace testing;

namespace OlvexApp {

/// The JSON options of the hubs.
static constexpr JsonOptions HubJson{.Naming = JsonNaming::CamelCase, .Dates = JsonDates::Iso8601};

TEST(DraftEvent, WeighsCardsAndPaysByRank)
{
    const auto draft = JsonHelper::DeserializeUTF8<DraftEvent>(
        R"({"rarityCardChances": {"1": 50, "3": 5}, "LeaderboardRewardGroups": [{"tokenBRewardCount": 9}]})");
    // The JSON has no status, so this is the default.
    EXPECT_EQ(draft.Status, EDraftEventStatus::Running);
    EXPECT_EQ(draft.GetRarityChance(EDigitalCardRarity::Basic), 50);
    // A rarity without an entry weighs 1, not 0, so its cards can still be drawn. The same goes
    // for tiers, although this text has no tier chances at all.
    EXPECT_EQ(draft.GetRarityChance(EDigitalCardRarity::Advance), 1);
    EXPECT_EQ(draft.GetRarityChance(EDigitalCardRarity::Premium), 5);
    EXPECT_EQ(draft.GetTierChance(1), 1);
    EXPECT_EQ(draft.RewardGroups[0]->GetResourceRewardAmount(EResourceType::TokenB), 9);
    // Asking for a type that is no resource throws, where a silent 0 would look like a reward of
    // nothing.
    EXPECT_THROW(draft.RewardGroups[0]->GetResourceRewardAmount(EResourceType::NotSet),
                 ArgumentOutOfRangeException);
}

TEST(DraftEvent, CollectsThePicksInTheirOrder)
{
    DraftingDeckCards cards{.OlvexShowCardIds = {1, 2}, .PremiumCardIds = {3}, .BucketCardIds = {6, 7, 8}};
    EXPECT_THAT(cards.Collection(), ElementsAre(1, 2, 3, 6, 7, 8));
    cards.GoalKeeperCardId = 5;
    // The goalkeeper stands between the premium cards and the buckets, and while none is set no
    // placeholder takes that place.
    EXPECT_THAT(cards.Collection(), ElementsAre(1, 2, 3, 5, 6, 7, 8));
    EXPECT_EQ(cards.Count(), 7);
}

TEST(Events, RecordsHaveTheirNamesInJson)
{
    // The names mix two styles, such as draftCost and PremiumCardIds, so a single naming rule
    // cannot produce them all.
    ExpectJson<DraftEvent>(
        R"({"id":1,"name":"a","status":20,"startTime":1,"summaryStartTime":2,"draftLockDownTime":3,)"
        R"("battleLockDownTime":4,"draftCost":5,"draftCostType":2,"rarityCardChances":{"1":2},)"
        R"("tierCardChances":{"3":4},"OlvexShowCardIds":[1],"PremiumCardIds":[2],"GoalkeeperCardIds":[3],)"
        R"("buckets":[{"id":1,"name":"b","CardIds":[4],"chance":5,"isPersonalAttribute":true,)"
        R"("availablePersonalAttributes":[8]}],"LeaderboardRewardGroups":[],"MatchCountToEliminateTheDeck":6,)"
        R"("MatchLossCountToEliminateTheDeck":7})");
    ExpectJson<DraftEventUserData>(
        R"({"DraftDeck":{"status":30,"PlayedDraftBattles":1,"LostDraftBattles":2},)"
        R"("leaderboard":{"score":3,"rank":4}})");
    ExpectJson<DraftDeck>(R"({"CardIds":[1,2]})");
    ExpectJson<LotteryHistoryItem>(
        R"({"id":1,"type":0,"title":"a","thumb":"b","participants":2,"startedText":"c","endedText":"d",)"
        R"("isSeen":true,"archiveTime":"e","winners":[{"id":null,"user":"f","name":"g","prize":"h"}]})");
    ExpectJson<OfferModel>(
        R"({"id":1,"offerDesignId":2,"name":"a","type":-1,"offerUiId":3,"sku":{"Bazaar":"b"},)"
        R"("backgroundAssetUrl":"c","PlayerAssetUrl":"d","PriceBeforeDiscount":2.5,"price":1.5,)"
        R"("discountPercentage":40,"offerEndTime":4,"lastChanceEndTime":5,"rewards":[{"id":1,"ResourceType":11,)"
        R"("amount":1,"resourceId":17,"rowPopupId":1,"rowShopId":2}]})");
    ExpectJson<CategorizedMessage>(
        R"({"lotteryArchiveMessages":[],"seasonResetMessages":[{"id":7,"content":{"roadType":1,"minimumScore":100}}],)"
        R"("filimoLinkUpdatedMessages":[{"id":8,"content":{"expiry":9}}]})");
}

TEST(Events, OnlyPlayersNamesKeepTheirTags)
{
    const auto lottery = JsonHelper::DeserializeUTF8<LotteryHistoryItem>(
        R"({"title": "<b>Ball</b>", "winners": [{"user": "<b>Sara</b>", "prize": "<color=red>A ball"}]})");
    // Tags are taken out of titles and prizes, also when they are never closed, as in the prize
    // below. A player's name is kept letter for letter.
    EXPECT_EQ(lottery.Title, "Ball");
    EXPECT_EQ(lottery.Winners[0]->UserName, "<b>Sara</b>");
    EXPECT_EQ(lottery.Winners[0]->Prize, "A ball");
    // A missing text stays null and does not become an empty one.
    EXPECT_TRUE(lottery.StartedText.isNull());
}

TEST(Events, WinnersWithoutARealNameGoByTheirNameInTheGame)
{
    const auto winner =
        JsonHelper::DeserializeUTF8<EventWinnerItemDto>(R"({"username": "Sara", "realName": null})");
    // A null realName is filled from username while reading, so users of the record need no
    // fallback of their own.
    EXPECT_EQ(winner.RealName, "Sara");
}

TEST(Events, TellNoEventsFromNone)
{
    const auto read = [](const char* json) {
        return JsonHelper::DeserializeUTF8<OlvexShowEventsRes>(json).Events;
    };
    // An explicit null gives no list at all, while a missing key gives an empty one. Code that
    // checks only for emptiness would lose this difference.
    EXPECT_FALSE(read(R"({"events": null})"));
    EXPECT_TRUE(read("{}") && read("{}")->empty());
    // An event without a status counts as running.
    EXPECT_EQ(read(R"({"events": [{}]})")->at(0)->Status, EOlvexShowEventStatus::Running);
}

TEST(Events, LeaveOutPointsForUnknownActions)
{
    const auto setting =
        JsonHelper::DeserializeUTF8<OlvexShowEventsRes>(
            R"({"scoreSetting": {"BattleRewarded": {"weekly": 3}, "Juggled": {"weekly": 4}, "999": 5,)"
            R"( "100": {"worldCupWeekly": 6}}})")
            .ScoreSetting;
    // Keys may be names or numbers. Juggled and 999 match no action and are dropped without an
    // error, even though the value of 999 is not an object; two entries remain.
    EXPECT_EQ(setting.size(), 2u);
    EXPECT_EQ((*setting.Find(EOlvexShowEventActions::BattleRewarded))->Of(EOlvexShowEventType::Weekly), 3);
    // The key "100" is the number of CardRedeemed, so it is found under the enum value.
    EXPECT_EQ((*setting.Find(EOlvexShowEventActions::CardRedeemed))->Of(EOlvexShowEventType::WorldCupWeekly),
              6);
}

TEST(Events, HubsWriteDatesAsTextsButTheLinkAsTicks)
{
    const auto promotion = FromJson<PromotionEventDto>(R"({"endTime": "0001-01-01T00:00:01Z"})", HubJson);
    // One second after the start of year 1 is 10000000 ticks of 100 nanoseconds, so both texts
    // give the same promotion.
    EXPECT_EQ(promotion, JsonHelper::DeserializeUTF8<PromotionEventDto>(R"({"endTime": 10000000})"));
    // The text lists each member by name, with empty texts left blank and the date in ISO form.
    EXPECT_EQ(promotion.ToString(), "PromotionEventDto { Id = 0, Title = , Status = Inactive, Variation = 0, "
                                    "EndTime = 0001-01-01T00:00:01Z, "
                                    "Order = 0, Link = , BannerImageUrl = , HasEndTime = False }");
    // Expiry is a number of ticks even under HubJson, both when read and when written, so it does
    // not follow the date option.
    EXPECT_EQ(TicksOf(FromJson<ExternalLinkItem>(R"({"expiry": 70})", HubJson).Expiry), 70);
    EXPECT_EQ(ToJson(ExternalLinkItem{DateTimeFromTicks(70)}, HubJson), R"({"expiry":70})");
}

}
