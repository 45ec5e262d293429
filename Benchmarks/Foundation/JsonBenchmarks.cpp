#include "Json.h"

#include <QJsonDocument>

#include <benchmark/benchmark.h>
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace OlvexApp {

BOOST_DEFINE_ENUM_CLASS(Rarity, Basic, Advance, Premium)

struct Ability
{
    int Trigger = 0;
    int Function = 0;
    std::optional<int> Amount;
    std::optional<int> DurationRounds;
};
BOOST_DESCRIBE_STRUCT(Ability, (), (Trigger, Function, Amount, DurationRounds))

struct Card
{
    int Id = 0;
    QString Name;
    QString FullName;
    Rarity CardRarity{};
    int Energy = 0;
    int Attack = 0;
    int Defense = 0;
    int Assist = 0;
    int ClubId = 0;
    int LeagueId = 0;
    int NationalTeamId = 0;
    bool IsObtainable = false;
    DateTime ReleaseDate;
    std::optional<OlvexApp::Ability> Ability;
    std::vector<int> Traits;
};
BOOST_DESCRIBE_STRUCT(Card, (),
                      (Id, Name, FullName, CardRarity, Energy, Attack, Defense, Assist, ClubId, LeagueId,
                       NationalTeamId, IsObtainable, ReleaseDate, Ability, Traits))

static constexpr JsonOptions Options{.Naming = JsonNaming::CamelCase};

static const QByteArray& Catalogue()
{
    static const QByteArray json = [] {
        std::vector<Card> cards;
        for (int id = 0; id < 30'000; ++id) {
            Card card;
            card.Id = id;
            card.Name = QStringLiteral("بازیکن %1").arg(id);
            card.FullName = QStringLiteral("Player Number %1").arg(id);
            card.CardRarity = Rarity(id % 3);
            card.Energy = id % 9;
            card.Attack = id % 97;
            card.Defense = id % 89;
            card.ClubId = id % 400;
            card.ReleaseDate = DateTimeFromTicks(638'712'345'678'901'234 + id);
            if (id % 2) card.Ability = Ability{id % 15, id % 12, 2, {}};
            card.Traits = {1, id % 64};
            cards.push_back(std::move(card));
        }
        return ToJson(cards, Options);
    }();
    return json;
}

static void ReadIntoRecords(benchmark::State& state)
{
    for (auto _ : state) benchmark::DoNotOptimize(FromJson<std::vector<Card>>(Catalogue(), Options));
    state.SetBytesProcessed(state.iterations() * Catalogue().size());
}
BENCHMARK(ReadIntoRecords)->Unit(benchmark::kMillisecond);

static void BuildQtTree(benchmark::State& state)
{
    for (auto _ : state) benchmark::DoNotOptimize(QJsonDocument::fromJson(Catalogue()));
    state.SetBytesProcessed(state.iterations() * Catalogue().size());
}
BENCHMARK(BuildQtTree)->Unit(benchmark::kMillisecond);

static void WriteRecords(benchmark::State& state)
{
    const auto cards = FromJson<std::vector<Card>>(Catalogue(), Options);
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(cards, Options));
    state.SetBytesProcessed(state.iterations() * Catalogue().size());
}
BENCHMARK(WriteRecords)->Unit(benchmark::kMillisecond);

}

BENCHMARK_MAIN();
