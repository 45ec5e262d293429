/*
 * Checks that a claim shows, pays and marks a reward exactly once, even if answers are late,
 * broken or refused. Many claims take effect on the client before the server has answered, so the
 * tests hold answers or popups back and look at the state in between. They compare three things:
 * the lines and gains of the recorder, the local economy data, and the wallet or requests of the
 * server. Some claims get their answer from a function in the test instead of the server, which
 * allows any result to be tried.
 */
#include "Account/UserProfileDouble.h"
#include "EconomyTest.h"
#include "JsonHelper.h"
#include "LogLines.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Economy.h"

using namespace testing;

namespace OlvexApp {

namespace {

class RewardClaimTest : public EconomyTest
{
protected:
    RewardClaimTest()
    {
        // `m_Life`, which is handed over with the handler, is declared after `Claimed` and so
        // destroyed before the list that the handler writes to.
        const auto note = [this](const RewardClaimedEvent& event) { Claimed.push_back(event); };
        EventHub<RewardClaimedEvent>::Subscribe({&m_Life, note});
    }

    static std::shared_ptr<RewardDTO> Reward(ERewardType type, int amount = 1,
                                             const QByteArray& payload = "{}")
    {
        return std::make_shared<RewardDTO>(
            RewardDTO{.Id = 1, .Type = type, .Amount = amount, .Payload = RawJson(payload)});
    }

    /// Makes the same record as the popup does for an item of a page.
    static std::shared_ptr<RewardDTO> RewardOf(const RewardsPageDTO::RewardItem& item)
    {
        return std::make_shared<RewardDTO>(
            RewardDTO{.Id = item.Id, .Type = item.Type, .Amount = item.Amount, .Payload = item.Payload});
    }

    // Returns the road's own object and not a copy, so a later change of its status shows. The
    // road must have a gold reward, as the result of the search isn't checked.
    static std::shared_ptr<RewardDTO> GoldOn(const IRoadDTO& road)
    {
        return *std::ranges::find(road.Rewards, ERewardType::Gold, &RewardDTO::Type);
    }

