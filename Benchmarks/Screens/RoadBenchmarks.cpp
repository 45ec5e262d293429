/*
 * Compares the flight along the trophy road with the same rows in a plain Flickable. Both
 * benchmarks prepare the same player and report the longest frame of a two-second window. The
 * first creates the road anew in each iteration, so building rows counts; the second builds them
 * once before the timing, so what remains is the cost of moving and drawing them.
 */
#include "PlayedGame.h"
#include "Progression/Roads/TrophyRoadMenu.h"
#include "Scene.h"

using namespace OlvexApp;

/// Opens the home screen for a player in the last arena, who has only the last reward to claim.
static void OpenHomeOfALegend(PlayedGame& game)
{
    OpenHome(game);
    const auto player = UserProfile::Current();
    // The profile stays signed in between benchmarks, so a player already past level 1 gets no
    // second gift.
    if (player->Economy->TrophyRoad->UserLevel == 1)
        game.Server.Give({.UserId = player->Id(), .Scores = {{ERoadType::Trophy, 5500}}});
    const auto fetch = player->Economy->FetchTrophyRoad();
    game.DrawUntil([&] { return fetch.IsDone(); });
    // These statuses change in the client's objects alone, so this has to follow the fetch. The
    // last reward is set after the loop, which would otherwise overwrite it.
    for (const auto& reward : player->Economy->TrophyRoad->Rewards) reward->Status = ERewardStatus::Claimed;
    player->Economy->TrophyRoad->Rewards.back()->Status = ERewardStatus::Claimable;
}

/// The road opens in the first arena, and flies to the end of the twelfth.
static void TrophyRoadFlight(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHomeOfALegend(game);
    for (auto _ : state) {
        state.SetIterationTime(LongestFrame(game, [] { TrophyRoadMenu::Open(false); }));
        // As the back button does, so that each visit creates the road again.
        game.Manager->PopMenu(TrophyRoadMenu::Instance(), false);
        for (int i = 0; i < 60; ++i) game.DrawFrame();
    }
}
BENCHMARK(TrophyRoadFlight)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

/// The same rows, all made beforehand, fly by in Qt's own view.
static void FlickableFlight(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHomeOfALegend(game);
    TrophyRoadMenu::Open(false);
    game.DrawFrame();
    auto* const road = TrophyRoadMenu::Instance()->property("trophyRoadView").value<TrophyRoadView*>();
    QQmlComponent flickTemplate(qmlEngine(road));
    // `fly` jumps to the end and animates back to 0: with rows 10000 high in a view of 1920, from
    // 8080 to 0. The 1500 ms fit into the 2000 ms that LongestFrame watches.
    flickTemplate.setData(R"(
        import QtQuick
        Flickable {
            id: view
            property Item rows: rows
            property real goal: 0
            anchors.fill: parent
            clip: true
            contentHeight: rows.height
            Column { id: rows; width: view.width; spacing: 24 }
            NumberAnimation on contentY { id: flight; running: false; to: 0; duration: 1500; easing.type: Easing.OutCubic }
            function fly() { contentY = contentHeight - height; flight.start() }
        })",
                          {});
    QQuickItem* const view = Instantiate(&flickTemplate, game.Manager->OverlayRoot);
    auto* const rows = view->property("rows").value<QQuickItem*>();
    // Filled in reverse, so the first item lies at the bottom, where the flight starts.
    for (auto item = road->Items().rbegin(); item != road->Items().rend(); ++item) {
        const bool isReward = dynamic_cast<const RewardViewModel*>(item->get());
        QQmlComponent rowTemplate(qmlEngine(road));
        rowTemplate.setData(isReward ? "import Olvex.Screens\nRoadRewardRow { height: 200 }"
                                     : "import Olvex.Screens\nArenaRow { height: 880 }",
                            {});
        auto* const row = Instantiate<RoadProgressItemBase>(&rowTemplate, rows);
        row->setWidth(rows->width());
        row->Bind(*item);
    }
    // Hides the real road, so that its rows aren't drawn along with the copies. The frames after
    // it let the new rows settle before the timing.
    SetActive(road, false);
    for (int i = 0; i < 120; ++i) game.DrawFrame();
    // Needs no reset between iterations, because `fly` sets its own starting position.
    for (auto _ : state)
        state.SetIterationTime(LongestFrame(game, [view] { QMetaObject::invokeMethod(view, "fly"); }));
    // The view hangs on the overlay root, not on the road's menu, so it is removed separately.
    Destroy(view);
    game.Manager->SetMenu("HomeMenu", false);
}
BENCHMARK(FlickableFlight)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
