/*
 * Plays one scenario, from the opening of its overlay to its last step. `Play` first prepares the
 * player's copy and the scenario, performs the initialization steps and, with a checkpoint, all
 * that lies before it; only then does it let the player in and play the remaining steps one by
 * one. `m_StepIndex` links these phases: skipping moves it, and playing goes on from there. The
 * destructor undoes what the run has changed on the screen, also when it ends halfway.
 */
#include "Tutorial/ScenarioRun.h"

#include "Battle/BattleMenu.h"
#include "Economy/EconomyBar.h"
#include "FrameWait.h"
#include "Frames.h"
#include "JsonHelper.h"
#include "Layout/TransformHelper.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"
#include "TutorialFlags.h"

namespace OlvexApp {

static void SkipResourceAnimation(bool skip)
{
    if (EconomyBar* const bar = EconomyBar::Instance()) bar->SkipResourceAnimation = skip;
}

/// Replaces the copy's numbers in the `EconomyBar`.
static void ShowRealEconomy()
{
    // This must run after the copy is gone, for `Current` has to give the real player again.
    const auto player = UserProfile::Current();
    if (!player || !EconomyBar::Instance()) return;
    const UserEconomy& economy = *player->Economy;
    EconomyBar::Instance()->Init(economy.Wallet, economy.LevelRoad, economy.VipRoad, economy.TrophyRoad,
                                 economy.Settings);
}

ScenarioRun::~ScenarioRun()
{
    // Ends the waiting coroutines first, so that none goes on while the things it uses are taken
    // down.
    EndLife();
    SkipResourceAnimation(false);
    if (Context.ProfileDouble) {
        Context.ProfileDouble.reset();
        ShowRealEconomy();
    }
    // Without an overlay, `Prepare` hasn't opened one, and there is no navigation bar to restore.
    if (!Context.TutorialUI) return;
    TutorialUI::RestoreNavigationBar();
    Destroy(Context.TutorialUI);
}

Task<> ScenarioRun::Play(QUrl overlay, QString checkpoint)
{
    // An optional can be emptied before the coroutine ends. If something throws earlier, its
    // destruction lifts the block as well.
    std::optional<InteractionBlock> block(std::in_place);
    // The order matters: `Prepare` creates the scenario that the next calls read, and the
    // initialization steps set the stage for those up to the checkpoint.
    Prepare(overlay);
    PerformInitSteps();
    if (!checkpoint.trimmed().isEmpty()) SkipToCheckpoint(checkpoint);
    co_await WaitForStart();
    block.reset();
    Context.TutorialUI->ShowSkipButton(ReplayMode);

    // The index starts at -1, so the loop begins with step 0. After a skip to step 4 it begins
    // with step 5.
    const std::vector<TutorialStep*> steps = m_Scenario->Steps();
    while (++m_StepIndex < int(steps.size())) co_await PlayStep(steps[std::size_t(m_StepIndex)]);
}

/// The copy's battle channels reach no server.
void ScenarioRun::CopyPlayer()
{
    const auto player = UserProfile::Current();
    Context.BattleState = std::make_shared<TutorialBattleInteractor>(player->Id());
    Context.TutorialBattleRunnerChannel = std::make_shared<TutorialBattleRunnerChannel>(Context.BattleState);
    const auto battleMaker = std::make_shared<TutorialBattleMakerChannel>();
    // Makes a handler that logs the call and answers with nothing. It keeps only the pointer to
    // the name, which is enough for string literals.
    const auto warn = [](const char* channel) {
        return [channel](const QString& method, const RealtimeChannel::Args& args) -> std::optional<RawJson> {
            Log::Warning(QStringLiteral("TutorialManager: %1.OnInvokeAsync(%2, %3)")
                             .arg(channel, method, JsonHelper::Serialize(args)));
            return {};
        };
    };
    Context.TutorialBattleRunnerChannel->OnInvokeAsync = warn("BattleRunnerChannel");
    battleMaker->OnInvokeAsync = warn("BattleMakerChannel");
    Context.ProfileDouble = std::make_unique<UserProfile::UserProfileDouble>(
        player, battleMaker, Context.TutorialBattleRunnerChannel);
    // LessonCards changes its own copy of the catalogue, and only the player's double receives the
    // result. The cards stay in the context, where TutorialScenario::CardId looks up their ids.
    Context.Cards.emplace(*player);
    Context.ProfileDouble->SetDigitalCards(Context.Cards->Catalogue());
}

void ScenarioRun::Prepare(const QUrl& overlay)
{
    Context.TutorialUI = TutorialUI::Open(overlay);
    // Comes before the scenario is created, because its bindings may call `CardId`, which returns
    // untranslated ids as long as the context has no cards.
    if (m_HasCopy) CopyPlayer();
    m_Scenario = Instantiate<TutorialScenario>(m_File, Context.TutorialUI);
    // Its items only mark places for the steps. They are neither seen nor touched.
    m_Scenario->setEnabled(false);
    m_Scenario->setOpacity(0);
}

void ScenarioRun::PerformInitSteps()
{
    const TutorialStepList* const list = m_Scenario->InitializationSteps;
    if (!list || list->Steps().isEmpty()) return;
    TutorialFlags::RunningInitSteps = true;
    TutorialManager::Log(QStringLiteral("RunningInitSteps Start"));
    for (TutorialStep* const step : list->Steps()) step->PerformToEnd();
    TutorialFlags::RunningInitSteps = false;
    TutorialManager::Log(QStringLiteral("RunningInitSteps End"));
}

/// Ends the animations that performed steps have begun. Otherwise the player would see them from their middle
/// on.
static void ResetBattleAnimations()
{
    // Outside a battle there is nothing to end, so any other menu is left alone.
    const auto* const battle = dynamic_cast<BattleMenu*>(UIManager::Instance()->CurrentMenu());
    if (!battle) return;
    const BattleDisplays& displays = *battle->BattleView()->UI;
    displays.Announcer->Skip();
    for (const PlayerDisplay* const side : {displays.Self, displays.Opponent}) {
        side->EnergyAnimator->Forget();
        side->DrawPileAnimator->Forget();
    }
}

void ScenarioRun::SkipToCheckpoint(const QString& checkpoint)
{
    // Turns "Battle:Goal" into "Goal" before the search. If no step has or had this name, the
    // index stays at -1 and the scenario plays from its start.
    const int last = m_Scenario->IndexOf(m_Scenario->ShortName(checkpoint));
    if (last < 0) return;
    TutorialFlags::SkippingToCheckpoint = true;
    // Stays on beyond this method, until `WaitForStart` or the destructor turns it off.
    SkipResourceAnimation(true);
    const std::vector<TutorialStep*> steps = m_Scenario->Steps();
    Log::Warning("TutorialManager: Checkpoint found. continue from after step " +
                 m_Scenario->FullName(steps[std::size_t(last)]->StepName));
    // The checkpoint's own step is included, since its name is saved only after it is completed.
    // With a checkpoint at index 4, steps 0 to 4 are performed and step 5 is the first to be
    // played.
    for (int i = 0; i <= last; ++i) {
        TutorialStep* const step = steps[std::size_t(i)];
        if (ReplayMode && step->SkipInReplayMode) continue;
        TutorialManager::Log("Perform step " + step->Describe(i));
        step->PerformToEnd();
    }
    m_StepIndex = last;
    TutorialManager::Log("continue after: " + steps[std::size_t(last)]->Describe(last));
    ResetBattleAnimations();
    TutorialFlags::SkippingToCheckpoint = false;
}

Task<> ScenarioRun::WaitForStart()
{
    constexpr double shortest = 0.02;
    const double delay = m_StepIndex >= 1 ? GlobalData::Get().TutorialSetting.PlayAfterCheckpointDelay : 0;
    // The setting can lengthen the wait but not remove it: a delay of 0.5 counts in full, while 0
    // becomes 0.02.
    const double start = Frames::RealTime() + std::max(shortest, delay);
    co_await FrameUntil(
        [start] { return Frames::RealTime() >= start && !UIManager::Instance()->ChangingMenu(); });
    // From here on the player watches, so changes of resources may be animated again.
    SkipResourceAnimation(false);
    UIManager::Instance()->ExitLoginBackground();
    co_await UIManager::Instance()->WaitForLoadingTransition();
    co_await FrameUntil(&UIManager::IsMenuAtRest);
}

Task<> ScenarioRun::PlayStep(TutorialStep* step)
{
    const QString name = step->Describe(m_StepIndex) + u' ' + step->parent()->objectName();
    // A skipped step ends here, without completion, saving or delay.
    if (ReplayMode && step->SkipInReplayMode)
        co_return TutorialManager::Log("Replay Mode Skipped Step " + name);
    TutorialManager::Log("Playing Step " + name);
    // Set anew for each step, so the next ordinary step clears it.
    TutorialFlags::RunningInitSteps = step->IsInitStep();
    co_await step->PlayToEnd();
    // While the skip dialogue is open, the scenario stands still: the step isn't saved yet and the
    // next one doesn't begin.
    co_await FrameUntil([this] { return !IsActiveSelf(Context.TutorialUI->SkipButtonDialogue); });
    OnStepCompleted(*step);
    co_await FrameSeconds(step->DelayAfter);
}

void ScenarioRun::OnStepCompleted(const TutorialStep& step)
{
    TutorialManager::Log("Step Completed " + step.Describe(m_StepIndex));
    if (ReplayMode || step.StepName.trimmed().isEmpty()) return;
    // The scenario's name in front is what DueScenario::Find looks for later.
    const QString name = m_Scenario->FullName(step.StepName);
    if (step.SendAnalytics) TutorialManager::Instance()->Report(name);
    // `sendAnalytics` makes a step a checkpoint too, so it is both reported and saved. With
    // `checkpoint` alone it is only saved.
    if (step.IsCheckpoint()) TutorialManager::Instance()->Save(TutorialManager::ProgressKey, name);
}

}
