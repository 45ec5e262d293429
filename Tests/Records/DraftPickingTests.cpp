/*
 * Checks how a draft offers cards and buckets and how the picks reach the deck. Offer writes
 * option groups into the deck; TakeCard or TakeBucket moves one option into the deck's cards and
 * ends the offer, so the next pick needs a new Offer. Random numbers come from the fixture's Next,
 * which hands out the planned Numbers and records the requested ranges in Asked, so draws can be
 * predicted. Picking builds a new DraftPicking on each call, and what lasts between steps is kept
 * in Deck.
 */
#include "Events/DraftPicking.h"

#include <gmock/gmock.h>

#include <deque>

using namespace testing;

namespace OlvexApp {

namespace {

/// Twenty cards for each attribute: 100 to 119 with `Control`, 200 to 219 with `Speed`, and so on.
class DraftPickingTest : public Test
{
protected:
    DraftPickingTest()
    {
        for (const int attribute : {1, 2, 4, 8, 16})
            for (int i = 0; i < 20; ++i) Add(Hundred(attribute) + i, EPersonalAttrib(attribute));
    }

    // Each attribute is a single bit, and its position picks the hundred: 1 gives 100, and 8, with
    // three trailing zeros, gives 400.
    static int Hundred(int attribute) { return 100 * (1 + std::countr_zero(unsigned(attribute))); }

    void Add(int id, EPersonalAttrib attribute, EDigitalCardRarity rarity = EDigitalCardRarity::Basic)
    {
        // RarityInternal is one above the enum's value, which makes it match the keys of
        // RarityCardChances.
        Cards[id] = std::make_shared<DigitalCard>(
            DigitalCard{.Id = id, .RarityInternal = int(rarity) + 1, .PersonalAttribute = attribute});
    }

    std::shared_ptr<DraftBucket> AddBucket(std::vector<int> cards,
                                           std::optional<EPersonalAttrib> attribute = {})
    {
        // The event and the caller share this bucket, so a change through the returned pointer,
        // such as a Chance of 0, reaches the event.
        const auto bucket = Event.Buckets.emplace_back(std::make_shared<DraftBucket>());
        // Taken after the bucket was added, so ids start at 1.
        bucket->Id = int(Event.Buckets.size());
        bucket->Cards = std::move(cards);
        bucket->Chance = 1;
        bucket->IsPersonalAttribute = attribute.has_value();
        if (attribute) bucket->AvailablePersonalAttributes = {*attribute};
        return bucket;
    }

    /// Takes the next planned number, or else the lowest one.
    int Next(int from, int to)
    {
        Asked.emplace_back(from, to);
        if (Numbers.empty()) return from;
        const int number = Numbers.front();
        Numbers.pop_front();
        return number;
    }

    DraftPicking Picking()
    {
        return DraftPicking(Event, Cards, Packs, Deck, [this](int from, int to) { return Next(from, to); });
    }

    std::vector<int> OfferedBuckets()
    {
        Picking().Offer();
        std::vector<int> ids;
        for (const auto& group : Deck.OptionGroups) ids.push_back(group.Bucket->Id);
        return ids;
    }

