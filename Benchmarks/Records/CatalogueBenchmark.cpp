/*
 * Compares reading the whole card catalogue into typed cards with Qt's bare JSON parsing of the
 * same bytes. Both benchmarks share one generated text and report their throughput in bytes, so
 * that their figures can be set side by side.
 */
#include "JsonHelper.h"
#include "RestAPI/CardsRecords.h"

#include <QHash>
#include <QJsonDocument>

#include <benchmark/benchmark.h>

using namespace OlvexApp;

/// 8 MB of printed cards, as the server sends them.
static const QByteArray& Catalogue()
{
    // Built at the first call and kept, so later calls cost nothing and return the same bytes.
    static const QByteArray json = [] {
        constexpr const char* Posts[] = {"Forward", "Defender", "Midfielder", "Goalkeeper"};
        RestAPI::Cards::InfoResp catalogue;
        catalogue.Coaches.emplace();
        auto& players = catalogue.Players.emplace();
        for (int i = 0; i < 22'000; ++i) {
            const auto card = std::make_shared<PlayerCard>();
            // Each code is unique because it contains i: 7 % 3 is 1, which picks the A, and gives
            // X24A00007.
            card->Id = QStringLiteral("X24%1%2").arg("BAP"[i % 3]).arg(i, 5, 10, QLatin1Char('0'));
            card->Name = QStringLiteral("بازیکن شمارهٔ %1").arg(i);
            card->Description = QStringLiteral(
                "از کوچه‌های شهر تا وسط زمین، همیشه یک قدم جلوتر از مدافع‌ها.");
            card->Flag = "iran";
            card->Club = QStringLiteral("club-%1").arg(i % 40);
            card->League = "league";
            card->PostName = Posts[i % 4];
            // Different divisors vary the scores: card 95 gets 95, 5, 15 and 25.
            card->Scores = {i % 100, i % 90, i % 80, i % 70};
            players.push_back(card);
        }
        return JsonHelper::SerializeUTF8(catalogue);
    }();
    return json;
}

/// Parses the catalogue and makes a table of its cards by code.
static void CardsByCode(benchmark::State& state)
{
    for (auto _ : state) {
        QHash<QString, std::shared_ptr<Card>> cards;
        const auto all = JsonHelper::DeserializeUTF8<RestAPI::Cards::InfoResp>(Catalogue()).GetAllCards();
        // With room for all cards from the start, the table doesn't have to grow and rehash while
        // it fills.
        cards.reserve(qsizetype(all.size()));
        for (const auto& card : all) cards.insert(card->Id, card);
        // Keeps the compiler from dropping a table that nobody reads.
        benchmark::DoNotOptimize(cards);
    }
    state.SetBytesProcessed(state.iterations() * Catalogue().size());
}
BENCHMARK(CardsByCode)->Unit(benchmark::kMillisecond);

/// For comparison: Qt only builds a tree of values, without any cards.
static void BareQJsonDocument(benchmark::State& state)
{
    // The tree is destroyed within the iteration, so the time includes freeing it.
    for (auto _ : state) benchmark::DoNotOptimize(QJsonDocument::fromJson(Catalogue()));
    state.SetBytesProcessed(state.iterations() * Catalogue().size());
}
BENCHMARK(BareQJsonDocument)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
