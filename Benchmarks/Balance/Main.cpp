#include "Career.h"
#include "Catalogue/Catalogue.h"
#include "CollectionHelper.h"
#include "Draft/DraftCup.h"
#include "Draft/DraftEntries.h"
#include "Matchmaking/OpponentChoice.h"
#include "PlayedMatch.h"
#include "Random.h"

#include <QCoreApplication>
#include <QLoggingCategory>

#include <cstdio>
#include <map>
#include <span>

using namespace BattleEngine;
using namespace LocalServer;
using namespace OlvexApp;

namespace {

constexpr int Me = 1;
constexpr int Other = 2;

void Tell(const char* figure, double value, const char* aim)
{
    std::printf("%-74s %7.1f   %s\n", figure, value, aim);
    std::fflush(stdout);
}

double Percent(double part, double whole) { return 100 * part / whole; }

std::vector<int> AnyStarterDeck() { return Catalogue::StarterDeck(SharedRandom().bounded(1000)); }

/// The percentages of matches that `player` wins and loses. The opponents are those of an arena or, without
/// one, experts with starter decks.
std::pair<double, double> PlayMatches(int matches, const Contestant& player, std::optional<int> arena = {})
{
    int won = 0;
    int lost = 0;
    for (int match = 0; match < matches; ++match) {
        Contestant opponent{.PlayerId = Other, .Deck = AnyStarterDeck()};
        if (arena) AdaptToArena(opponent, *arena);
        const auto winner = PlayMatch(player, opponent).Winner;
        won += winner == Me;
        lost += winner == Other;
    }
    return {Percent(won, matches), Percent(lost, matches)};
}

/// Counts how often a card's ability has worked after the card was deployed.
class AbilityCount : public IEventPublisher
{
public:
    void PublishEvent(std::shared_ptr<IBattleEvent> event) override
    {
        if (const auto* const deploy = As<CardDeployedEventData>(*event)) {
            const int card = deploy->DeployedCardDto.CardInfoDto->DigitalCardId;
            ++m_Deploys[card];
            m_Waiting[deploy->CardId] = card;
        } else if (const auto* const trigger = As<AbilityTriggerRaisedEventData>(*event)) {
            if (const auto waiting = m_Waiting.extract(trigger->CardId)) ++m_Triggers[waiting.mapped()];
        }
    }