    DraftEvent Event;
    DigitalCard::Catalogue Cards;
    DraftPicking::Packs Packs;
    DraftingDeck Deck;
    std::deque<int> Numbers;
    std::vector<std::pair<int, int>> Asked;
};

}

TEST_F(DraftPickingTest, OffersPremiumCardsThatSuitTheShowCards)
{
    Event.OlvexShowCards = {200, 800};
    Event.PremiumCards = {100, 101, 102, 201, 103, 202, 104, 105, 203, 106, 107, 108};
    Add(800, EPersonalAttrib::Speed);
    Deck.Cards.OlvexShowCardIds = {200, 800};
    Numbers = {7, 7, 3};
    EXPECT_TRUE(Picking().Offer());
    // Only 201, 202 and 203 share Speed with the show cards. In list order they draw 7, 7 and 3
    // and are offered lowest first, a tie keeping the list's order.
    EXPECT_THAT(Deck.OptionGroups.at(0).Options, ElementsAre(203, 201, 202));
    EXPECT_THAT(Asked, ElementsAre(Pair(0, 120), Pair(0, 120), Pair(0, 120)));
    EXPECT_FALSE(Picking().Offer()) << "What is offered stays.";

    EXPECT_FALSE(DraftPicking::TakeCard(Deck, 100));
    EXPECT_TRUE(DraftPicking::TakeCard(Deck, 201));
    EXPECT_FALSE(DraftPicking::TakeCard(Deck, 202)) << "A second tap.";
    EXPECT_THAT(Deck.Cards.PremiumCardIds, ElementsAre(201));
    // Only two cards with an attribute of the deck are left, so all cards may be offered.
    Numbers = {0, 1, 2};
    Picking().Offer();
    EXPECT_THAT(Deck.OptionGroups.at(0).Options, Not(Contains(201)));
    // As the first card in the list, 100 gets the planned 0, and no draw can be lower.
    EXPECT_THAT(Deck.OptionGroups.at(0).Options, Contains(100));
}

TEST_F(DraftPickingTest, DrawsTheCardsOfABucketByTheirWeights)
{
    Event.RarityCardChances = {{1, 10}, {2, 5}};
    Event.TierCardChances = {{1, 2}, {2, 1}};
    Add(1, {}), Add(2, {}), Add(5, {}, EDigitalCardRarity::Premium);
    Add(3, {}, EDigitalCardRarity::Advance), Add(4, {}, EDigitalCardRarity::Advance);
    const auto addPack = [&](int tier, std::initializer_list<int> cards) {
        const auto pack = Packs.emplace_back(std::make_shared<CardSetDtoExtended>());
        pack->TierId = tier;
        for (const int card : cards) pack->CardsOwnershipStatus[card] = false;
    };
    addPack(1, {1, 2});
    addPack(2, {1, 3, 4});

    Numbers = {41, 46, 1};
    std::vector<int> bucket{1, 2, 3, 4, 5};
    // A weight is the rarity's chance times the tier's, with 1 where none is known: 20, 20, 5, 5
    // and 1 for cards 1 to 5, 51 in all. The number 41 falls just past the first 40 and hits card
    // 3. Without it 46 remain, and 46 hits card 5, the last; then 1 hits card 1. Card 1 is in two
    // packs but counts only with tier 1.
    EXPECT_THAT(Picking().PickCardsFromBucket(bucket), ElementsAre(3, 5, 1));
    // The upper bound is exclusive, so it is one above the weights still in play: 51, 46 and 45.
    EXPECT_THAT(Asked, ElementsAre(Pair(1, 52), Pair(1, 47), Pair(1, 46)));
    // Picked cards are removed from the bucket passed in, so it cannot yield them again.
    EXPECT_THAT(bucket, ElementsAre(2, 4));
}

TEST_F(DraftPickingTest, OffersABucketThatSuitsTheShowCardsAndTwoPlainOnes)
{
    Deck.Cards = {.OlvexShowCardIds = {200, 201}, .PremiumCardIds = {202, 203}, .GoalKeeperCardId = 100};
    AddBucket({300, 301, 302}, EPersonalAttrib::Accuracy);
    AddBucket({204, 205, 206}, EPersonalAttrib::Speed);
    AddBucket({207, 208, 200}, EPersonalAttrib::Speed); // Two cards are left.
    AddBucket({400, 401, 402});
    AddBucket({403, 404, 405})->Chance = 0;
    AddBucket({406, 407, 408});
    // Bucket 1 lacks the Speed of the show cards, 3 has too few new cards because 200 is in the
    // deck, and 5 has a chance of 0.
    EXPECT_THAT(OfferedBuckets(), ElementsAre(2, 4, 6));
    EXPECT_FALSE(DraftPicking::TakeBucket(Deck, 1));
    EXPECT_TRUE(DraftPicking::TakeBucket(Deck, 4));
    EXPECT_FALSE(DraftPicking::TakeBucket(Deck, 6));
    EXPECT_THAT(Deck.Cards.BucketCardIds, ElementsAre(400, 401, 402));

    // With one plain bucket left, others fill the places: first those with an attribute of the deck.
    EXPECT_THAT(OfferedBuckets(), ElementsAre(2, 6, 1));
}

TEST_F(DraftPickingTest, ALastBucketIsStillABucket)
{
    Deck.Cards = {.OlvexShowCardIds = {200, 201},
                  .PremiumCardIds = {202, 203},
                  .GoalKeeperCardId = 100,
                  .BucketCardIds = {204, 205, 206}};
    AddBucket({300, 301, 302});
    EXPECT_THAT(OfferedBuckets(), ElementsAre(1));
    // An offer of single cards is also one group, so a lone bucket must not be taken for one.
    EXPECT_FALSE(DraftPicking::TakeCard(Deck, 300));
    EXPECT_TRUE(DraftPicking::TakeBucket(Deck, 1));
    // Two show cards, two premium cards, the goalkeeper and two buckets of three make 11.
    EXPECT_EQ(Deck.Cards.Count(), 11);
    EXPECT_EQ(Deck.Cards.GoalKeeperCardId, 100);
}

TEST_F(DraftPickingTest, LeavesUnknownCardsOut)
{
    Event.OlvexShowCards = {1, 200, 201, 2, 202};
    AddBucket({300, 3});
    // The fixture's ids start at 100, so 1, 2 and 3 are unknown; the others keep their order.
    DraftPicking::RemoveUnknownCards(Event, Cards);
    EXPECT_THAT(Event.OlvexShowCards, ElementsAre(200, 201, 202));
    EXPECT_THAT(Event.Buckets[0]->Cards, ElementsAre(300));
}

}