    std::vector<RewardClaimedEvent> Claimed;

private:
    QObject m_Life;
};

}

TEST_F(RewardClaimTest, PaysWhatThePlayerWasShown)
{
    const auto item = [](ERewardType type, int amount, const QByteArray& payload = "{}") {
        const auto made = std::make_shared<RewardsPageDTO::RewardItem>();
        made->Type = type;
        made->Amount = amount;
        made->Payload = RawJson(payload);
        return made;
    };
    RewardsPageDTO gift;
    gift.Items = {item(ERewardType::Gold, 50),     item(ERewardType::Gem, 7),
                  item(ERewardType::TokenA, 5),    item(ERewardType::TokenB, 5),
                  item(ERewardType::Instant, 240), item(ERewardType::CardPack, 1, R"({"cardSetId": "1"})")};
    // A pack full of cards that the player owns brings refunds instead of new cards, so its whole
    // value shows up in the wallet.
    const int owned = UserProfile::Current()->Library().front()->Id;
    Give({.RewardPages = {gift}, .NextCards = {owned, owned, owned}});
    // The player has one page from the start, so the gift is the second.
    WaitUntil([] { return Economy().RewardsPages.size() == 2; });
    const auto page = Economy().RewardsPages.back();

    // The claims are only stored here. Each must start after the wallet has been read for it, or
    // its gain would already be included.
    std::vector<std::function<Task<>()>> claims;
    for (const auto& given : page->Items)
        claims.push_back([=] { return Economy().ClaimRewardsPageReward(page, RewardOf(*given), {}); });
    claims.push_back(
        [] { return Economy().ClaimRoadReward(ERoadType::Level, GoldOn(*Economy().LevelRoad), {}); });
    // These claims return no task, so the wrapper returns a finished one to give all entries the
    // same type.
    for (const int slot : {0, 1})
        claims.push_back([=] {
            Economy().ClaimDailyReward(Economy().DailyRewards->Offers[slot]);
            return Task<>();
        });
    claims.push_back([] {
        Economy().ClaimIdleReward({});
        return Task<>();
    });
    for (const auto& claim : claims) {
        ClaimRecorder.Seen.clear();
        ClaimRecorder.Gains = {};
        // Adds what the player was shown to the server's old wallet and expects the server's new
        // one. If 50 gold is shown on top of 200, the server must have 250.
        WalletDTO wallet = *ResultOf(RestAPI::Economy::Wallet());
        ResultOf(claim());
        wallet.Gem += ClaimRecorder.Gains[EResourceType::Gem];
        wallet.Gold += ClaimRecorder.Gains[EResourceType::Gold];
        *wallet.TokenA += ClaimRecorder.Gains[EResourceType::TokenA];
        ASSERT_FALSE(wallet.TokenB) << "The token is locked.";
        EXPECT_EQ(*ResultOf(RestAPI::Economy::Wallet()), wallet) << qPrintable(ClaimRecorder.Seen.join(", "));
    }
    EXPECT_TRUE(page->IsConsumed);
    // Six items and one road reward make seven events. The daily and idle claims publish none.
    EXPECT_EQ(Claimed.size(), page->Items.size() + 1);
}

TEST_F(RewardClaimTest, StaysClaimedWhateverOlderAnswersSay)
{
    Give({.Scores = {{ERoadType::Trophy, 30}}});
    const auto reward = GoldOn(*ResultOf(Economy().FetchTrophyRoad()));
    const auto slot = Economy().DailyRewards->Offers[0];
    EXPECT_EQ(reward->Status, ERewardStatus::Claimable);
    EXPECT_EQ(slot->Status, ERewardStatus::Claimable);

    // The delay makes both answers arrive after the claims, although they were requested before.
    for (const char* path : {"/api/v1/roads/trophy", "/api/v1/dailyrewards/info"})
        Server.Plan({.Path = path, .DelayMilliseconds = 50});
    const auto road = Economy().FetchTrophyRoad();
    const auto daily = Economy().FetchDailyRewards();
    ResultOf(Economy().ClaimRoadReward(ERoadType::Trophy, reward, {}));
    Economy().ClaimDailyReward(slot);
    // The mark is set at once, without waiting for the server.
    EXPECT_EQ(reward->Status, ERewardStatus::Claimed);
    EXPECT_EQ(slot->Status, ERewardStatus::Claimed);

    // These answers were requested when the rewards were still open, and must not open them again.
    EXPECT_EQ(GoldOn(*ResultOf(road))->Status, ERewardStatus::Claimed);
    EXPECT_EQ(ResultOf(daily)->Offers[0]->Status, ERewardStatus::Claimed);
    // The server has processed the claims by now.
    EXPECT_EQ(GoldOn(*ResultOf(Economy().FetchTrophyRoad()))->Status, ERewardStatus::Claimed);
    EXPECT_EQ(ResultOf(Economy().FetchDailyRewards())->Offers[0]->Status, ERewardStatus::Claimed);
}

TEST_F(RewardClaimTest, StaysClaimedWhenOlderNewsComeInTheBackground)
{
    Give({.Scores = {{ERoadType::Trophy, 30}}});
    const auto reward = GoldOn(*ResultOf(Economy().FetchTrophyRoad()));
    // Serialized before the claim, so it still lists the reward as claimable. It is used below as
    // the outdated answer.
    const QString old = JsonHelper::Serialize(Economy().TrophyRoad);
    const auto fetchNews = [&] {
        Server.Plan({.Path = "/api/v1/roads/trophy", .DelayMilliseconds = 300, .Body = old});
        return RestAPI::FetchInBackground([] { return Economy().FetchTrophyRoad(); });
    };
    // One fetch starts before the claim and the other while it is under way, since either could
    // bring back the old status.
    const auto before = fetchNews();
    const auto claim = Economy().ClaimRoadReward(ERoadType::Trophy, reward, {});
    const auto meanwhile = fetchNews();
    ResultOf(claim);
    // Comes after the answer to the claim.
    ResultOf(RestAPI::Economy::Wallet());
    for (const auto& news : {before, meanwhile}) {
        // Outdated news must end in an exception and leave the current road as it is.
        FailureOf<Exception>(news);
        EXPECT_EQ(GoldOn(*Economy().TrophyRoad)->Status, ERewardStatus::Claimed);
    }
}

TEST_F(RewardClaimTest, IsOverWhateverTheAnswerLooksLike)
{
    // The answer isn't valid JSON, but the claims must still come to an end.
    for (const char* path : {"/api/v1/idlerewards/claim", "/api/v1/dailyrewards/claim"})
        Server.Plan({.Path = path, .Body = "thanks"});
    Economy().ClaimIdleReward({});
    Economy().ClaimDailyReward(Economy().DailyRewards->Offers[0]);
    // With a planned answer, the server hasn't paid.
    EXPECT_THAT(ResultOf(Economy().FetchIdleReward())->ClaimableAmount, Not(IsEmpty()));
    // The local mark covers a claim only while it is under way. After that, the server's word
    // counts again, even if it says that the reward is still open.
    EXPECT_EQ(ResultOf(Economy().FetchDailyRewards())->Offers[0]->Status, ERewardStatus::Claimable);
}

TEST_F(RewardClaimTest, PaysTheIdleIncomeOnce)
{
    const QString path = "/api/v1/idlerewards/claim";
    // Requested before the claim and answered after it, so this answer could offer the same income
    // a second time.
    Server.Plan({.Path = "/api/v1/idlerewards/info", .DelayMilliseconds = 50});
    const auto older = Economy().FetchIdleReward();
    Economy().ClaimIdleReward({});
    EXPECT_GT(ClaimRecorder.Gains[EResourceType::Gold], 0);
    // Nothing is left to claim, so this call must neither show a gain nor send a request. The same
    // goes for the third one, after the older answer has come.
    Economy().ClaimIdleReward({});
    EXPECT_THAT(ResultOf(older)->ClaimableAmount, IsEmpty());
    Economy().ClaimIdleReward({});

    const auto next = ResultOf(Economy().FetchIdleReward());
    EXPECT_EQ(Server.Requests(path).size(), 1u);
    EXPECT_EQ(ClaimRecorder.Seen.size(), 1);
    ASSERT_TRUE(next->ClaimableAmount.contains(EResourceType::Gold));
    // Income starts again from zero after a claim, so hardly any can have gathered by now.
    EXPECT_LT(next->ClaimableAmount[EResourceType::Gold], 1);
}

TEST_F(RewardClaimTest, CelebratesTheLevelThatACardBrings)
{
    const auto page = Economy().RewardsPages.at(0);
    const auto card = RewardOf(*page->Items.back());
    ASSERT_EQ(card->Type, ERewardType::SingleCard);
    // Brings the player close enough to level 2 for a single new card to reach it.
    Give({.Scores = {{ERoadType::Level, 100}}});
    ResultOf(Economy().FetchLevelRoad());
    Server.Plan({.Path = "/api/v1/roads/level", .DelayMilliseconds = 50});
    ResultOf(Economy().ClaimRewardsPageReward(page, card, {}));
    // The level comes before the last gain, although the road that reports it is delayed. That
    // gain is "paid" and names no amounts.
    EXPECT_THAT(ClaimRecorder.Seen, ElementsAre("a gain is coming", "new card 96", "deck-builder marks 96",
                                                "level 2", "paid gain"));
    EXPECT_FALSE(page->IsConsumed);
    ASSERT_EQ(Claimed.size(), 1u);
    // The reward comes from a page, so the event names no road.
    EXPECT_EQ(Claimed[0].Road, ERoadType::Invalid);
    EXPECT_TRUE(Claimed[0].NewCards);

    // For the same card again, the server pays instead.
    ClaimRecorder.Seen.clear();
    // Forgets the earlier requests, so that `Calls` lists only those of the second claim.
    Server.Reset();
    const auto answer = []() -> Task<QString> { co_return {}; };
    ResultOf(Economy().ClaimReward(card, {}, answer));
    EXPECT_THAT(ClaimRecorder.Seen, ElementsAre("a gain is coming", "card 96", "gain"));
    EXPECT_THAT(Calls(), ElementsAre("economy/wallet"));
}

TEST_F(RewardClaimTest, GivesANewCardThatBringsNoExperience)
{
    const auto page = Economy().RewardsPages.at(0);
    const auto card = RewardOf(*page->Items.back());
    ASSERT_EQ(card->Type, ERewardType::SingleCard);
    // Without this fallback the card brings no experience, but it must still join the library.
    Economy().Settings->ExperienceFallback = {};
    const std::size_t before = UserProfile::Current()->Library().size();
    ResultOf(Economy().ClaimRewardsPageReward(page, card, {}));
    EXPECT_EQ(UserProfile::Current()->Library().size(), before + 1);
}

TEST_F(RewardClaimTest, ShowsWhatAPackHasBrought)
{
    const struct
    {
        const char* Result;
        QStringList Seen;
        std::vector<std::string> Calls;
    } cases[]{
        {R"({"refundedGold": 40, "refundedToken": 2, "tokenType": 3, "cards": [{"cardId": 7, "refunded": true}]})",
         {"a gain is coming", "pack 2", "gain Gold 40 TokenA 2"},
         {}},
        // Not every server gives experience for new cards.
        {R"({"tokenType": 2, "cards": [{"cardId": 6}]})",
         {"a gain is coming", "pack 2", "deck-builder marks 6", "gain Gold 0"},
         {"digitalcards/user-owned", "cardset/info", "roads/level"}},
        {R"({"refundedGold": 40, "refundedToken": 2, "tokenType": 2, "experience": 10,
             "cards": [{"cardId": 5}, {"cardId": 7, "refunded": true}, {"cardId": 9}]})",
         {"a gain is coming", "pack 2", "deck-builder marks 5", "deck-builder marks 9", "gain Gold 42"},
         {"digitalcards/user-owned", "cardset/info", "roads/level"}},
    };
    // `calls` also tells whether new cards are expected: only they make the client fetch library,
    // packs and level again. In the last case the 2 refunded tokens are shown as gold, which makes
    // 40 + 2 = 42, while the first case shows them as TokenA.
    for (const auto& [result, seen, calls] : cases) {
        ClaimRecorder.Seen.clear();
        Server.Reset();
        // Starts with the opposite of the expected value, so the check fails if `note` is never
        // called.
        bool hasNewCards = calls.empty();
        // A coroutine lambda reads its captures from the lambda object, so it needs a name that
        // lives until the claim has ended.
        const auto answer = [&result = result]() -> Task<QString> { co_return result; };
        const auto note = [&](bool newCards) { hasNewCards = newCards; };
        ResultOf(Economy().ClaimReward(Reward(ERewardType::CardPack, 1, R"({"cardSetId": "2"})"), {}, answer,
                                       note));
        EXPECT_EQ(ClaimRecorder.Seen, seen);
        EXPECT_EQ(Calls(), calls);
        EXPECT_EQ(hasNewCards, !calls.empty());
    }
}

