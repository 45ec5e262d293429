/*
 * Makes the choices for each pick of a draft deck and applies what the player takes. Offer goes by
 * the number of drafted cards: below five it stores one group of single cards, from then on up to
 * three buckets with cards drawn from each. TakeCard and TakeBucket accept only what those stored
 * groups contain, move it into the deck and clear the groups, so that the next Offer draws again.
 * Call RemoveUnknownCards on the event first, since the lookups of attribute and rarity rely on
 * the catalogue having the card.
 */
#include "Events/DraftPicking.h"

#include "Log.h"

#include <algorithm>
#include <numeric>
#include <set>

namespace OlvexApp {

// These three are running totals, not numbers per kind. With 0 or 1 cards drafted the show's pool
// is next, with 2 or 3 the premium one, with 4 the goalkeepers, and from 5 on the buckets.
static constexpr int ShowPicks = 2;
static constexpr int PicksBeforeGoalkeeper = 4;
static constexpr int SinglePicks = 5;
/// The number of choices in each step, and of cards from each bucket.
static constexpr size_t Choices = 3;

// Copies the drafted cards once. What TakeCard or TakeBucket adds to the deck later doesn't reach
// m_Drafted, so a reused object would count and filter by the old deck.
DraftPicking::DraftPicking(const DraftEvent& event, const DigitalCard::Catalogue& catalogue,
                           const Packs& packs, DraftingDeck& deck, RandomNumber random)
    : m_Event(event),
      m_Catalogue(catalogue),
      m_Packs(packs),
      m_Deck(deck),
      m_Drafted(deck.Cards.Collection()),
      m_Random(std::move(random))
{}

bool DraftPicking::Offer()
{
    auto& groups = m_Deck.OptionGroups;
    // Stored choices stay, so asking again can't reroll them. If one group has no cards, all
    // groups are drawn anew.
    if (!groups.empty() &&
        !std::ranges::any_of(groups, &std::vector<int>::empty, &DraftingDeck::OptionGroup::Options))
        return false;
    if (m_Drafted.size() < SinglePicks) {
        // The null bucket of this group is how TakeCard recognises single cards.
        groups = {NextCards()};
        return true;
    }
    groups.clear();
    for (const auto& bucket : NextBuckets()) {
        // A copy, because PickCardsFromBucket removes what it draws, and the event's own bucket
        // must keep its cards.
        std::vector<int> cards = WithoutDrafted(bucket->Cards);
        groups.push_back({bucket, PickCardsFromBucket(cards)});
    }
    return true;
}

// Single cards

DraftingDeck::OptionGroup DraftPicking::NextCards() const
{
    // The show's cards are chosen without regard to attributes. They set the attributes that later
    // picks prefer.
    if (m_Drafted.size() < ShowPicks) return {nullptr, PickRandomThreeOptions(m_Event.OlvexShowCards, true)};
    if (m_Drafted.size() < PicksBeforeGoalkeeper)
        return {nullptr, PickRandomThreeOptions(m_Event.PremiumCards, false)};
    return {nullptr, PickRandomThreeOptions(m_Event.GoalkeeperCards, false)};
}

std::vector<int> DraftPicking::PickRandomThreeOptions(const std::vector<int>& options, bool ignorePa) const
{
    std::set<EPersonalAttrib> attributes;
    if (!ignorePa)
        for (const int card : m_Drafted) attributes.insert(AttributeOf(card));

    std::vector<int> pool = WithoutDrafted(options);
    std::vector<int> suitable;
    std::ranges::copy_if(pool, std::back_inserter(suitable),
                         [&](int card) { return attributes.contains(AttributeOf(card)); });
    // It's all or nothing: with only two matching cards the whole pool is used and the two get no
    // preference. With ignorePa there are no attributes, so nothing matches and the pool stays
    // whole.
    if (suitable.size() >= Choices) pool = suitable;

    // A key range ten times the number of options makes equal keys rare: 40 options get keys from
    // 0 to 399.
    pool = Shuffled(pool, 10 * int(options.size()));
    pool.resize(std::min(pool.size(), Choices));
    return pool;
}

// Buckets

DraftPicking::BucketList DraftPicking::NextBuckets() const
{
    // Aims for one bucket that fits the show's cards and two plain ones, then fills gaps from the
    // remaining fitting buckets and at last from the others.
    std::set<EPersonalAttrib> attributes;
    // Only the show's cards count here, while PickRandomThreeOptions looks at the whole deck.
    for (const int card : m_Deck.Cards.OlvexShowCardIds) attributes.insert(AttributeOf(card));

    BucketList plain, fitting, others;
    for (const auto& bucket : m_Event.Buckets) {
        // A bucket needs three cards that aren't drafted yet, or it could not fill its group.
        if (WithoutDrafted(bucket->Cards).size() < Choices) continue;
        if (!bucket->IsPersonalAttribute)
            plain.push_back(bucket);
        else if (!bucket->AvailablePersonalAttributes.empty() &&
                 attributes.contains(bucket->AvailablePersonalAttributes.front()))
            fitting.push_back(bucket);
        else
            others.push_back(bucket);
    }

    BucketList offered;
    if (fitting.empty()) {
        Log::Warning("[Draft] No draft PA bucket found.");
    } else {
        const auto chosen = fitting.begin() + m_Random(0, int(fitting.size()));
        offered.push_back(*chosen);
        // Without this the fallback below could offer the same bucket twice.
        fitting.erase(chosen);
    }

    plain = Shuffled(plain, 1000);
    for (int draw = 0; draw < 2; ++draw) {
        std::vector<int> chances;
        for (const auto& bucket : plain) chances.push_back(bucket->Chance);
        const auto drawn = DrawWeighted(chances);
        // Nothing is left to draw, or only chances of 0. The gap is left to the fallback, which
        // doesn't come back to plain buckets.
        if (!drawn) continue;
        offered.push_back(plain[*drawn]);
        plain.erase(plain.begin() + int(*drawn));
    }

    // Adds to the offered list by reference, so the second call sees what the first one added and
    // does nothing if that was enough. The %1 is the number still missing: with two offered it is
    // 1.
    const auto fillUp = [&](const BucketList& reserve, const char* warning) {
        if (offered.size() >= Choices) return;
        Log::Warning(QString(warning).arg(Choices - offered.size()));
        for (const auto& bucket : Shuffled(reserve, 1000))
            if (offered.size() < Choices) offered.push_back(bucket);
    };
    fillUp(fitting, "[Draft] No available non-PA bucket found. fallback to draft PA buckets for %1 buckets.");
    fillUp(others,
           "[Draft] fallback to draft PA buckets was not enough. fallback to all non-draft PA buckets "
           "for %1 buckets.");
    // The draft goes on with fewer groups. If there are none at all, the next Offer tries again.
    if (offered.size() < Choices)
        Log::Error(
            QStringLiteral("[Draft] even with all fallback attempts, bucket options was not sufficient. "
                           "continuing with %1 buckets.")
                .arg(offered.size()));
    return offered;
}

std::vector<int> DraftPicking::PickCardsFromBucket(std::vector<int>& bucket) const
{
    // Runs parallel to the bucket. With weights 6, 3 and 1 the first card has a chance of 60%;
    // once it is drawn, the other two have 75% and 25%.
    std::vector<int> weights;
    for (const int card : bucket) weights.push_back(WeightOf(card));
    std::vector<int> picked;
    while (picked.size() < Choices) {
        const auto drawn = DrawWeighted(weights);
        // Ends early when the bucket is empty or only weights of 0 are left, so fewer than three
        // cards can come back.
        if (!drawn) break;
        picked.push_back(bucket[*drawn]);
        bucket.erase(bucket.begin() + int(*drawn));
        // Both lists must lose the same index, or the weights would belong to the wrong cards.
        weights.erase(weights.begin() + int(*drawn));
    }
    return picked;
}

int DraftPicking::WeightOf(int cardId) const
{
    const int weight = m_Event.GetRarityChance((*m_Catalogue.Find(cardId))->Rarity());
    // The first pack with the card decides. A rarity chance of 5 and a tier chance of 2 give 10; a
    // card in no pack keeps its 5.
    const auto pack = std::ranges::find_if(
        m_Packs, [=](const auto& pack) { return pack->CardsOwnershipStatus.contains(cardId); });
    return pack == m_Packs.end() ? weight : weight * m_Event.GetTierChance((*pack)->TierId);
}

// What is taken

static void EndPick(DraftingDeck& deck) { deck.OptionGroups.clear(); }

bool DraftPicking::TakeCard(DraftingDeck& deck, int cardId)
{
    // The count before the pick tells which kind of card this is. The limits must match those in
    // NextCards, or a card would land in the wrong list.
    const int drafted = deck.Cards.Count();
    if (deck.OptionGroups.size() != 1 || deck.OptionGroups.front().Bucket ||
        std::ranges::count(deck.OptionGroups.front().Options, cardId) == 0)
        return false;
    if (drafted < ShowPicks)
        deck.Cards.OlvexShowCardIds.push_back(cardId);
    else if (drafted < PicksBeforeGoalkeeper)
        deck.Cards.PremiumCardIds.push_back(cardId);
    else
        deck.Cards.GoalKeeperCardId = cardId;
    EndPick(deck);
    return true;
}

bool DraftPicking::TakeBucket(DraftingDeck& deck, int bucketId)
{
    const auto taken = std::ranges::find_if(deck.OptionGroups, [=](const DraftingDeck::OptionGroup& group) {
        // Groups of single cards have no bucket, so test the pointer first.
        return group.Bucket && group.Bucket->Id == bucketId;
    });
    if (taken == deck.OptionGroups.end()) return false;
    auto& cards = deck.Cards.BucketCardIds;
    cards.insert(cards.end(), taken->Options.begin(), taken->Options.end());
    // Must come after the copy, as it destroys the group that `taken` points to.
    EndPick(deck);
    return true;
}

// Cards and chances

void DraftPicking::RemoveUnknownCards(DraftEvent& event, const DigitalCard::Catalogue& catalogue)
{
    const auto clean = [&](std::vector<int>& pool) {
        std::erase_if(pool, [&](int card) {
            if (catalogue.contains(card)) return false;
            Log::Warning(QStringLiteral("[Draft] The catalogue lacks the card %1.").arg(card));
            return true;
        });
    };
    clean(event.OlvexShowCards);
    clean(event.PremiumCards);
    clean(event.GoalkeeperCards);
    // This changes the shared bucket objects, so whoever else holds them sees the shorter lists.
    for (const auto& bucket : event.Buckets) clean(bucket->Cards);
}

std::vector<int> DraftPicking::WithoutDrafted(const std::vector<int>& cards) const
{
    std::vector<int> left;
    std::ranges::copy_if(cards, std::back_inserter(left),
                         [this](int card) { return std::ranges::count(m_Drafted, card) == 0; });
    return left;
}

EPersonalAttrib DraftPicking::AttributeOf(int cardId) const
{
    // The card must be in the catalogue. That goes for drafted cards too, since their attributes
    // are looked up here.
    return (*m_Catalogue.Find(cardId))->PersonalAttribute;
}

/// Sorts the items by random keys from 0 to `keys` - 1. Items with equal keys keep their order.
template <class T>
std::vector<T> DraftPicking::Shuffled(const std::vector<T>& items, int keys) const
{
    std::vector<std::pair<int, T>> keyed;
    for (const T& item : items) keyed.emplace_back(m_Random(0, keys), item);
    // Compares the keys alone. Comparing whole pairs would put lower card ids first on equal keys.
    std::ranges::stable_sort(keyed, {}, &std::pair<int, T>::first);
    std::vector<T> shuffled;
    for (auto& [key, item] : keyed) shuffled.push_back(std::move(item));
    return shuffled;
}

/// Draws one of the weights and returns its index. None when all weights are 0.
std::optional<size_t> DraftPicking::DrawWeighted(const std::vector<int>& weights) const
{
    const int total = std::accumulate(weights.begin(), weights.end(), 0);
    if (total <= 0) return std::nullopt;
    // The upper bound is exclusive, hence the + 1. With weights 2, 0 and 3 the numbers 1 and 2
    // give index 0, and 3 to 5 give index 2. Starting at 1 is what keeps a weight of 0 from being
    // drawn.
    int left = m_Random(1, total + 1);
    for (size_t i = 0; i < weights.size(); ++i)
        if ((left -= weights[i]) <= 0) return i;
    return std::nullopt;
}

}
