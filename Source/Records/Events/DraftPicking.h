#pragma once

#include "Economy/CardSetDTO.h"
#include "Events/DraftingDeck.h"

#include <functional>
#include <optional>

namespace OlvexApp {

/// The rules of a draft. A deck is picked in ten steps: two of the show's cards, two premium ones, a
/// goalkeeper, and five times three cards from one of the buckets.
class DraftPicking
{
public:
    static constexpr int DeckSize = 20;

    using Packs = std::vector<std::shared_ptr<CardSetDtoExtended>>;
    /// Returns a random whole number from the first argument up to, but not including, the second one.
    using RandomNumber = std::function<int(int, int)>;

    /// Make a new object for each pick. All arguments must live as long as it does.
    DraftPicking(const DraftEvent& event, const DigitalCard::Catalogue& catalogue, const Packs& packs,
                 DraftingDeck& deck, RandomNumber random);

    /// Puts the choices of the next pick into the deck, unless they are there already. Returns true when they
    /// are new.
    bool Offer();

    // Each ends the pick. Returns false, and changes nothing, when the card or the bucket isn't offered.
    static bool TakeCard(DraftingDeck& deck, int cardId);
    static bool TakeBucket(DraftingDeck& deck, int bucketId);

    /// Chooses three of the options at random, or fewer if there aren't enough. Leaves out cards that the
    /// deck has already. Unless `ignorePa` is set, prefers cards with a personal attribute that the deck has,
    /// if there are at least three of them.
    std::vector<int> PickRandomThreeOptions(const std::vector<int>& options, bool ignorePa) const;
    /// Draws up to three cards and removes them from the bucket. Rarity and tier make some of them likelier.
    std::vector<int> PickCardsFromBucket(std::vector<int>& bucket) const;

    /// Removes the event's cards that aren't in the catalogue. `DraftPicking` needs the catalogue's data of
    /// each card.
    static void RemoveUnknownCards(DraftEvent& event, const DigitalCard::Catalogue& catalogue);

private:
    using BucketList = std::vector<std::shared_ptr<DraftBucket>>;

    DraftingDeck::OptionGroup NextCards() const;
    BucketList NextBuckets() const;
    std::vector<int> WithoutDrafted(const std::vector<int>& cards) const;
    EPersonalAttrib AttributeOf(int cardId) const;
    int WeightOf(int cardId) const;

    template <class T>
    std::vector<T> Shuffled(const std::vector<T>& items, int keys) const;
    std::optional<size_t> DrawWeighted(const std::vector<int>& weights) const;

    const DraftEvent& m_Event;
    const DigitalCard::Catalogue& m_Catalogue;
    const Packs& m_Packs;
    DraftingDeck& m_Deck;
    const std::vector<int> m_Drafted;
    const RandomNumber m_Random;
};

}