    double PercentOf(int card) { return Percent(m_Triggers[card], m_Deploys[card]); }

private:
    std::map<int, int> m_Deploys;
    std::map<int, int> m_Triggers;
    /// Deployed cards whose ability hasn't worked yet: the catalogue's ids by the battle's.
    std::map<int, int> m_Waiting;
};

void TellOfNewcomers(int matches)
{
    const auto winsOf = [=](double skill) {
        return PlayMatches(matches, {.PlayerId = Me, .Deck = Catalogue::NewcomersDeck(), .Skill = skill}, 1)
            .first;
    };
    Tell("First matches with the first deck: a beginner wins, %", winsOf(0), "32");
    Tell("... an ordinary player wins, %", winsOf(OrdinarySkill), "56");
}

void TellOfRules(int matches)
{
    const auto abilities = std::make_shared<AbilityCount>();
    int goalless = 0;
    std::map<bool, int> wins;
    for (int match = 0; match < matches; ++match) {
        const std::vector<int> mine = AnyStarterDeck();
        const std::vector<int> theirs = AnyStarterDeck();
        const MatchResult result =
            PlayMatch({.PlayerId = Me, .Deck = mine}, {.PlayerId = Other, .Deck = theirs}, {}, abilities);
        goalless += result.Goals == 0;
        if (result.Winner) ++wins[result.Winner == result.FirstAttacker];
    }
    Tell("Equals: matches without a goal, %", Percent(goalless, matches), "5");
    Tell("... whoever attacks first wins, %", Percent(wins[true], matches), "as often as");
    Tell("... the other wins, %", Percent(wins[false], matches), "the first");
    Tell("The ability of card 96 works, % of her deploys", abilities->PercentOf(96), "37");
    Tell("... of card 71, % of his deploys", abilities->PercentOf(71), "15");
}

std::vector<int> AnyDeck()
{
    std::vector<int> cards;
    for (const DigitalCard& card : Catalogue::Cards())
        if (!card.IsGoalKeeper()) cards.push_back(card.Id);
    std::ranges::shuffle(cards, SharedRandom());
    cards.resize(Catalogue::DeckSize - 1);
    cards.push_back(AnyStarterDeck().front());
    return cards;
}

/// Rates each card by the matches in which only one side has it. A draw is half a point.
void TellOfSingleCards(int matches)
{
    struct Record
    {
        int Matches = 0;
        int Lead = 0;
    };
    std::map<int, Record> records;
    for (int match = 0; match < matches; ++match) {
        const std::vector<int> mine = AnyDeck(), others = AnyDeck();
        const auto winner =
            PlayMatch({.PlayerId = Me, .Deck = mine}, {.PlayerId = Other, .Deck = others}).Winner;
        const int lead = (winner == Me) - (winner == Other);
        const auto count = [&](const std::vector<int>& deck, const std::vector<int>& other, int lead) {
            for (const int card : deck)
                if (!CollectionHelper::Contains(other, card))
                    records[card] = {records[card].Matches + 1, records[card].Lead + lead};
        };
        count(mine, others, lead);
        count(others, mine, -lead);
    }
    double most = 0;
    for (const auto& [card, record] : records)
        most = std::max(most, Percent(record.Lead, record.Matches) / 2);
    Tell("The strongest single card brings, points in 100 matches", most, "at most 4");
}

void TellOfStars(int matches)
{
    std::vector<int> cards = Catalogue::NewcomersDeck();
    for (const DigitalCard& card : Catalogue::Cards())
        if (card.Rarity() == EDigitalCardRarity::Premium && !CollectionHelper::Contains(cards, card.Id))
            cards.push_back(card.Id);
    const auto [won, lost] = PlayMatches(matches, {.PlayerId = Me, .Deck = BestDeckOf(cards)});
    Tell("The first deck with all stars wins, %", won, "52");
    Tell("... loses, %", lost, "25");
}

/// The percentage of wins in the first matches of the day's cup. In each, the player has won all before.
double WinsInCup(double skill, int firstMatches, int matches)
{
    int won = 0;
    for (int match = 0; match < matches; ++match) {
        PlayerEconomy economy;
        economy.Draft.Points = 3 * (match % firstMatches);
        won +=
            PlayMatch({.PlayerId = Me, .Deck = DraftCup::RandomDeck(), .Skill = skill}, DraftRivalOf(economy))
                .Winner == Me;
    }
    return Percent(won, matches);
}

void TellOfCups(int matches)
{
    Tell("In the cup, a beginner wins the first match, %", WinsInCup(0, 1, matches), "32");
    Tell("... an ordinary player wins it, %", WinsInCup(OrdinarySkill, 1, matches), "50");
    Tell("... an expert wins of all seven, %", WinsInCup(1, 7, matches), "37");
}

void TellOfCareers(int players)
{
    ServerClock clock;
    // A Saturday morning in Tehran. Contests depend on the date.
    constexpr std::chrono::sys_days start = std::chrono::year(2026) / 1 / 3;
    clock.Move(DateTime(UtcClock::UnixEpoch + start.time_since_epoch() + std::chrono::hours(5)) -
               clock.Now());
    const Database database(Database::InMemory);
    const Economies economies(database, clock);

    std::map<int, std::pair<int, int>> arenas;
    std::vector<int> daysToAllCards;
    int cards = 0, gold = 0, prizes = 0, lateMatches = 0, news = 0;
    for (int player = 1; player <= players; ++player) {
        const Career career(database, economies, clock, player);
        for (const Career::Match& match : career.Matches) {
            ++arenas[match.Arena].first;
            arenas[match.Arena].second += match.IsWon;
        }
        for (const Career::Match& match : std::span(career.Matches).subspan(50)) {
            ++lateMatches;
            news += match.BringsNews;
        }
        cards += career.Evenings[13].Cards;
        gold += career.Evenings[27].Gold;
        prizes += career.Prizes;
        daysToAllCards.push_back(1 + int(std::ranges::count_if(career.Evenings, [](const auto& evening) {
                                     return evening.Cards < int(Catalogue::Cards().size());
                                 })));
    }
    std::ranges::nth_element(daysToAllCards, daysToAllCards.begin() + players / 2);

    for (const auto& [arena, matches] : arenas)
        Tell(qPrintable(QStringLiteral("An ordinary player wins in arena %1, %").arg(arena)),
             Percent(matches.second, matches.first),
             arena < 2 || arena > 8 ? ""
             : arena < 8            ? "ever less"
                                    : "32");
    Tell("... has, cards on day 14", double(cards) / players, "84");
    Tell("... has all cards on day", daysToAllCards[players / 2], "28");
    Tell("... has, gold on day 28", double(gold) / players, "10,000");
    Tell("... wins in contests in 56 days, gold", double(prizes) / players, "1,300");
    Tell("... gets something new with a match after the 50th, %", Percent(news, lateMatches), "22");
}

}

/// Prints how fair the matches are and how long the economy lasts, each figure beside its aim. The players
/// are simulated. Run it after changing a card, a price, a reward or the tactics of simple opponents:
///
///     Scripts/build play Balance && build/play/Benchmarks/Balance [SHARE]
///
/// It takes about a minute. A smaller share of the matches, such as 0.1, is enough for a first look.
int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    // Picking random decks for the cup logs many warnings.
    QLoggingCategory::setFilterRules("*.debug=false\n*.warning=false");
    SharedRandom().seed(1);
    const double share = argc > 1 ? std::atof(argv[1]) : 1;
    const auto some = [=](int all) { return std::max(1, int(all * share)); };
    TellOfNewcomers(some(5'000));
    TellOfRules(some(20'000));
    TellOfSingleCards(some(50'000));
    TellOfStars(some(5'000));
    TellOfCups(some(5'000));
    TellOfCareers(some(100));
}
