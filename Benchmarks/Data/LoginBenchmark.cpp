#include "Account/UserProfile.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Networking/RemoteConfig.h"
#include "StepUntil.h"
#include "TestServer.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>

#include <benchmark/benchmark.h>

using namespace OlvexApp;

namespace {

/// The longest piece of work on the main thread, in milliseconds.
double s_Longest = 0;

void Login()
{
    const auto load = UserProfile::LoginAndLoadUser();
    s_Longest = std::max(s_Longest, StepUntil([&] { return load.IsDone(); }));
    load.Result();
}

void Logout() { UserProfile::Current()->Logout(ELogoutFlags::None); }

/// 5,000 printed cards.
QString Catalogue()
{
    QStringList cards;
    for (int i = 0; i < 5'000; ++i)
        cards +=
            QStringLiteral(
                R"({"id":"X24A%1","name":"Player %1","description":"Always a step ahead.",)"
                R"("flag":"iran","league":"league","club":"club-%2","post":"Forward","scores":{"attack":%2}})")
                .arg(i, 5, 10, QLatin1Char('0'))
                .arg(i % 40);
    return R"({"coaches":[],"players":[)" + cards.join(',') + "]}";
}

/// A player who has played here before.
struct ReturningPlayer
{
    ReturningPlayer()
    {
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
        UserSession::SetAuthorization("");
        Server.Plan({.Path = "/api/v1/cards/info", .Body = Catalogue()});
        // Turns on the features that the server offers.
        const auto configuration = RemoteConfig::Load();
        StepUntil([&] { return configuration.IsDone(); });
        s_Longest = 0;
        Login();
    }
    ~ReturningPlayer()
    {
        if (UserProfile::Current()) Logout();
    }

    TestServer Server;
};

QNetworkRequest RequestLike(const ReturningPlayer& player, const SeenRequest& seen)
{
    QNetworkRequest request(player.Server.Addresses().Server + seen.Path);
    for (const auto& [name, value] : seen.Headers) request.setRawHeader(name.toUtf8(), value.toUtf8());
    return request;
}

/// Sends requests to the server one after the other. Doesn't parse the answers.
int Repeat(const ReturningPlayer& player, const std::vector<SeenRequest>& requests,
           QNetworkAccessManager& network)
{
    int count = 0;
    for (const SeenRequest& seen : requests) {
        if (!seen.Path.startsWith("/api/v1/")) continue;
        const std::unique_ptr<QNetworkReply> answer(network.get(RequestLike(player, seen)));
        StepUntil([&] { return answer->isFinished(); });
        benchmark::DoNotOptimize(answer->readAll());
        ++count;
    }
    return count;
}

}

static void FirstLogin(benchmark::State& state)
{
    for (auto _ : state) {
        state.PauseTiming();
        TestServer server;
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(server.Addresses()));
        UserSession::SetAuthorization("");
        server.Plan({.Path = "/api/v1/cards/info", .Body = Catalogue()});
        state.ResumeTiming();
        Login();
        state.PauseTiming();
        Logout();
        state.ResumeTiming();
    }
    state.counters["longest frame in ms"] = std::exchange(s_Longest, 0);
}
BENCHMARK(FirstLogin)->Unit(benchmark::kMillisecond)->UseRealTime();

static void LaterLogin(benchmark::State& state)
{
    const ReturningPlayer player;
    for (auto _ : state) {
        Logout();
        Login();
    }
    state.counters["longest frame in ms"] = std::exchange(s_Longest, 0);
}
BENCHMARK(LaterLogin)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Updates the player's data after a lost connection.
static void LineReturns(benchmark::State& state)
{
    const ReturningPlayer player;
    const auto isQuiet = [] { return UserProfile::Current()->IsQuiet(); };
    StepUntil(isQuiet);
    double longest = 0;
    for (auto _ : state) {
        EventHub<ResyncUserStateEvent>::Publish({});
        longest += StepUntil(isQuiet);
    }
    state.counters["longest frame in ms"] = {longest, benchmark::Counter::kAvgIterations};
}
BENCHMARK(LineReturns)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Sends the same requests, and calls no hub.
static void BareLineReturns(benchmark::State& state)
{
    ReturningPlayer player;
    const auto isQuiet = [] { return UserProfile::Current()->IsQuiet(); };
    StepUntil(isQuiet);
    player.Server.Reset();
    EventHub<ResyncUserStateEvent>::Publish({});
    StepUntil(isQuiet);
    const std::vector<SeenRequest> requests = player.Server.Requests();

    QNetworkAccessManager network;
    int count = 0;
    for (auto _ : state) count = Repeat(player, requests, network);
    state.counters["requests"] = count;
}
BENCHMARK(BareLineReturns)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Sends the requests of a login, and calls no hub.
static void BareRequests(benchmark::State& state)
{
    ReturningPlayer player;
    Logout();
    player.Server.Reset();
    Login();
    const std::vector<SeenRequest> requests = player.Server.Requests();

    QNetworkAccessManager network;
    int count = 0;
    for (auto _ : state) count = Repeat(player, requests, network);
    state.counters["requests"] = count;
}
BENCHMARK(BareRequests)->Unit(benchmark::kMillisecond)->UseRealTime();