TEST_F(RewardClaimTest, PaysARefundOnceThoughANewLevelComesMeanwhile)
{
    const int owned = UserProfile::Current()->Library().front()->Id;
    Give({.Scores = {{ERoadType::Level, 100}}, .NextCards = {owned, owned, owned}});
    ResultOf(Economy().FetchLevelRoad());
    const TaskSource<> popup;
    // Holds the purchase at its open popup while another claim raises the level.
    ClaimRecorder.Closing = popup.GetTask();
    const auto purchase = Economy().BuyCardSet(Economy().CardSets.front(), false, false, {});

    // Popups from now on no longer wait. The pack's popup still does, as it has the earlier task.
    ClaimRecorder.Closing = {};
    const auto page = Economy().RewardsPages.at(0);
    ResultOf(Economy().ClaimRewardsPageReward(page, RewardOf(*page->Items.back()), {}));
    ASSERT_THAT(ClaimRecorder.Seen, Contains("level 2"));
    // The refund is in the wallet by now, though its popup is still open. So it must later be
    // shown as already paid and not be added again.
    EXPECT_EQ(*Economy().Wallet, *ResultOf(RestAPI::Economy::Wallet()));

    popup.SetResult();
    ResultOf(purchase);
    EXPECT_GT(ClaimRecorder.Gains[EResourceType::Gold], 0);
    EXPECT_THAT(ClaimRecorder.Seen.back().toStdString(), StartsWith("paid gain Gold"));
}

