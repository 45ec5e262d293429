/*
 * Checks what comes out of card packs and what it does to a player's economy. The tests open or
 * buy packs on the fixture's own economy and then compare the cards, the library, the wallet and
 * the experience. Expected amounts are worked out from the same tables that the shop uses, so they
 * follow when prices change. Where chance matters, a test repeats the opening or fixes the seed or
 * the cards.
 */
#include "EconomyTest.h"

#include "Catalogue/Catalogue.h"
#include "Economy/CardPacks.h"
#include "Random.h"

using namespace LocalServer;
using namespace OlvexApp;
using testing::ElementsAre, testing::FieldsAre;

class CardPackTests : public EconomyTest
{
protected:
    // The card must be in the catalogue, as the result of the search is used unchecked.
    static EDigitalCardRarity RarityOf(const CardAllocationData& card)
    {
        return Catalogue::FindCard(card.CardId)->Rarity();
    }

    // A copy made anew for each test. Changes to it do not touch the economy that the game holds.
    PlayerEconomy Economy = Served.Economies.Of(Player.Id);
};

TEST_F(CardPackTests, HoldTheirOwnCardsTheRarestLast)
{
    for (const CardPack& pack : CardPacks()) {
        const CardPacksClaimDTO opening = Open(Economy, pack, 4);
        ASSERT_EQ(opening.Cards.size(), 4u * opening.CardsPerPack);
        // The cards of all four packs lie in one list, and only each pack is sorted by itself.
        // With 3 cards a pack, the runs would be 0 to 2, 3 to 5 and so on.
        for (auto card = opening.Cards.begin(); card != opening.Cards.end(); card += opening.CardsPerPack)
            EXPECT_TRUE(std::ranges::is_sorted(card, card + opening.CardsPerPack, {}, &RarityOf));
        for (const CardAllocationData& card : opening.Cards) {
            EXPECT_THAT(pack.Cards, testing::Contains(card.CardId));
            EXPECT_TRUE(Economy.Library.contains(card.CardId));
        }
    }
}

TEST_F(CardPackTests, HoldACardTwiceOnlyWhereItsRarityHasNoOther)
{
    for (const CardPack& pack : CardPacks()) {
        for (int i = 0; i < 50; ++i) {
            // Keeps repeated ids apart by rarity, so that the number of different cards can be
            // compared with the number dealt.
            std::map<EDigitalCardRarity, std::multiset<int>> dealt;
            for (const CardAllocationData& card : Open(Economy, pack).Cards)
                dealt[RarityOf(card)].insert(card.CardId);
            for (const auto& [rarity, cards] : dealt) {
                const std::set<int> different(cards.begin(), cards.end());
                // Three cards of a rarity must be three different ones if the pack has five to
                // choose from. If it has only two, two different ones are the most there can be.
                const int most = std::min<int>(cards.size(), pack.Tier.CardsOfEachPack[int(rarity)]);
                EXPECT_EQ(different.size(), most) << "in pack " << pack.Id;
            }
        }
    }
}

TEST_F(CardPackTests, ComeInGreaterNumbersForGems)
{
    Economy.Wallet.Gem = 10'000;
    // The player pays for the first number of packs and receives the second. An offer of 9 for 10
    // would cost 9 times the price and bring the cards of 10 packs.
    const auto [buy, receive] = Numbers().GemOffer;
    const CardPack& pack = CardPacks().front();
    const auto opening = Purchase(Economy, {.CardSetId = pack.Id, .PayByGem = true, .Multiple = true});
    EXPECT_EQ(opening.Cards.size(), std::size_t(receive * Numbers().CardsPerPack));
    EXPECT_EQ(Economy.Wallet.Gem, 10'000 - buy * pack.Tier.GemCost);
}

TEST_F(CardPackTests, PayBackCardsThatThePlayerHas)
{
    // A starter's basic card, a new premium one, and the same again.
    Economy.NextCards = {74, 8, 8};
    const int gold = Economy.Wallet.Gold;
    // The last entry belongs to the highest rarity, the premium card here.
    const int premiumExperience = Numbers().NewCardExperience.back();
    const CardPacksClaimDTO opening = Open(Economy, CardPacks().front());
    // The fields are the card, whether the player had it already, and the experience for a new
    // one. Card 8 is new the first time and a duplicate the second time, within one opening.
    EXPECT_THAT(opening.Cards,
                ElementsAre(FieldsAre(74, true, std::nullopt), FieldsAre(8, false, premiumExperience),
                            FieldsAre(8, true, std::nullopt)));
    EXPECT_EQ(opening.Experience, premiumExperience);
    // The shares of the basic and the premium duplicate are added before the division. Shares of
    // 10 and 40 percent at a price of 200 would pay back 100.
    const int refundPercent = Numbers().RefundPercent.front() + Numbers().RefundPercent.back();
    EXPECT_EQ(opening.RefundedGold, CardPacks().front().Tier.GoldCost * refundPercent / 100);
    EXPECT_EQ(opening.RefundedToken, CardPacks().front().Tier.TokenCost * refundPercent / 100);
    // The wallet grows by exactly the refund, so Open itself takes no price.
    EXPECT_EQ(Economy.Wallet.Gold, gold + opening.RefundedGold);
    EXPECT_EQ(Economy.Experience.Score, premiumExperience);
}

TEST_F(CardPackTests, DrawByRarityAndFavourWhatThePlayerLacks)
{
    // The same seed gives the same draws in each run, so the tolerances below cannot fail now and
    // then.
    SharedRandom().seed(1);
    const CardPack& pack = CardPacks().front();
    std::vector<int> basics;
    for (const int card : pack.Cards)
        if (Catalogue::FindCard(card)->Rarity() == EDigitalCardRarity::Basic) basics.push_back(card);
    // Leaves the player one basic card, so that all other basics of the pack are lacking.
    Economy.Library.clear();
    Economy.Library[basics.front()] = {};

    std::map<EDigitalCardRarity, double> rarities;
    std::map<int, double> firstBasics;
    constexpr int openings = 3000;
    for (int i = 0; i < openings; ++i) {
        // Each opening works on a fresh copy. Otherwise the library would fill up and nothing
        // would be lacking after a while.
        PlayerEconomy player = Economy;
        const auto cards = Open(player, pack).Cards;
        for (const CardAllocationData& card : cards)
            rarities[RarityOf(card)] += 100.0 / openings / cards.size();
        // Counts only the first card, because later ones in a pack depend on those already dealt.
        if (RarityOf(cards.front()) == EDigitalCardRarity::Basic) ++firstBasics[cards.front().CardId];
    }
    for (const EDigitalCardRarity rarity : AllRarities)
        EXPECT_NEAR(rarities[rarity], pack.Tier.SelectionRates[int(rarity)], 2);
    // A card that the player lacks should come three times as often as the one owned; ratios from
    // 2.4 to 3.6 pass.
    for (const int lacked : std::span(basics).subspan(1))
        EXPECT_NEAR(firstBasics[lacked] / firstBasics[basics.front()], 3, 0.6);
}
