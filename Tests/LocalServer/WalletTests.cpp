/*
 * Claims or buys what pages, roads, daily offers, idle income and packs hold out, and compares the
 * wallet with one reckoned from the amounts announced beforehand. The constructor makes the player
 * rich and copies the first wallet into Counted. From then on, a test counts what it expects,
 * makes the call, and has the wallets compared. Amounts and rates must be read before the claim
 * that uses them, as it may change them. Counted runs through a whole test, so one wrong amount
 * also fails the comparisons after it.
 */
#include "EconomyTest.h"

#include "Economy/CardPacks.h"
#include "Economy/DailyCycle.h"
#include "Economy/Rewards.h"
#include "Economy/Roads.h"

using namespace LocalServer;
using namespace OlvexApp;

namespace {

struct Progress
{
    // Becomes the last part of the test's name, so it has to be unique and may hold only letters,
    // digits and underscores.
    const char* Name;
    OrderedMap<ERoadType, int> Scores;
};

// GoogleTest finds this function by the type of its argument, so it must stay in the namespace of
// Progress. Without it, parameters would be printed as raw bytes.
void PrintTo(const Progress& progress, std::ostream* stream) { *stream << progress.Name; }

/// Counts every gain and payment as a client does. The server must come to the same: a difference of one gold
/// opens a dialog.
class WalletTests : public EconomyTest, public testing::WithParamInterface<Progress>
{
protected:
    WalletTests()
    {
        Gift riches{.Scores = GetParam().Scores};
        for (const EResourceType resource : AllResources) riches.Resources[resource] = 50'000;
        Give(riches);
        // Starts from what the server really holds after the gift, because a locked token has no
        // amount, whatever was given.
        Counted = Get<WalletDTO>("economy/wallet");
    }

    void Count(EResourceType resource, int amount)
    {
        // Gains of a locked token are dropped and not saved up: 50,000 and 7 make 50,007, but no
        // value and 7 remain no value.
        const auto add = [amount](std::optional<int>& token) {
            if (token) *token += amount;
        };
        if (resource == EResourceType::Gem) Counted.Gem += amount;
        if (resource == EResourceType::Gold) Counted.Gold += amount;
        if (resource == EResourceType::TokenA) add(Counted.TokenA);
        if (resource == EResourceType::TokenB) add(Counted.TokenB);
        if (resource == EResourceType::TokenC) add(Counted.TokenC);
    }

    void CountInstant(int minutes)
    {
        const auto rates = Get<IdleRewardDTO>("idlerewards/info").Rates;
        // Adds both rates and multiplies before cutting off the fraction, once per resource. With
        // rates of 0.5 and 0.25, 7 minutes give 5.25 and so 5; cutting each part separately would
        // give 3 + 1 = 4. Every resource in ArenaRate needs an entry in VipRate.
        for (const auto& [resource, arenaRate] : rates.ArenaRate)
            Count(resource, static_cast<int>(minutes * (arenaRate + *rates.VipRate.Find(resource))));
    }

    void CountRefunds(const CardPacksClaimDTO& opening)
    {
        Count(EResourceType::Gold, opening.RefundedGold);
        Count(opening.TokenType, opening.RefundedToken);
    }

    /// Claims a reward of a road or a page.
    void Claim(const QString& path, const QByteArray& body, ERewardType type, int amount)
    {
        // The player has the first and the last, and the third comes for the second time.
        if (type == ERewardType::CardPack) Give({.NextCards = {StarterCard, NewCard, NewCard, StarterCard}});
        if (type == ERewardType::Instant) CountInstant(amount);
        // The cast needs both enums to list the resources in the same order, and ERewardType to
        // have them first, up to TokenC. Later types don't add their amount to the wallet
        // directly.
        if (type <= ERewardType::TokenC) Count(static_cast<EResourceType>(type), amount);
        const auto opening = Post<std::optional<CardPacksClaimDTO>>(path, body);
        EXPECT_EQ(opening.has_value(), type == ERewardType::CardPack);
        // Refunds depend on the cards drawn, so they can be counted only from the answer.
        if (opening) CountRefunds(*opening);
        ExpectTheCounted(path + ' ' + EnumName(type));
    }

    void ExpectTheCounted(const QString& cause)
    {
        // Comparing the whole text covers every field at once, and tells a locked token from one
        // with an amount of 0.
        EXPECT_EQ(QString(Send("GET", "economy/wallet").Body), JsonHelper::Serialize(Counted))
            << qPrintable(cause);
    }

    // Refunds depend on which cards the player owns, so this must be a card that new accounts
    // have, and NewCard one that they lack.
    static constexpr int StarterCard = 75;
    static constexpr int NewCard = 2;

    WalletDTO Counted;
};

}

// The first progress has no Level score, so it also covers gains in tokens that are still locked.
INSTANTIATE_TEST_SUITE_P(
    , WalletTests,
    testing::Values(Progress{"WithLockedTokens", {{ERoadType::Trophy, 700}, {ERoadType::Vip, 130}}},
                    Progress{"WithAllTokens",
                             {{ERoadType::Trophy, 1800}, {ERoadType::Level, 1000}, {ERoadType::Vip, 370}}}),
    [](const auto& info) { return info.param.Name; });

