/*
 * Checks the averages and leading attributes that DeckStatistics finds for small hand-made decks.
 * Of turns rows of numbers into cards and evaluates them. Leaders then flattens the attribute
 * places into one string, so that names, counts, ratios and order are compared at once.
 */
#include "Collection/Deck/DeckStatistics.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

using enum EPersonalAttrib;

/// An attribute, then energy, attack, defence and assist.
struct Player
{
    EPersonalAttrib Attribute;
    int Energy, Attack, Defense, Assist;
};

static DeckStatistics Of(const std::vector<Player>& players)
{
    DeckStatistics::CardList cards;
    // Unpacks by position, so the fields of Player must keep their order.
    for (const auto& [attribute, energy, attack, defense, assist] : players)
        cards.push_back(std::make_shared<DigitalCard>(DigitalCard{.Energy = energy,
                                                                  .Attack = attack,
                                                                  .Defense = defense,
                                                                  .Assist = assist,
                                                                  .PersonalAttribute = attribute}));
    return DeckStatistics::Of(cards);
}

static std::string Leaders(const DeckStatistics& statistics)
{
    QStringList leaders;
    for (const DeckPaStatsItem& item : statistics.PaStatsItems) {
        const QString name = item.Icon.fileName().section('-', 1).section('.', 0, 0);
        // A hidden place adds an empty string, so its comma still shows which place is empty.
        leaders += item.IsShown ? name + ' ' + item.CountText + ' ' + item.RatioText : QString();
    }
    return leaders.join(", ").toStdString();
}

TEST(DeckStatisticsTest, TellsWhatADeckIsGoodAt)
{
    const DeckStatistics deck = Of({{Control, 2, 0, 3, 1},
                                    {Accuracy, 1, 4, 2, 1},
                                    {Accuracy, 3, 5, 5, 2},
                                    {Power, 2, 1, 6, 2},
                                    {Leadership, 4, 7, 2, 3},
                                    {Speed, 1, 2, 4, 1}});
    EXPECT_EQ(deck.Energy, "2.2");
    // 5.3 is 16 / 3, from the attacks 4, 5 and 7 that at least equal their card's defence. 4.5 is
    // 18 / 4, from the defences 3, 5, 6 and 4 that at least equal the attack, so the 5/5 card
    // counts on both sides.
    EXPECT_EQ(deck.Attack, "5.3");
    EXPECT_EQ(deck.Defense, "4.5");
    EXPECT_EQ(deck.Assist, "1.3");
    // Accuracy leads with two cards, whose assists 1 and 2 average 1.5. Among the attributes with
    // one card, the higher assists 3 and 2 win over the 1 of Control and Speed.
    EXPECT_EQ(Leaders(deck), "Accuracy 2 1.5, Leadership 1 3.0, Power 1 2.0");
}

TEST(DeckStatisticsTest, PutsFewAttributesInTheirPlaces)
{
    EXPECT_EQ(Leaders(Of({{Speed, 1, 1, 2, 3}, {Speed, 1, 1, 2, 4}})), ", Speed 2 3.5, ");
    // A single attribute takes the middle place, but two take the outer ones.
    EXPECT_EQ(Leaders(Of({{Speed, 1, 1, 2, 3}, {Control, 1, 1, 2, 4}})), "Control 1 4.0, , Speed 1 3.0");
    EXPECT_EQ(Of({{Speed, 1, 1, 2, 3}}).Attack, "0") << "nobody attacks";
    EXPECT_EQ(Leaders(Of({})), "Accuracy 0 0, Leadership 0 0, Power 0 0");
}

}
