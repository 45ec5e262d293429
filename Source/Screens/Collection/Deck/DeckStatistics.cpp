/*
 * Turns the cards of a deck into averages and up to three attribute items. `Of` averages energy
 * over all cards, and attack and defense over filtered copies of the list. It then groups the
 * cards by attribute, sorts the groups by size and spreads the first ones from left to right. The
 * list must not contain null, because the helpers dereference each card.
 */
#include "Collection/Deck/DeckStatistics.h"

#include "Cards/CardIcons.h"
#include "EnumNames.h"
#include "Settings/GlobalData.h"

#include <algorithm>
#include <numeric>

namespace OlvexApp {

using enum EPersonalAttrib;
using Group = std::pair<EPersonalAttrib, DeckStatistics::CardList>;

/// Decides which attribute comes first when equally many cards have them.
static constexpr std::array Ranks{Accuracy, Leadership, Power, Control, Speed};

static int SumOf(const DeckStatistics::CardList& cards, int DigitalCard::*value)
{
    return std::accumulate(cards.begin(), cards.end(), 0,
                           [value](int sum, const auto& card) { return sum + (*card).*value; });
}

static QString Average(int sum, std::size_t count)
{
    // Avoids a division by zero when no card is left. Otherwise there is one decimal: 7 over 2
    // gives 3.5, and 6 over 2 gives 3.0.
    return count == 0 ? QStringLiteral("0") : QString::number(float(sum) / float(count), 'f', 1);
}

/// The average of `value` over the cards whose `value` is at least as high as their `other`.
static QString AverageOfTheBest(DeckStatistics::CardList cards, int DigitalCard::*value,
                                int DigitalCard::*other)
{
    // `cards` is a copy, so the caller's list stays whole. A card with attack 3 and defense 6
    // counts only for defense, one with 5 and 5 for both.
    std::erase_if(cards, [=](const auto& card) { return (*card).*value < (*card).*other; });
    return Average(SumOf(cards, value), cards.size());
}

/// The most frequent attribute first.
static std::vector<Group> GroupsOf(const DeckStatistics::CardList& cards)
{
    std::vector<Group> groups;
    for (const auto& card : cards) {
        auto group = std::ranges::find(groups, card->PersonalAttribute, &Group::first);
        // `insert` returns the place of the new group, which stays valid for the next line even if
        // the vector had to grow.
        if (group == groups.end()) group = groups.insert(group, {card->PersonalAttribute, {}});
        group->second.push_back(card);
    }
    // The negative size puts large groups first, and `Ranks` settles ties. Four cards with Speed,
    // four with Power and two with Control give Power, Speed, Control. An attribute that `Ranks`
    // lacks comes last among equals.
    std::ranges::stable_sort(groups, {}, [](const Group& group) {
        return std::pair(-int(group.second.size()), std::ranges::find(Ranks, group.first));
    });
    return groups;
}

static QColor ColorOf(EPersonalAttrib attribute)
{
    const auto& colors = GlobalData::Get().Sprites.DigitalCardAbilitySprites.PaColorCodes;
    const QString* const color = colors.Find(EnumName(attribute));
    return color ? QColor(*color) : QColor(Qt::gray);
}

QList<QColor> DeckStatistics::AttributeColors()
{
    return {ColorOf(Control), ColorOf(Speed), ColorOf(Accuracy), ColorOf(Power), ColorOf(Leadership)};
}

static DeckPaStatsItem ItemOf(EPersonalAttrib attribute, const DeckStatistics::CardList& cards)
{
    return {.IsShown = true,
            .Icon = CardIcons::Of(attribute),
            .Color = ColorOf(attribute),
            .CountText = QString::number(cards.size()),
            .RatioText = Average(SumOf(cards, &DigitalCard::Assist), cards.size())};
}

DeckStatistics DeckStatistics::Of(const CardList& cards)
{
    DeckStatistics statistics;
    auto& items = statistics.PaStatsItems;
    if (cards.empty()) {
        // An empty deck still shows the first three of `Ranks`, each with a count of 0. The
        // averages keep their default of 0.
        for (std::size_t i = 0; i < items.size(); ++i) items[i] = ItemOf(Ranks[i], {});
        return statistics;
    }
    statistics.Energy = Average(SumOf(cards, &DigitalCard::Energy), cards.size());
    statistics.Attack = AverageOfTheBest(cards, &DigitalCard::Attack, &DigitalCard::Defense);
    statistics.Defense = AverageOfTheBest(cards, &DigitalCard::Defense, &DigitalCard::Attack);

    const std::vector<Group> groups = GroupsOf(cards);
    int assist = 0;
    for (std::size_t i = 0; i < std::min(groups.size(), items.size()); ++i) {
        // One group goes to place 1, two go to 0 and 2, and three to 0, 1 and 2. Any further
        // groups aren't shown.
        const std::size_t place = groups.size() == 1 ? 1 : groups.size() == 2 ? 2 * i : i;
        items[place] = ItemOf(groups[i].first, groups[i].second);
        assist += SumOf(groups[i].second, &DigitalCard::Assist);
    }
    // If 8 of 10 cards are in shown groups and their assist adds up to 16, this gives 1.6 and not
    // 2.0.
    statistics.Assist = Average(assist, cards.size());
    return statistics;
}

}
