/*
 * Builds the fixed set of card packs, describes them to players, and sells and opens them.
 * CardPacks deals the whole catalogue into packs on first use, and the other functions read that
 * list. Purchase checks the level and charges, then hands over to Open, which draws the cards,
 * adds them to the player's economy and pays refunds for those that bring no experience. The
 * numeric value of a rarity serves as the index into the tables of a tier and of Numbers(), so the
 * order of that enum matters throughout.
 */
#include "Economy/CardPacks.h"

#include "Catalogue/Catalogue.h"
#include "Economy/Rewards.h"
#include "Http/HttpAnswer.h"
#include "Random.h"

#include <numeric>
#include <ranges>
#include <span>

using namespace OlvexApp;

namespace LocalServer {

// The card must be in the catalogue, for the result of the lookup is used directly.
static int RarityOf(int card) { return int(Catalogue::FindCard(card)->Rarity()); }

static constexpr int PacksOfATier = 3;

/// Deals out all cards, so that each club has some in many packs. Newcomers begin with cards of the last
/// clubs: dealt first, they are spread most evenly. Their stars go to the last tier, for each of the first
/// packs has only one, and it should be new.
static void FillPacks(std::vector<CardPack>& packs)
{
    // The place where dealing goes on, separately for each rarity. Rarity 2 starts at 2 * 3 = 6,
    // the first pack of the third tier. The counters keep growing and are reduced by the number of
    // packs on use, so dealing wraps round to the first pack.
    std::array<std::size_t, AllRarities.size()> next{0, 0, 2 * PacksOfATier};
    for (const DigitalCard& card : Catalogue::Cards() | std::views::reverse) {
        const int rarity = RarityOf(card.Id);
        const auto isFull = [=](const CardPack& pack) {
            return std::ranges::count(pack.Cards, rarity, &RarityOf) == pack.Tier.CardsOfEachPack[rarity];
        };
        // Has to precede the search for a pack with room, which would never end if all packs were
        // full for this rarity.
        if (std::ranges::all_of(packs, isFull))
            throw Exception(QStringLiteral("The packs have no room for card %1.").arg(card.Id));
        while (isFull(packs[next[rarity] % packs.size()])) ++next[rarity];
        packs[next[rarity]++ % packs.size()].Cards.push_back(card.Id);
    }
}

const std::vector<CardPack>& CardPacks()
{
    static const std::vector<CardPack> packs = [] {
        std::vector<CardPack> all;
        int tierId = 0;
        // The loop variable has to be a reference, because each CardPack keeps a reference to its
        // tier. A copy would be gone after the round.
        for (const Tier& tier : Numbers().Tiers) {
            ++tierId;
            // Ids count through all tiers: the first tier has the packs 1 to 3, the second 4 to 6.
            // PackOf relies on this when it uses id - 1 as the index.
            for (int i = 0; i < PacksOfATier; ++i) all.push_back({int(all.size()) + 1, tierId, tier, {}});
        }
        // If this throws, the static list stays uninitialised, and the next call tries to build it
        // again.
        FillPacks(all);
        return all;
    }();
    return packs;
}

const CardPack& PackOf(int id)
{
    if (id < 1 || id > int(CardPacks().size()))
        throw HttpRefusal(400, QStringLiteral("There is no pack %1.").arg(id));
    return CardPacks()[id - 1];
}

// What players see

static std::vector<int> DemoCardsOf(const CardPack& pack)
{
    // Sorts a copy, since the pack itself is shared by all players. The three rarest cards remain,
    // with equals in the order of the pack. A pack needs at least three cards, or resize would
    // fill up with zeros.
    std::vector<int> cards = pack.Cards;
    std::ranges::stable_sort(cards, std::greater(), &RarityOf);
    cards.resize(3);
    return cards;
}

static CardSetDTO CardSetFor(const PlayerEconomy& economy, const CardPack& pack)
{
    CardSetDTO set;
    set.Id = pack.Id;
    set.TierId = pack.TierId;
    set.TokenType = pack.Tier.TokenType;
    set.GoldCost = pack.Tier.GoldCost;
    set.TokenCost = pack.Tier.TokenCost;
    set.GemCost = pack.Tier.GemCost;
    set.GemCostMultiple = Numbers().GemOffer;
    set.DemoCards = DemoCardsOf(pack);
    set.UnlockLevel = pack.Tier.UnlockLevel;
    set.CardPerPack = Numbers().CardsPerPack;
    for (const EDigitalCardRarity rarity : AllRarities) {
        const int place = int(rarity);
        set.SelectionRates[rarity] = pack.Tier.SelectionRates[place];
        // The conversion comes before the division, because dividing integers would turn each
        // percentage below 100 into 0.
        set.RefundRates[rarity] = Decimal(Numbers().RefundPercent[place]) / 100;
        set.ExperienceRates[rarity] = Numbers().NewCardExperience[place];
    }
    for (const int card : pack.Cards) set.CardsOwnershipStatus[card] = economy.Library.contains(card);
    // The same comparison as in Purchase, so that a pack shown as unlocked isn't refused for the
    // level.
    set.IsUnlocked = economy.Level() >= pack.Tier.UnlockLevel;
    return set;
}

std::vector<CardSetDTO> CardSetsFor(const PlayerEconomy& economy)
{
    std::vector<CardSetDTO> sets;
    for (const CardPack& pack : CardPacks()) sets.push_back(CardSetFor(economy, pack));
    return sets;
}

// Opening

/// A random index of `weights`, each as likely as its weight.
template <class Weights>
static int Draw(const Weights& weights)
{
    // The ticket lies between 0 and the sum of the weights minus 1, so the sum must be above 0.
    // With the weights 3, 1, 3 and ticket 3, the first weight is taken off, 0 remains, and index 1
    // is drawn. An entry with weight 0 can't be drawn.
    int ticket = SharedRandom().bounded(std::accumulate(std::begin(weights), std::end(weights), 0));
    int place = 0;
    while (ticket >= weights[place]) ticket -= weights[place++];
    return place;
}

// Draws the rarity first and then a card of it, so the number of cards of a rarity doesn't affect
// its chance. Each rarity with a rate above 0 needs a card in the pack. The list of drawn cards
// covers the whole opening: its remainder by the pack size is the part that belongs to the pack
// being filled. With 5 cards a pack and 12 drawn, those are the last 2.
static int DrawCard(const PlayerEconomy& economy, const CardPack& pack, const std::vector<int>& drawn)
{
    const int rarity = Draw(pack.Tier.SelectionRates);
    std::vector<int> cards = pack.Cards;
    std::erase_if(cards, [=](int card) { return RarityOf(card) != rarity; });
    // A pack has the same card twice only when it has all cards of that rarity.
    const auto isInThisPack = [inThisPack = std::span(drawn).last(drawn.size() % Numbers().CardsPerPack)](
                                  int card) { return std::ranges::count(inThisPack, card) > 0; };
    if (!std::ranges::all_of(cards, isInThisPack)) std::erase_if(cards, isInThisPack);

    std::vector<int> weights;
    for (const int card : cards) {
        // Cards drawn earlier in this opening count as owned too, because Open adds them to the
        // library only after all draws. A new card is three times as likely as an owned one.
        const bool isOwned = economy.Library.contains(card) || std::ranges::count(drawn, card);
        weights.push_back(isOwned ? 1 : 3);
    }
    return cards[Draw(weights)];
}

/// The rarest card of each pack comes last.
static std::vector<int> DrawCards(const PlayerEconomy& economy, const CardPack& pack, int count)
{
    std::vector<int> cards;
    for (int opened = 0; opened < count; ++opened) {
        for (int i = 0; i < Numbers().CardsPerPack; ++i) cards.push_back(DrawCard(economy, pack, cards));
        // Sorts only the pack just filled. Sorting the whole list would mix cards of different
        // packs.
        std::ranges::stable_sort(cards.end() - Numbers().CardsPerPack, cards.end(), {}, &RarityOf);
    }
    return cards;
}

CardPacksClaimDTO Open(PlayerEconomy& economy, const CardPack& pack, int count)
{
    // Cards named in advance replace the draw, whatever the count, and are cleared here so that
    // they serve for one opening.
    const std::vector<int> named = std::exchange(economy.NextCards, {});
    CardPacksClaimDTO opening;
    opening.CardsPerPack = Numbers().CardsPerPack;
    opening.TokenType = pack.Tier.TokenType;
    int refundPercent = 0;
    for (const int card : named.empty() ? DrawCards(economy, pack, count) : named) {
        // No experience means that the card earns a refund instead, and it is flagged so in the
        // answer.
        const std::optional<int> experience = AddCard(economy, card);
        opening.Cards.push_back({card, !experience, experience});
        opening.Experience += experience.value_or(0);
        if (!experience) refundPercent += Numbers().RefundPercent[RarityOf(card)];
    }
    // Percentages are added up first and the division comes last, so the result is rounded down
    // once. Duplicates worth 10 and 15 percent of a price of 250 give 6250 / 100 = 62. The refund
    // follows the tier's gold and token costs, even when gems were paid.
    opening.RefundedGold = pack.Tier.GoldCost * refundPercent / 100;
    opening.RefundedToken = pack.Tier.TokenCost * refundPercent / 100;
    economy.Gain(EResourceType::Gold, opening.RefundedGold);
    economy.Gain(opening.TokenType, opening.RefundedToken);
    economy.Advance(ERoadType::Level, opening.Experience);
    return opening;
}

CardPacksClaimDTO Purchase(PlayerEconomy& economy, const PackPurchase& purchase)
{
    const CardPack& pack = PackOf(purchase.CardSetId);
    if (economy.Level() < pack.Tier.UnlockLevel)
        throw HttpRefusal(400, QStringLiteral("The pack is locked."));
    if (!purchase.PayByGem) {
        if (purchase.Multiple) throw HttpRefusal(400, QStringLiteral("Only gems buy several packs at once."));
        // Without gems a pack costs both gold and tokens. Charges stand before Open, so an
        // exception from them means that no cards are handed out.
        economy.Charge(EResourceType::Gold, pack.Tier.GoldCost);
        economy.Charge(pack.Tier.TokenType, pack.Tier.TokenCost);
        return Open(economy, pack);
    }
    // The first number of the offer is paid for and the second is opened. An offer of 4 and 5
    // would charge four times the gem cost for five packs. A single purchase uses 1 and 1.
    const auto [buy, receive] = purchase.Multiple ? Numbers().GemOffer : CardSetDTO::BuyMultiple{1, 1};
    economy.Charge(EResourceType::Gem, pack.Tier.GemCost * buy);
    return Open(economy, pack, receive);
}

}
