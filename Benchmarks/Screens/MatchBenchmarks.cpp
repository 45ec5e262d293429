/*
 * Compares two ways to the same board of the tutorial's first match. ResumedRound starts the
 * tutorial at a stored checkpoint, and its steps build the board. OpenedRound does this once
 * without measuring, reads the board back with StateOf, and then opens the battle menu from that
 * state in each iteration. LeaveTutorial has to follow each start, because it waits for the battle
 * to go and sets the Skip flag again.
 */
#include "Account/UserProfileDouble.h"
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleEventQueue.h"
#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleSlot.h"
#include "PlayedGame.h"
#include "Storage/RemoteSave.h"
#include "TaskHelper.h"
#include "Tutorial/TutorialManager.h"
#include "TutorialFlags.h"

using namespace BattleEngine;
using namespace OlvexApp;

/// Resumes the tutorial's first match at its second round.
static void ResumeSecondRound()
{
    const QString round = QStringLiteral("tutorial_scenario_first_match:SecondRound");
    // The checkpoint is stored first, and the start that follows is meant to find it.
    FireAndForget(RemoteSave::StoreValue(TutorialManager::ProgressKey, round));
    TutorialManager::Instance()->Skip = false;
    TaskHelper::FireAndForget(TutorialManager::Instance()->TryStartTutorial());
}

static void LeaveTutorial(PlayedGame& game)
{
    TutorialManager::Instance()->ExitTutorial();
    // Leaving takes several frames. The next step needs a menu to be there, and the battle and the
    // tutorial to be over.
    game.DrawUntil(
        [&] { return !TutorialFlags::Running && game.Manager->CurrentMenu() && !BattleMenu::Instance(); });
    TutorialManager::Instance()->Skip = true;
}

/// What the board shows, in the form in which a real battle sends it.
static std::shared_ptr<BattleReconnectDto> StateOf(const BattleView& board)
{
    // A copy of the state with which the battle began, so the board's own data stays as it is.
    auto state = std::make_shared<BattleReconnectDto>(*board.InitData);
    for (const bool self : {true, false}) {
        // The player's own side is written as A and the other as B, and the slots below follow the
        // same rule.
        PlayerReconnectDto& player = self ? state->PlayerReconnectDtoA : state->PlayerReconnectDtoB;
        player.Energy = board.UI->Of(self).EnergyValue();
        for (BattleSlot* const slot : board.Ground->Slots(self)) {
            const BattleCard* const card = slot->Card();
            if (!card) continue;
            const SlotId place = BattleEngineHelper::ToSlotId(slot->SlotID(), self ? TeamId::A : TeamId::B);
            // Takes attack, defence and exhaustion from the view, so changes made during the match
            // are kept.
            player.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
                {card->InstanceId, card->CardInfo, place, card->View()->CurrentAttack(),
                 card->View()->CurrentDefense(), card->View()->Exhausted()});
            // The ball belongs to the card in its slot. A ball in an empty slot leaves the carrier
            // as it was in the copy.
            if (board.Ground->Ball->Slot() == slot)
                state->GeneralReconnectDto.CurrentBallCarrierId = card->InstanceId;
        }
    }
    // Just the player's own hand is added. The opponent's stays as the copy has it.
    for (const BattleCard* const card : board.SelfHand->Cards())
        state->PlayerReconnectDtoA.PlayerCardSetsReconnectDto.HandCards.Cards.push_back(
            {card->InstanceId, CardZone::InHand, card->CardInfo});
    return state;
}

/// The steps up to the checkpoint build the board in one frame.
static void ResumedRound(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    for (auto _ : state) {
        OpenHome(game);
        state.SetIterationTime(LongestFrame(game, &ResumeSecondRound, 4000));
        LeaveTutorial(game);
    }
}
BENCHMARK(ResumedRound)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);

/// The same board from a state that has it already.
static void OpenedRound(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    ResumeSecondRound();
    // The board is complete once the run has reached a step, so before that there is nothing to
    // read.
    game.DrawUntil([] {
        const ScenarioRun* const run = TutorialManager::Instance()->CurrentRun();
        return run && run->StepIndex() >= 0 && BattleMenu::Instance();
    });
    // The state must be read before the tutorial is left, because the board goes with it.
    const auto board = StateOf(*BattleMenu::Instance()->BattleView());
    LeaveTutorial(game);
    for (auto _ : state) {
        OpenHome(game);
        const auto battle = std::make_shared<TutorialBattleInteractor>(UserProfile::Current()->Id());
        // Lives to the end of the iteration, and so until the battle has given way to the home
        // menu.
        const UserProfile::UserProfileDouble player(UserProfile::Current(),
                                                    std::make_shared<TutorialBattleMakerChannel>(),
                                                    std::make_shared<TutorialBattleRunnerChannel>(battle));
        const auto open = [&] {
            // All iterations open the same state, but each has its own battle and an empty queue
            // of events.
            BattleMenu::Open(false)->Init({board, battle, std::make_shared<BattleEventQueue>()});
        };
        state.SetIterationTime(LongestFrame(game, open, 4000));
        game.Manager->SetMenu("HomeMenu", false);
        // Draws once while the battle and the player still exist, so the change of menu takes
        // effect before they are destroyed.
        game.DrawFrame();
    }
}
BENCHMARK(OpenedRound)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);
