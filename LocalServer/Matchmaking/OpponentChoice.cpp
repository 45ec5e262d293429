/*
 * Invents an opponent for a player and then fits its strength to an arena. The opponent starts
 * with a starter deck; `AdaptToArena` sets its skill and trades its weakest cards for better ones.
 */
#include "Matchmaking/OpponentChoice.h"

#include "Accounts/Avatars.h"
#include "Battle/SimpleOpponent.h"
#include "Catalogue/Catalogue.h"
#include "CollectionHelper.h"
#include "Draft/DraftCup.h"
#include "Random.h"

#include <algorithm>
#include <limits>

using namespace OlvexApp;

namespace LocalServer {

Contestant SimpleOpponentFor(const Contestant& player, DateTime now)
{
    const auto people = DraftCup::RivalsOf(DraftCup::NumberAt(now));
    const DraftCup::Rival& person = people[SharedRandom().bounded(int(people.size()))];
    // Avatars are counted from 1, hence the - 1. The trophies differ from the player's by -20 to
    // 20 but never fall below 0: 5 trophies and a draw of -20 give 0.
    return {.PlayerId = SimpleOpponent::PlayerId,
            .Name = person.Name,
            .Avatar = Avatars()[person.Avatar - 1]->Name,
            .Trophy = std::max(0, player.Trophy + SharedRandom().bounded(-20, 21)),
            .Deck = Catalogue::StarterDeck(SharedRandom().bounded(1000))};
}

/// The highest value for goalkeepers, so that they are never replaced.
static int WorthInDeck(int card)
{
    const DigitalCard& info = *Catalogue::FindCard(card);
    return info.IsGoalKeeper() ? std::numeric_limits<int>::max() : info.Attack + info.Defense;
}

/// Replaces the weakest cards by advanced ones and stars.
static void Improve(std::vector<int>& deck, int cards)
{
    std::vector<int> better;
    for (const DigitalCard& card : Catalogue::Cards())
        if (card.Rarity() != EDigitalCardRarity::Basic && !CollectionHelper::Contains(deck, card.Id))
            better.push_back(card.Id);
    std::ranges::shuffle(better, SharedRandom());
    std::ranges::sort(deck, {}, &WorthInDeck);
    // The weakest cards now come first and are overwritten, so both lists need at least `cards`
    // entries.
    std::copy_n(better.begin(), cards, deck.begin());
}

void AdaptToArena(Contestant& opponent, int arena)
{
    constexpr int arenaOfExperts = 6, arenaOfStarterDecks = 2, mostBetterCards = 14;
    // Arena 1 gives skill 0 and no new cards, arena 4 gives 0.6 and 4 cards.
    opponent.Skill = double(arena - 1) / (arenaOfExperts - 1);
    Improve(opponent.Deck, std::clamp(2 * (arena - arenaOfStarterDecks), 0, mostBetterCards));
}

}
