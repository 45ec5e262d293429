/*
 * Turns the squads into numbered cards and derives decks and battle data from those numbers. Ids
 * follow the order of the squads and of the footballers in them, so a squad and a place can be
 * computed from an id and back. StarterDeck, ToDto and BattleInfo rely on this, and reordering the
 * squads changes the meaning of ids. Both lists are built on first use and then kept, so spans and
 * pointers into the cards stay valid.
 */
#include "Catalogue/Catalogue.h"

#include "Catalogue/Squads.h"

using namespace BattleEngine;

namespace LocalServer::Catalogue {

static constexpr int SquadSize = std::tuple_size_v<decltype(Squad::Footballers)>;

static DigitalCard CardOf(int id, const Footballer& footballer, const Squad& squad)
{
    DigitalCard card{.Id = id,
                     .RarityInternal = int(footballer.Rarity),
                     .Name = footballer.Name,
                     .Energy = footballer.Energy,
                     .Post = footballer.Post,
                     .Attack = footballer.Strength.Attack,
                     .Defense = footballer.Strength.Defense,
                     .Assist = footballer.Strength.Assist,
                     .PersonalAttribute = footballer.PersonalAttribute,
                     .Trait = footballer.Trait,
                     .Flag = "ir",
                     .Club = squad.Club,
                     .League = squad.League};
    if (footballer.Ability) card.Abilities = {*footballer.Ability};
    return card;
}

std::span<const DigitalCard> Cards()
{
    static const std::vector<DigitalCard> cards = [] {
        std::vector<DigitalCard> all;
        for (const Squad& squad : Squads())
            for (const Footballer& footballer : squad.Footballers)
                all.push_back(CardOf(int(all.size()) + 1, footballer, squad));
        return all;
    }();
    return cards;
}

const DigitalCard* FindCard(int id)
{
    return id >= 1 && id <= int(Cards().size()) ? &Cards()[id - 1] : nullptr;
}

// Expects a seed of 0 or more. The deck has 2 + 3 * 6 = 20 cards. With enough squads not to wrap
// round, seed 1 starts at squad 5: goalkeeper 41, star 48 and regulars 42 to 47, 50 to 55 and 58
// to 63.
std::vector<int> StarterDeck(int seed)
{
    const int squads = int(Squads().size());
    const auto card = [&](int squad, int place) { return squad % squads * SquadSize + place + 1; };
    // Neighbouring numbers lead to different clubs.
    const int home = seed % squads * 5;
    std::vector<int> deck{card(home, 0), card(home, SquadSize - 1)};
    for (int squad = home; squad < home + 3; ++squad)
        for (int place = 1; place < SquadSize - 1; ++place) deck.push_back(card(squad, place));
    return deck;
}

// Battles

static CardInfoDto ToDto(const DigitalCard& card)
{
    CardInfoDto info;
    info.DigitalCardId = card.Id;
    info.PersonalAttribute = card.PersonalAttribute;
    info.DeployEnergyCost = card.Energy;
    info.AttackValue = card.Attack;
    info.DefenseValue = card.Defense;
    info.AssistValue = card.Assist;
    info.TraitTypes = card.Trait;
    // Clubs count from 1: ids 1 to 8 give club 1, and id 9 gives club 2.
    const int club = (card.Id - 1) / SquadSize + 1;
    info.FootballerMetaDataDto = {card.Name, club, card.League == Squads().front().League ? 1 : 2, 1,
                                  CardRarity(card.RarityInternal)};
    // A battle card carries one ability at most, the first in the list.
    if (!card.Abilities.empty()) info.AbilityDto = card.Abilities.front().ToDto();
    return info;
}

SharedCardInfo BattleInfo(int id)
{
    static const std::vector<SharedCardInfo> infos = [] {
        std::vector<SharedCardInfo> all;
        for (const DigitalCard& card : Cards())
            all.push_back(std::make_shared<const CardInfoDto>(ToDto(card)));
        return all;
    }();
    // An unknown id throws std::out_of_range, even 0, whose index wraps to a huge number. FindCard
    // returns null instead.
    return infos.at(id - 1);
}

}