TEST_P(WalletTests, GetsWhatPagesPromise)
{
    RewardsPageDTO page;
    const auto add = [&](ERewardType type, int amount, int item = 0) {
        page.Items.push_back(std::make_shared<RewardsPageDTO::RewardItem>());
        page.Items.back()->Type = type;
        page.Items.back()->Amount = amount;
        page.Items.back()->Payload = PayloadOf(type, item);
    };
    for (const ERewardType resource :
         {ERewardType::Gem, ERewardType::Gold, ERewardType::TokenA, ERewardType::TokenB, ERewardType::TokenC})
        add(resource, 7);
    // The amount of an Instant reward is a number of minutes, which CountInstant turns into
    // resources.
    add(ERewardType::Instant, 60);
    add(ERewardType::Instant, 480);
    add(ERewardType::SingleCard, 1, StarterCard);
    add(ERewardType::SingleCard, 1, NewCard);
    add(ERewardType::CardPack, 1, 1);
    add(ERewardType::CardPack, 1, 9);
    Give({.RewardPages = {page}});

    // Reads the page back, since the claims need the ids that it has on the server. The page given
    // last is the last in the list.
    const auto granted = Get<std::vector<RewardsPageDTO>>("RewardPages/info").back();
    for (const auto& item : granted.Items) {
        // A card that the player owns already is paid out in gold, while a new one leaves the
        // wallet alone.
        if (item->Type == ERewardType::SingleCard && ItemIn(item->Payload, item->Type) == StarterCard)
            Count(EResourceType::Gold, Numbers().ForOwnedCard);
        const ClaimRewardPageItemDTO claim{granted.Id, item->Id};
        Claim("RewardPages/claim", JsonHelper::SerializeUTF8(claim), item->Type, item->Amount);
    }
    // A page disappears once all its items are claimed, and the one that was there before remains.
    EXPECT_EQ(Get<std::vector<RewardsPageDTO>>("RewardPages/info").size(), 1u);
}

TEST_P(WalletTests, GetsWhatRoadsPromise)
{
    struct Road
    {
        ERoadType Type;
        const char* Path;
    };
    for (const auto [type, path] :
         {Road{ERoadType::Trophy, "roads/trophy"}, Road{ERoadType::Level, "roads/level"},
          Road{ERoadType::Vip, "roads/vip"}}) {
        const auto rewards = [&, path = path] { return Get<RoadDTO<LevelDTO>>(path).Rewards; };
        // The list is read once, before the first claim. The check below reads it anew, so it
        // would also find a reward that a claim has opened meanwhile.
        for (const auto& reward : rewards())
            if (reward->Status == ERewardStatus::Claimable)
                Claim("roads/claim-reward", JsonHelper::SerializeUTF8(RoadRewardClaim{type, reward->Id}),
                      reward->Type, reward->Amount);
        EXPECT_TRUE(std::ranges::none_of(
            rewards(), [](const auto& reward) { return reward->Status == ERewardStatus::Claimable; }));
    }
}

TEST_P(WalletTests, GetsAndPaysWhatTheDaySays)
{
    const auto claimable = [&] {
        auto offers = Get<DailyRewardsDTO>("dailyrewards/info").Offers;
        std::erase_if(offers, [](const auto& offer) { return offer->Status != ERewardStatus::Claimable; });
        return offers;
    };
    const auto offers = claimable();
    EXPECT_GE(offers.size(), 3u);
    // Without a VIP amount, the test would pass but not cover that part of the offers.
    EXPECT_GT(offers.front()->VipAmount, 0);
    for (const auto& offer : offers) {
        // The price is taken off in the same step as the gain is added, since the wallet is
        // compared only after both.
        Count(offer->PaymentType, -offer->Price);
        if (offer->Type == ERewardType::Instant)
            CountInstant(offer->TotalAmount());
        else
            Count(static_cast<EResourceType>(offer->Type), offer->TotalAmount());
        Post<ClaimDailyRewardOfferResponse>("dailyrewards/claim",
                                            JsonHelper::SerializeUTF8(DailyRewardClaim{offer->Id}));
        ExpectTheCounted(EnumName(offer->Type));
    }
    EXPECT_TRUE(claimable().empty());
}

TEST_P(WalletTests, GetsTheIdleIncomeInWholeAmounts)
{
    Served.Clock.Move(std::chrono::minutes(37));
    const auto idle = Get<IdleRewardDTO>("idlerewards/info");
    for (const auto& [resource, amount] : idle.ClaimableAmount) Count(resource, static_cast<int>(amount));
    // Sends back the ticks from the info answer, so the claim refers to the same span as the
    // amounts just counted.
    Post<ClaimedIdleRewardDTO>("idlerewards/claim",
                               JsonHelper::SerializeUTF8(IdleRewardClaim{idle.ElapsedTicks()}));
    ExpectTheCounted("idle income");
}

TEST_P(WalletTests, PaysForPacks)
{
    for (const CardSetDTO& pack : Get<std::vector<CardSetDTO>>("cardset/info")) {
        // Buying a locked pack would be refused, and Post expects an answer it can read.
        if (!pack.IsUnlocked) continue;
        const auto purchase = [&](bool byGem, bool multiple) {
            // Plans cards that the player owns, so that the refunds are part of the reckoning.
            Give({.NextCards = {StarterCard, StarterCard}});
            CountRefunds(Post<CardPacksClaimDTO>(
                "cardset/purchase", JsonHelper::SerializeUTF8(PackPurchase{pack.Id, byGem, multiple})));
            ExpectTheCounted(QStringLiteral("pack %1").arg(pack.Id));
        };
        // Prices are counted before purchase is called, because it compares the wallets itself.
        // Gems replace both the gold and the tokens of the price.
        Count(EResourceType::Gold, -pack.GoldCost);
        Count(pack.TokenType, -pack.TokenCost);
        purchase(false, false);
        Count(EResourceType::Gem, -pack.GemCost);
        purchase(true, false);
        // Buy is the number of packs paid for: at 10 gems each and a Buy of 9, the price would be
        // 90.
        Count(EResourceType::Gem, -pack.GemCost * pack.GemCostMultiple.Buy);
        purchase(true, true);
    }
}
