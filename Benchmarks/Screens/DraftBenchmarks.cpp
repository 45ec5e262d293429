/*
 * Measures the longest frame when a player takes a bucket of cards in the draft. Enter changes the
 * cup and the user's data directly in the loaded model, so that drafting is open without a real
 * payment. NextBuckets then runs with the movement of the cards or without it, and the difference
 * between the two is what that movement costs.
 */
#include "Events/Draft/DraftEventMenu.h"
#include "Events/DraftPicking.h"
#include "Networking/RemoteConfig.h"
#include "PlayedGame.h"

#include <QQmlListReference>

using namespace OlvexApp;

/// A player who has just paid for a cup without an end.
static std::shared_ptr<DraftEventViewModel> Enter(PlayedGame& game)
{
    OpenHome(game);
    // A player without a cup loads the configuration and logs in again, because the profile is
    // made at login.
    if (!UserProfile::Current()->Economy->DraftEventViewModel) {
        const auto config = RemoteConfig::Load();
        game.DrawUntil([&] { return config.IsDone(); });
        UserSession::SetCurrent(nullptr);
        OpenHome(game);
    }
    const auto model = UserProfile::Current()->Economy->DraftEventViewModel;
    DraftEvent& cup = *model->EventData;
    cup.Status = EDraftEventStatus::Running;
    // All three times lie in the far future, so no phase of the cup ends during the run.
    cup.DraftLockDownTime = cup.BattleLockDownTime = cup.SummaryStartTime =
        MaxDateTime - std::chrono::hours(1);
    model->UserData->State->Status = EDraftDeckStatus::Payed;
    model->ResetDraftingDeck();
    return model;
}

/// The longest frame from the tap that takes a bucket until the next three lie there.
static void NextBuckets(benchmark::State& state, bool moves)
{
    PlayedGame& game = PlayedGame::Get();
    const auto model = Enter(game);
    const DraftEvent& cup = *model->EventData;
    DraftingDeckCards& cards = model->DraftingDeck->Cards;
    // These choices are filled in beforehand, so that the buckets are what is left to pick. The
    // cup must have at least four premium cards.
    cards.OlvexShowCardIds = {cup.OlvexShowCards[0], cup.OlvexShowCards[1]};
    cards.PremiumCardIds = {cup.PremiumCards[2], cup.PremiumCards[3]};
    cards.GoalKeeperCardId = cup.GoalkeeperCards[0];
    DraftEventMenu* const menu = DraftEventMenu::Open(false);
    auto* const area = menu->property("drafting").value<DraftingArea*>();
    QObject* const bucket = QQmlListReference(area, "bucketOptions").at(0);
    if (!moves) {
        // Null for receiver and method removes every connection of the signal, so nothing reacts
        // when cards are taken or dealt.
        QObject::disconnect(area, &DraftingArea::taken, nullptr, nullptr);
        QObject::disconnect(area, &DraftingArea::dealt, nullptr, nullptr);
    }
    for (auto _ : state) {
        // Without the buckets of the last round, each iteration begins from the same state. The 90
        // frames let the area settle first.
        cards.BucketCardIds.clear();
        for (int i = 0; i < 90; ++i) game.DrawFrame();
        state.SetIterationTime(LongestFrame(
            game, [bucket] { QMetaObject::invokeMethod(bucket, "Select"); }, 1200));
    }
    game.Manager->SetMenu("HomeMenu", false);
}
BENCHMARK_CAPTURE(NextBuckets, Dealt, true)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
BENCHMARK_CAPTURE(NextBuckets, Still, false)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