TEST_F(RewardClaimTest, GoesOnWhenItsPopupIsClearedAway)
{
    const auto slot = Economy().DailyRewards->Offers[1];
    TaskSource<> popup;
    ClaimRecorder.Closing = popup.GetTask();
    Economy().ClaimDailyReward(slot);
    EXPECT_THAT(ClaimRecorder.Seen, ElementsAre("income of 60 minutes"));
    // The claim isn't sent before the popup has closed.
    EXPECT_EQ(ResultOf(Economy().FetchDailyRewards())->Offers[1]->Status, ERewardStatus::Claimed);

    // A cancelled popup counts as closed: the gain is shown and the claim is sent.
    popup.Cancel();
    EXPECT_GT(ClaimRecorder.Gains[EResourceType::Gold], 0);
    ResultOf(Economy().FetchDailyRewards());
    EXPECT_EQ(Server.Requests("/api/v1/dailyrewards/claim").size(), 1u);
}

TEST_F(RewardClaimTest, EndsWithTheLogin)
{
    const auto player = UserProfile::Current();
    // Shares ownership, so the old economy can still be called after the logout.
    const auto economy = player->Economy;
    TaskSource<> popup;
    ClaimRecorder.Closing = popup.GetTask();
    economy->ClaimDailyReward(economy->DailyRewards->Offers[1]);
    player->Logout(ELogoutFlags::None);
    Login();
    Rest();
    Server.Reset();

    // Only now does the popup of the old login close. Its claim must not go on for the player who
    // has signed in since.
    popup.SetResult();
    // A screen that is still open may claim rewards of the old login.
    economy->ClaimDailyReward(economy->DailyRewards->Offers[0]);
    economy->ClaimIdleReward({});
    const auto claim = economy->ClaimRoadReward(ERoadType::Level, GoldOn(*economy->LevelRoad), {});
    // Fails at once, without a request to wait for.
    EXPECT_TRUE(claim.IsFailed());
    // Sends one request of its own. A claim that had slipped through before would stand next to it
    // in the list.
    ResultOf(Economy().ResetWallet());
    EXPECT_THAT(Calls(), ElementsAre("economy/wallet"));
    EXPECT_THAT(ClaimRecorder.Seen, ElementsAre("income of 60 minutes"));
    EXPECT_EQ(Economy().DailyRewards->Offers[1]->Status, ERewardStatus::Claimable);
}

TEST_F(RewardClaimTest, PaysThePlayerAndNotTheCopyOfAScenario)
{
    const auto player = UserProfile::Current();
    const int gold = player->Economy->Wallet->Gold;
    TaskSource<> popup;
    ClaimRecorder.Closing = popup.GetTask();
    Economy().ClaimDailyReward(Economy().DailyRewards->Offers[1]);
    // Constructing the double makes it the current profile, so `Economy()` means the copy from
    // here on, while the open claim belongs to `player`.
    UserProfile::UserProfileDouble scenario(player, std::make_shared<BattleMakerChannel>(),
                                            std::make_shared<BattleRunnerChannel>(""));
    ASSERT_NE(UserProfile::Current(), player);
    EXPECT_EQ(ResultOf(Economy().FetchDailyRewards())->Offers[1]->Status, ERewardStatus::Claimed);
    popup.Cancel();
    // The real player is paid after the popup ends. Neither the recorder nor the copy's wallet may
    // show any of it.
    WaitUntil([&] { return player->Economy->Wallet->Gold > gold; });
    EXPECT_THAT(ClaimRecorder.Gains, IsEmpty());
    EXPECT_EQ(Economy().Wallet->Gold, gold);
}

TEST_F(RewardClaimTest, AnnouncesAShowScoreWhenTheServerHasPaidIt)
{
    std::vector<EOlvexShowEventType> scores;
    QObject life;
    EventHub<OlvexShowScoreUpdatedEvent>::Subscribe(
        {&life, [&](const OlvexShowScoreUpdatedEvent& event) { scores.push_back(event.EventType); }});
    int claimed = 0;
    // Adds one only if no new cards are reported, so the total also checks the argument.
    const auto count = [&](bool newCards) { claimed += !newCards; };
    for (const int type : {14, 15, 16, 17}) {
        const TaskSource<QString> answer;
        const auto request = [=] { return answer.GetTask(); };
        const auto claim = Economy().ClaimReward(Reward(ERewardType(type)), {}, request, count);
        // The answer is still held back, so this round must not have announced anything yet. In
        // the third round, both sides are 2.
        EXPECT_EQ(int(scores.size()), claimed);
        answer.SetResult(QString());
        EXPECT_TRUE(claim.IsDone());
    }
    EXPECT_THAT(scores,
                ElementsAre(EOlvexShowEventType::Weekly, EOlvexShowEventType::Seasonal,
                            EOlvexShowEventType::WorldCupWeekly, EOlvexShowEventType::WorldCupSeasonal));
    EXPECT_EQ(claimed, 4);

    // The `co_return` makes this a coroutine, so the exception ends up in the task instead of
    // leaving the call.
    const auto refuse = []() -> Task<QString> {
        throw Exception("refused");
        co_return {};
    };
    EXPECT_TRUE(Economy().ClaimReward(Reward(ERewardType(14)), {}, refuse, count).IsFailed());
    EXPECT_EQ(scores.size(), 4u);
    EXPECT_EQ(claimed, 4);

    // A newer server may send rewards of unknown types.
    const LogLines log;
    const auto unknown = Reward(ERewardType(99));
    // The same request makes a known type fail. Here the claim succeeds, so an unknown type is
    // marked as claimed without depending on it.
    ResultOf(Economy().ClaimReward(unknown, {}, refuse, count));
    EXPECT_THAT(log.Get(), ElementsAre("[UserEconomy] ClaimReward: reward type is not supported: 99."));
    EXPECT_EQ(unknown->Status, ERewardStatus::Claimed);
    EXPECT_EQ(claimed, 5);
}

}
